/*
 * Checks the reading of chat lines from two sides. Lines as people type them must give exactly the
 * listed remarks, and the templates that bots speak from must be read back with the meaning they
 * were written for. Both go through the same patterns, so a pattern loosened for one typed line
 * can change how a template is read, and a new template can fail without any pattern changing.
 */
import {expect, test} from 'vitest'
import {fill, lines, type Situation} from './lines.ts'
import {understand, type Remark} from './understand.ts'

/**
 * The index is the seat, so "robin" and "5" both mean seat 4. Lower case is required, as only the
 * text is lowered before the search. Eight names also set the highest number that counts as a
 * seat, which is why 99 names nobody.
 */
const names = ['maren', 'ludo', 'odile', 'quill', 'robin', 'silas', 'tansy', 'vesna']

test.each<[string, readonly Remark[]]>([
  ['5 is ww', [{kind: 'accuse', seat: 4}]],
  ['vote robin!!', [{kind: 'accuse', seat: 4, isOpinion: true}]],
  [
    "I'm the seer, 2 is good but 7 is evil",
    [
      {kind: 'claim', role: 'seer'},
      {kind: 'trust', seat: 1},
      {kind: 'accuse', seat: 6},
    ],
  ],
  ['im aura seer', [{kind: 'claim', role: 'aura-seer'}]],
  ['6 is the doctor', [{kind: 'trust', seat: 5}]],
  ["don't vote 3", [{kind: 'trust', seat: 2, isOpinion: true}]],
  ['I checked 6: wolf shaman!', [{kind: 'accuse', seat: 5}]],
  ['no, 6, he was evil', [{kind: 'accuse', seat: 5}]],
  ['vote 6, he is a wolf', [{kind: 'accuse', seat: 5}]],
  ['why me?', [{kind: 'ask', topic: 'why', isAboutSpeaker: true}]],
  ['hi all', [{kind: 'greet'}]],
  ['who is the werewolf?', [{kind: 'ask', topic: 'suspect'}]],
  ['what do you think, Tansy?', [{kind: 'ask', seat: 6, topic: 'suspect'}]],
  ['why 5?', [{kind: 'ask', seat: 4, topic: 'why'}]],
  [
    '6, why 5?',
    [
      {kind: 'ask', seat: 5, topic: 'why', isCalled: true},
      {kind: 'ask', seat: 4, topic: 'why'},
    ],
  ],
  [
    '6 why 5',
    [
      {kind: 'ask', seat: 5, topic: 'why', isCalled: true},
      {kind: 'ask', seat: 4, topic: 'why'},
    ],
  ],
  ['5, why?', [{kind: 'ask', seat: 4, topic: 'why', isCalled: true}]],
  ['can you tell me who it is?', [{kind: 'ask', topic: 'suspect'}]],
  ['7 what is your role', [{kind: 'ask', seat: 6, topic: 'role'}]],
  [
    '6, are you a wolf? tell us your role',
    [
      {kind: 'ask', seat: 5, topic: 'role'},
      {kind: 'ask', seat: 5, topic: 'role'},
    ],
  ],
  [
    '2, this looks bad. What is your role?',
    [
      {kind: 'name', seat: 1, isCalled: true},
      {kind: 'ask', seat: 1, topic: 'role'},
    ],
  ],
  ['is 6 innocent then?', [{kind: 'ask', seat: 5, topic: 'why'}]],
  ['5 a villager? there are none', [{kind: 'ask', seat: 4, topic: 'why'}]],
  ['if I am wrong, hang me tomorrow', []],
  ['any news, seer?', [{kind: 'ask', topic: 'news'}]],
  ['hang me then', [{kind: 'beg'}]],
  ['please, not me', [{kind: 'plead'}]],
  ['8 is the fool', [{kind: 'fool', seat: 7}]],
  ['I protected 1 last night', [{kind: 'guard', seat: 0}]],
  ['and you, 5', [{kind: 'name', seat: 4, isCalled: true}]],
  ['I was with robin', [{kind: 'name', seat: 4}]],
  ['99 bottles, 0 clue', []],
  ['high time for lunch', []],
])('%s', (text, meaning) => expect(understand(text, names)).toEqual(meaning))

test('bots say what they mean', () => {
  const meant = (kind: Remark['kind'], ...situations: Situation[]) =>
    situations.flatMap(situation => lines[situation].map(line => [line, kind] as const))
  // In each call the first word is the expected kind and the rest are situations, hence 'trust'
  // twice in a row.
  const spoken = [
    ...meant(
      'accuse',
      'gut',
      'quiet',
      'votedInnocent',
      'accusedInnocent',
      'defendedWolf',
      'silenced',
      'coveredByWolf',
      'blamedMe',
      'vote',
      'switchVote',
      'insist',
      'insistLiar',
      'lied',
      'doubt',
      'seerSaid',
      'exposed',
      'agree',
      'seerFound',
      'auraFound',
      'counterClaim',
    ),
    ...meant('trust', 'trust', 'seerCleared', 'blamedByWolf', 'rightAbout', 'believe', 'resist'),
    ...meant('ask', 'askPlayer'),
    ...meant('fool', 'seerFoundFool'),
  ]
  // With 5 filled in, a remark of the right kind must land on seat 4; further remarks, such as one
  // about 7, do no harm. Failures are gathered so that the assertion prints every offending
  // template.
  const misunderstood = spoken.filter(
    ([line, kind]) =>
      !understand(fill(line, {who: '5', other: '7'}), names).some(remark => remark.kind === kind && remark.seat === 4),
  )
  expect(misunderstood).toEqual([])
  // No template outside 'beg' may read as a wish to be hanged.
  const begging = Object.entries(lines)
    .filter(([situation]) => situation !== 'beg')
    .flatMap(([, spoken]) =>
      spoken.filter(line => understand(fill(line, {who: '5'}), names).some(({kind}) => kind === 'beg')),
    )
  expect(begging).toEqual([])
  // Some of these situations are also in the list above, so a counterClaim line has to yield both
  // an accusation and a claim.
  const unclaimed = [
    ...lines.seerFound,
    ...lines.seerCleared,
    ...lines.counterClaim,
    ...lines.auraFound,
    ...lines.claim,
    ...lines.claimVillager,
  ].filter(line => !understand(fill(line, {who: '5', role: 'doctor'}), names).some(({kind}) => kind === 'claim'))
  expect(unclaimed).toEqual([])
})
