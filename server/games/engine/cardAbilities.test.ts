/*
 * Plays short games in which seat 1 usually holds a role card, and checks what the card lets its
 * holder do, what it tells to whom, and when a use is refused. Each case sends commands through
 * the test table and then looks at the events, the chat or the game itself. The steps of a case
 * build on each other: uses, days and deaths carry over from one call to the next, so their order
 * is part of what is tested.
 */
import {describe, expect} from 'vitest'
import type {Command} from '~/game/protocol/messages'
import type {AbilityBaseId} from '~/rolecards/records/ability'
import {ruleCase, type TestTable} from '../roles/ruleCase.ts'
import type {Card} from './card.ts'

/**
 * One number serves as both tier and value, so a case can count uses or pick a tier with the same
 * argument.
 */
const cardWith = (ability: AbilityBaseId, value = 1, more: Partial<Card> = {}): Card => ({
  id: 'card',
  advancedRoles: [],
  abilities: {[ability]: {tier: value, value}},
  ...more,
})
/** Seat 1 holds the card. */
const holding = (card: Card, settings = {}) => ({cards: [undefined, card], settings})
/**
 * Seats count from 0, so the werewolf sits in seat 0 and the card's holder in seat 1 is a
 * villager.
 */
const ROLES = 'werewolf villager'
const linesOf = (t: TestTable, seat: number) => t.game.publicChat.historyFor(`p${seat}`).filter(line => line.msg)
const lastEvent = (t: TestTable, name: string) =>
  t.events.findLast(({to, event}) => to === 'p1' && event === name)?.payload

describe.each<[AbilityBaseId, Command, object, count: string]>([
  ['whisper', 'whisper-to-player', {targetPlayerId: 'p2', msg: 'psst'}, 'whisperCount'],
  ['last-will', 'save-last-will', {msg: 'It was 1'}, 'lastWillSaveCount'],
  ['discussion-time-increase-decrease', 'discussion-time-increase', {}, 'discussionTimeIncreaseDecreaseCount'],
  ['vote-when-dead', 'vote-when-dead', {targetPlayerId: 'p2'}, 'voteWhenDeadCount'],
])('%s', (ability, command, payload, count) => {
  // A vote from the grave needs a dead holder, so there the day is reached by way of the holder's
  // death.
  const toDay = (t: TestTable) => (ability === 'vote-when-dead' ? t.bite(1) : t.day())
  ruleCase(
    'works by day, for its holder, until it is used up',
    ROLES,
    t => {
      // The first refusal comes before the day has begun, the second because seat 3 has no card.
      toDay(t.refuses(1, command, payload))
        .refuses(3, command, payload)
        .act(1, command, payload)
      expect(lastEvent(t, 'role-card-abilities')[count]).toBe(1)
      // One use is left here, so it is the night that refuses. The second use waits for a new day
      // because the discussion can be changed only once a day.
      t.night().refuses(1, command, payload).day().act(1, command, payload)
      // On yet another day the once-a-day rule is out of the way, and the refusal can only come
      // from the spent uses.
      t.day()
        .refuses(1, command, payload)
        .sees(1, 'role-card-abilities', {[count]: 0})
    },
    holding(cardWith(ability, 2)),
  )
  // The card is of tier 1 and the setting names another tier: an id with a tier switches the
  // ability off for all tiers.
  ruleCase(
    'is refused where it is switched off',
    ROLES,
    t => toDay(t).refuses(1, command, payload),
    holding(cardWith(ability), {disabledRoleCardAbilities: [`${ability}-03`]}),
  )
})

ruleCase(
  'a whisper reaches one living player, and never comes from the muted',
  ROLES,
  t => {
    const whisperTo = (seat: number) => ({targetPlayerId: `p${seat}`, msg: 'psst'})
    // Refused are a dead target and the holder as their own target. Neither attempt costs a use.
    t.bite(4).refuses(1, 'whisper-to-player', whisperTo(4)).refuses(1, 'whisper-to-player', whisperTo(1))
    t.act(1, 'whisper-to-player', whisperTo(2))
    expect([1, 2, 3, 4].map(seat => linesOf(t, seat).length)).toEqual([1, 1, 0, 0])
    // Two of the three uses are left, so this refusal is due to the muting.
    t.effect(1, {mutes: true}).refuses(1, 'whisper-to-player', whisperTo(2))
  },
  holding(cardWith('whisper', 3)),
)

ruleCase(
  'only a card highlights a line, and only as often as it can',
  ROLES,
  t => {
    t.day()
    // Seat 2 has no card, and the card of seat 1 has a single use, so only the middle line is
    // highlighted. All three are still said.
    for (const seat of [2, 1, 1]) t.act(seat, 'game-chat-public-msg', {msg: 'Listen', highlight: true})
    expect(linesOf(t, 3).map(line => !!line.highlight)).toEqual([false, true, false])
  },
  holding(cardWith('highlight-chat-msg')),
)

ruleCase(
  'a last will is secret until its writer dies; a game can give everybody one',
  ROLES,
  t => {
    t.day().act(2, 'save-last-will', {msg: 'It was 1'}).act(3, 'save-last-will', {msg: 'Bye'})
    // The writer sees the text in their own inventory, while nobody has been told of any last will
    // yet.
    t.sees(2, 'role-card-abilities', {lastWillMsg: 'It was 1'}).told('role-card-last-wills', [])
    // Seat 3 has left the game, so their will stays out of the list although they are dead too.
    t.act(3, 'surrender')
      .bite(2)
      .sees(5, 'role-card-last-wills', {lastWills: {p2: 'It was 1'}})
    t.refuses(2, 'save-last-will', {msg: 'Later'})
  },
  {settings: {lastWillEnabled: true}},
)

ruleCase(
  'the discussion is changed by a quarter, once a day',
  ROLES,
  t => {
    t.day().act(1, 'discussion-time-increase').refuses(1, 'discussion-time-decrease')
    // A quarter of 60 seconds is 15, so the discussion goes to 75 here and to 45 on the next day.
    expect(t.game.secondsLeft).toBe(75)
    t.day().act(1, 'discussion-time-decrease')
    expect(t.game.secondsLeft).toBe(45)
    // It is a new day and a use is left, so the refusal comes from the phase.
    t.day().voting().refuses(1, 'discussion-time-increase')
  },
  holding(cardWith('discussion-time-increase-decrease', 3), {dayDiscussionDurationInMs: 60_000}),
)

/**
 * The history counts days from 0, and its labels count seats from 1: p2 is '3 Player2'. The '?'
 * stands for the target of a hidden vote.
 */
const day1 = {day: 0, votes: [['3 Player2', '4 Player3']]}
const day2 = {day: 1, votes: [['5 Player4', '?']]}
const day3 = {day: 2, votes: []}
for (const [tier, votingHistory] of [
  [1, [day3]],
  [2, [day2, day3]],
  [3, [day1, day2, day3]],
] as const)
  ruleCase(
    `the voting history of tier ${tier} keeps secret votes secret`,
    ROLES,
    t => {
      // Three votings, one for each of the days above; in the last one nobody votes.
      t.effect(4, {hidesVote: true}).voting().vote(2, 3).voting().vote(4, 2).voting().night()
      t.refuses(2, 'get-voting-history').act(1, 'get-voting-history')
      expect(lastEvent(t, 'role-card-voting-history')).toEqual({votingHistory})
    },
    holding(cardWith('voting-history', tier)),
  )

ruleCase(
  'a vote from the grave counts for one day',
  ROLES,
  t => {
    // The target is listed once for each vote that counts, so a doubled vote shows as two entries.
    const votesOf2 = () => t.game.voting('day-village').toObject().p2
    t.day().refuses(1, 'vote-when-dead', {targetPlayerId: 'p2'})
    t.bite(1).voting().vote(2, 3).act(1, 'vote-when-dead', {targetPlayerId: 'p2'})
    expect(votesOf2()).toEqual(['p3', 'p3'])
    // The count of votes received stays at 1, while the extra vote itself is gone by the next
    // voting.
    t.sees(2, 'role-card-extra-votes', {extraVoteCount: 1}).voting().vote(2, 3)
    expect(votesOf2()).toEqual(['p3'])
  },
  holding(cardWith('vote-when-dead')),
)

const bitten = {suicide: false, villageKill: false}
const atNight = {phaseOfDeath: 'night', dayOfDeath: 1}
// Each tier adds to the one before. The comparison for p2 is exact, so a detail that belongs to a
// higher tier would fail the case.
for (const [tier, p2] of [
  [1, bitten],
  [2, {...bitten, ...atNight}],
  [3, {...bitten, ...atNight, roleCauseOfDeath: 'werewolf'}],
] as const)
  ruleCase(
    `an autopsy of tier ${tier} tells no more than that, and only its holder`,
    ROLES,
    t => {
      t.bite(2).act(3, 'surrender').lynch(4).told('role-card-autopsy-results', [1])
      const results = {
        p2,
        p3: expect.objectContaining({suicide: true}),
        p4: expect.objectContaining({villageKill: true}),
      }
      t.sees(1, 'role-card-autopsy-results', {results})
    },
    holding(cardWith('autopsy-results', tier)),
  )

ruleCase(
  'turning back time gives no use back, and a hero does not inherit the card',
  ROLES,
  t => {
    t.day().act(1, 'whisper-to-player', {targetPlayerId: 'p2', msg: 'psst'}).game.rewind(1)
    // The spent use belongs to the hand, which a backup does not contain, so the count is still 0
    // after the rewind.
    t.sees(1, 'role-card-abilities', {whisperCount: 0}).act(1, 'surrender')
    t.game.takeSeat('p1', {id: 'hero', username: 'Hero', level: 1, items: {}})
    expect(t.game.snapshot('hero')['role-card-abilities']).toBeUndefined()
  },
  holding(cardWith('whisper')),
)

ruleCase(
  'a card adds to what a victory brings',
  ROLES,
  t => {
    const {awards} = t.lynch(0).game
    // Both villagers earn 60 for the victory and 25 for staying. Ten percent of 85 is rounded up
    // to 9; the talisman bonus adds nothing because the card did not come by talisman.
    expect(awards.get('p1')).toMatchObject({
      awardedTotalXp: awards.get('p2')!.awardedTotalXp + 9,
      awardedRoleCardsGold: 4,
    })
  },
  holding({
    id: 'card',
    advancedRoles: [],
    abilities: {
      'xp-increase-win': {tier: 2, value: 10},
      'xp-increase-talisman': {tier: 2, value: 10},
      'gold-win-boost': {tier: 2, value: 4},
    },
  }),
)

describe('advanced roles', () => {
  // The settings list the fool, so that the case can see the chosen role take its place there.
  const offering = (more: Partial<Card> = {}) => ({
    ...holding(cardWith('whisper', 1, {advancedRoles: ['headhunter', 'anarchist'], ...more}), {
      roles: ['fool', 'werewolf'],
    }),
    inReveal: true,
  })
  const pick = (role?: string) => ({role})
  ruleCase(
    'the choice survives a rejoin, and the role starts with the first night',
    'werewolf fool',
    t => {
      t.told('game-started', [1], {advancedRoles: ['headhunter', 'anarchist']})
      // The seer is not on offer, and seat 2 is offered nothing at all.
      t.refuses(1, 'select-advanced-role', pick('seer')).refuses(2, 'select-advanced-role', pick('headhunter'))
      // A headhunter is told their state when the role starts, so nobody may be told during the
      // reveal.
      t.act(1, 'select-advanced-role', pick('headhunter')).told('headhunter-state', [])
      t.sees(1, 'game-own-role', {role: 'headhunter', originalRole: 'fool', advancedRoles: ['headhunter', 'anarchist']})
      t.night().sees(1, 'game-own-role', {role: 'headhunter', originalRole: 'headhunter', advancedRoles: undefined})
      t.told('headhunter-state', [1]).refuses(1, 'select-advanced-role', pick())
      // The fool in the settings has become the headhunter, and the list is sorted again.
      expect([t.seat(1).team, t.game.settings.roles]).toEqual(['HEADHUNTER', ['headhunter', 'werewolf']])
    },
    offering(),
  )
  ruleCase(
    'an automatic choice can be taken back',
    'werewolf fool',
    t => t.told('game-auto-picked-role', [1]).act(1, 'select-advanced-role', pick()).night().knows(1, 1, 'fool'),
    offering({autoPicks: true}),
  )
})
