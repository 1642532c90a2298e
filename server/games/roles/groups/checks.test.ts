/*
 * Runs the roles that gather knowledge through several nights and checks what the asker learns,
 * what others are not told, and when a further question is refused. Seats follow the role list
 * from 0, and the seats after it are villagers. A knows step names the viewer first, then the seat
 * looked at, then the role seen, with undefined for nothing seen. A sees step compares fields of
 * the state held by one seat. Results and limits carry over from night to night, so moving a step
 * changes what later ones may do.
 */
import {ruleCase} from '../ruleCase.ts'

ruleCase('the seer learns one role a night, and nobody else does', 'werewolf seer', t => {
  t.act(1, 'seer-check', 0).refuses(1, 'seer-check', 2).told('seer-result', [1], {roleId: 'werewolf'})
  t.sees(1, 'seer-state', {playerId: 'p0', roleId: 'werewolf', checkedTargetIds: ['p0']})
  t.day().knows(1, 0, 'werewolf').knows(2, 0, undefined)
})

ruleCase(
  'one apprentice inherits the role and the findings, newest first',
  'werewolf seer seer-apprentice seer-apprentice',
  t => {
    // While the seer lives, neither apprentice is told anything. The bite promotes exactly one of
    // them, and the other keeps its role.
    t.act(1, 'seer-check', 4).night().act(1, 'seer-check', 0).told('seer-apprentice-results', []).bite(1)
    t.knows(2, 2, 'seer').knows(3, 3, 'seer-apprentice').told('seer-apprentice-results', [2])
    t.sees(2, 'seer-apprentice-results', {
      results: [
        {seerRole: 'seer', day: 2, targetPlayerId: 'p0', role: 'werewolf'},
        {seerRole: 'seer', day: 1, targetPlayerId: 'p4', role: 'villager'},
      ],
    })
    t.night().act(2, 'seer-check', 5)
  },
)

ruleCase(
  'the apprentice succeeds an investigator who had no findings',
  'werewolf sheriff seer-apprentice doctor',
  t => {
    // The doctor's death changes nothing for the apprentice. The sheriff's does, but with no
    // findings to pass on, no results are sent.
    t.bite(3).knows(2, 2, 'seer-apprentice').night().bite(1).knows(2, 2, 'sheriff').told('seer-apprentice-results', [])
  },
)

ruleCase('the detective compares one pair a night, as they appear', 'werewolf detective', t => {
  t.refuses(1, 'detective-compare', [1, 2]).act(1, 'detective-compare', [0, 2]).refuses(1, 'detective-compare', [3, 4])
  t.sees(1, 'detective-state', {targetPlayerIds: ['p0', 'p2'], areTeamsEqual: false})
  // The comparison goes by appearance: the same pair differed a night earlier and matches once the
  // werewolf appears as a doctor.
  t.night().effect(0, {appearsAs: 'doctor'}).act(1, 'detective-compare', [0, 2])
  t.sees(1, 'detective-state', {areTeamsEqual: true})
})

ruleCase(
  'the evil detective learns a shared team, kills a mixed pair, and never dies of it',
  'werewolf evil-detective werewolf',
  t => {
    t.refuses(1, 'evil-detective-select', [3, 4, 5]).act(1, 'evil-detective-select', [0, 2]).day().dead()
    t.sees(1, 'evil-detective-same-team', {targetPlayerIds: ['p0', 'p2'], team: 'WEREWOLF'})
    // A werewolf and a villager both die. In the next pair the detective itself is on the mixed
    // side, and only the other one dies.
    t.night().act(1, 'evil-detective-select', [0, 3]).day().dead(0, 3)
    t.night().act(1, 'evil-detective-select', [1, 4]).day().dead(0, 3, 4)
  },
)
ruleCase(
  'the evil detective wins as the last one alive',
  'werewolf evil-detective',
  t => {
    // The mixed pair 0 and 2 leaves two players, and pairing itself with 3 leaves the detective
    // alone.
    t.act(1, 'evil-detective-select', [0, 2]).day().night().act(1, 'evil-detective-select', [1, 3]).day()
    t.won('EVIL_DETECTIVE', 1)
  },
  {seats: 4},
)

ruleCase('equal auras cost the analyst the next night', 'werewolf analyst', t => {
  // Selecting 4 a second time takes the choice back, so 0 and 2 fill the two places and a further
  // pick is refused.
  t.act(1, 'analyst-select', 4).act(1, 'analyst-select', 4).act(1, 'analyst-select', 0).act(1, 'analyst-select', 2)
  t.sees(1, 'analyst-state', {targetPlayerId1: 'p0', targetAura1: 'EVIL', targetAura2: 'GOOD'}).refuses(
    1,
    'analyst-select',
    3,
  )
  // Seats 2 and 3 have equal auras, which costs the following night but not the one after it.
  t.night().act(1, 'analyst-select', 2).act(1, 'analyst-select', 3)
  t.night().sees(1, 'analyst-state', {blockedNextNight: 2}).refuses(1, 'analyst-select', 4)
  t.night().act(1, 'analyst-select', 4)
})

ruleCase('the spy looks closely only after a suspicious group', 'werewolf spy', t => {
  t.act(1, 'spy-observe', 2).day().sees(1, 'spy-state', {resultSuperficial: false})
  t.night().refuses(1, 'spy-observe-closely', 2)
  // The group holds three at most, and the werewolf in it opens the close look for the next night,
  // which then replaces the ordinary one.
  t.act(1, 'spy-observe', 0).act(1, 'spy-observe', 3).act(1, 'spy-observe', 4).refuses(1, 'spy-observe', 5)
  t.night().refuses(1, 'spy-observe', 5).refuses(1, 'spy-observe-closely', 5)
  // Only members of the suspicious group can be looked at, two at most. The results keep the order
  // of the picks: true for villager 3, false for werewolf 0.
  t.act(1, 'spy-observe-closely', 3).act(1, 'spy-observe-closely', 0).refuses(1, 'spy-observe-closely', 4)
  t.sees(1, 'spy-state', {resultClose: [true, false]})
  t.night().sees(1, 'spy-state', {closeObservationActive: false, selectionSuperficial: []})
})
ruleCase('a blocked spy is not shown the group as innocent', 'werewolf spy', t => {
  // The selection is emptied, because a group left standing without a finding would read as
  // innocent.
  t.act(1, 'spy-observe', 0).effect(1, {blocks: true}).day().sees(1, 'spy-state', {selectionSuperficial: []})
})

ruleCase('the gambler has two bets on the village', 'werewolf gambler fool', t => {
  const bet = (seat: number, teamGuess: string) => ({
    playerId: `p${seat}`,
    teamGuess,
    teamName: '',
    teamNameEnglish: '',
  })
  t.act(1, 'gambler-guess', bet(0, 'villager')).sees(1, 'gambler-state', {guessedWrong: 'p0', guessedRight: undefined})
  t.refuses(1, 'gambler-guess', bet(3, 'solo'))
  // A wrong bet on the village is spent as well, so this second one is the last. Bets on other
  // teams stay open.
  t.night().act(1, 'gambler-guess', bet(3, 'villager')).sees(1, 'gambler-state', {guessedRight: 'p3'})
  t.night().refuses(1, 'gambler-guess', bet(4, 'villager')).act(1, 'gambler-guess', bet(2, 'solo'))
  t.sees(1, 'gambler-state', {guessedRight: 'p2', villageGuessRemaining: 0})
})

ruleCase("the preacher's right guesses become votes with the reveal", 'werewolf preacher', t => {
  t.act(1, 'preacher-guess', 2).bite(3).refuses(1, 'preacher-reveal')
  // The first guess missed, as 2 was named and 3 was bitten. These three hit, and after them no
  // further guess is accepted.
  for (const victim of [4, 5, 6]) t.night().act(1, 'preacher-guess', victim).bite(victim)
  t.voting().vote(1, 0).night().dead(3, 4, 5, 6).refuses(1, 'preacher-guess', 2)
  // The same lone vote failed among five living players before the reveal, and now it lynches the
  // werewolf.
  t.voting().act(1, 'preacher-reveal').knows(2, 1, 'preacher').vote(1, 0).night().won('VILLAGERS')
})

ruleCase('the pumpkin oracle counts the villagers among three', 'werewolf pumpkin-oracle fool', t => {
  t.refuses(1, 'pumpkin-oracle-ask', [0, 2]).act(1, 'pumpkin-oracle-ask', [0, 1, 2])
  // The oracle may include itself and is the one villager here, since the fool counts as a
  // non-villager.
  t.sees(1, 'pumpkin-oracle-info', {villagersCount: 1, nonVillagersCount: 2}).refuses(
    1,
    'pumpkin-oracle-ask',
    [3, 4, 5],
  )
})
