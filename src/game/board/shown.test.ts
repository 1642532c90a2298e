/** What a seat shows of votes, roles and states, as the store stands. */
import {beforeEach, expect, test} from 'vitest'
import {rootReducer, type Action, type RootState} from '~/base/store'
import {GameSettings} from '~/customgames/records'
import {votingIds} from '~/game/protocol/ids'
import {Voting} from '~/game/records/voting'
import {seats} from '~/game/board/seats'
import {flight, spin} from '~/game/board/scenes/flight'
import {deathOf} from '~/game/board/overlays/deaths'
import {loversMark, recruitMark, sectMark} from '~/game/board/icons/groups'
import {cleaned, showPaw, showRole, unrevealed} from '~/game/board/icons/knownRole'
import {stateMarks} from '~/game/board/icons/stateMarks'
import {darkness} from '~/game/board/overlays/DarkOverlay'
import {hidesCount, showsVoteCount, voteCountPicture, voteTargetOf} from '~/game/board/votes/visibleVotes'
import {events as ghostWolfEvents} from '~/game/roles/ghostWolf/state'
import {mutedPlayerIdsSet} from '~/game/state/chats'
import {victimsHistorySet, mediumRevivedPlayersSet, victimsAdded} from '~/game/state/deaths'
import {playerEffectsSet, dayEffectsSet} from '~/game/state/effects'
import {gameSettingsSet, gameStatusSet} from '~/game/state/status'
import {loverPlayerIdsSet, sectMemberPlayerIdsSet, zombiePlayerIdsSet} from '~/game/state/teams'
import {votingChanged} from '~/game/state/votes'
import {Victim} from '~/game/records/victim'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {gameMoment} from '../../../tests/gameMoment'

/**
 * Shared by all tests and helpers here. Queries read whatever it holds at the moment of the call,
 * so the order of `does` and `expect` matters.
 */
let state: RootState
/**
 * Folds the actions from left to right onto the current state, so a second call in a test builds
 * on the first.
 */
const does = (...actions: readonly Action[]) => {
  state = actions.reduce(rootReducer, state)
}
/** p0 is the own player; p9 is dead. */
function play(roles: Readonly<Record<number, string>> = {}, phase: 'night' | 'day-voting' = 'day-voting') {
  // Starting from nothing drops what an earlier test left, and also the default game from
  // `beforeEach` when a test calls `play` itself. Settings, votes and effects must therefore be
  // dispatched after `play`.
  state = {}
  // Seats not named in `roles` get an undefined role, which stands for a role the own player
  // doesn't know. Only indices 0 to 15 are filled, so seat 20 is an empty place.
  does(gameMoment({phase, day: 2, players: Array.from({length: 16}, (_, i) => ({isAlive: i !== 9, role: roles[i]}))}))
}
/**
 * Takes a function that makes a query from a seat, the same shape for marks, votes and roles, and
 * runs it on the state as it is now.
 */
const on = <T>(query: (seat: (typeof seats)[number]) => (state: RootState) => T, index: number) =>
  query(seats[index]!)(state)
/**
 * The hints come in the order of `stateMarks`, so an expected list with two hints also fixes which
 * mark comes first.
 */
const marksOn = (index: number) => stateMarks.filter(mark => on(mark.on, index)).map(mark => mark.hint)
beforeEach(() => play())

test('a vote: the accused have a number, the voters a sign, and the own choice stands out', () => {
  does(
    votingChanged({
      voting: new Voting(votingIds.VOTING_DAY_VILLAGE).setVote('p0', 'p4').setVote('p1', 'p4').setVote('p2', 'p5'),
    }),
  )
  // p4 has the votes of p0 and p1, hence 2, and the selected picture because p0 is the own player.
  // p5 has one vote from somebody else, and seats without votes show no count.
  expect(
    [4, 5, 6, 9].map(seat => [on(showsVoteCount, seat), seats[seat]!.votingCount(state), on(voteCountPicture, seat)]),
  ).toEqual([
    [true, 2, 'vote_day_selected'],
    [true, 1, 'vote_day'],
    [false, 0, 'vote_day'],
    [false, 0, 'vote_day'],
  ])
  // The sign is the target's seat number counted from 1: a vote for p4, at index 4, reads '5'. p3
  // has not voted and gets undefined, not an empty sign.
  expect([0, 1, 2, 3].map(seat => on(voteTargetOf, seat))).toEqual(['5', '5', '6', undefined])
})

test('secret votes: one sees the own one, and of the others that they have voted', () => {
  // The empty list for p2 means that a vote was cast but its target is not known, which gives '?'.
  // p3 has no entry at all and so shows nothing.
  does(
    gameSettingsSet({gameSettings: new GameSettings({votesHidden: true})}),
    votingChanged({voting: Voting.fromObject(votingIds.VOTING_DAY_VILLAGE, {p0: ['p4'], p2: []})}),
  )
  expect([
    on(showsVoteCount, 4),
    on(showsVoteCount, 5),
    hidesCount(state),
    on(voteTargetOf, 0),
    on(voteTargetOf, 2),
    on(voteTargetOf, 3),
  ]).toEqual([true, false, true, '5', '?', undefined])
})

test('a dead ghost wolf votes on, even if nobody may know its role', () => {
  // p9 is dead, has no known role and no entry in a voting. The event alone must be enough for the
  // sign.
  does(ghostWolfEvents['ghost-wolf-hidden-vote'](['p9']))
  expect(on(voteTargetOf, 9)).toBe('?')
})

test("double votes of the shadow wolf hide the others' votes, unless the newer rules let the pack see them", () => {
  does(
    dayEffectsSet({shadowWolfDoubleVotes: 2}),
    votingChanged({voting: new Voting(votingIds.VOTING_DAY_VILLAGE).setVote('p0', 'p4').setVote('p2', 'p5')}),
  )
  expect([on(showsVoteCount, 4), on(showsVoteCount, 5), hidesCount(state), on(voteTargetOf, 2)]).toEqual([
    true,
    false,
    true,
    '?',
  ])
  // The flag brings back the sign on seat 5, but `hidesCount` stays true: that a seat has votes
  // and how many it has are decided separately.
  does(featureFlagsSet({featureFlags: new FeatureFlags({season42RoleQOLRoles: ['shadow-wolf']})}))
  expect([on(showsVoteCount, 5), hidesCount(state)]).toEqual([true, true])
})

test('marks follow who lives: the dead are neither mute nor in love, until the game is over', () => {
  // p9 is in three of these groups at once, yet has no mark while the game runs, because it is
  // dead.
  does(
    mutedPlayerIdsSet({playerIds: ['p1', 'p9']}),
    mediumRevivedPlayersSet({revivedPlayers: ['p1', 'p9']}),
    sectMemberPlayerIdsSet({playerIds: ['p9', 'p2']}),
    loverPlayerIdsSet({playerIds: ['p3', 'p4']}),
  )
  expect([1, 9, 2, 3, 5].map(marksOn)).toEqual([
    ['MUTED_HINT', 'MEDIUM_REVIVED'],
    [],
    ['SECT_MEMBER_HINT'],
    ['LOVER_HINT'],
    [],
  ])
  // Only p4 dies, but p3 loses the mark too: a living lover is not marked once the partner is
  // dead.
  does(victimsAdded({victims: [new Victim({targetPlayerId: 'p4', cause: 'LOVER'})], ownId: 'p0'}))
  expect([marksOn(3), marksOn(4)]).toEqual([[], []])
  // The end of the game brings back group marks, even on the dead. p9 gets its sect mark again,
  // but not the mute or revival marks, though it is still listed for both.
  does(gameStatusSet({status: 'game-over'}))
  expect([marksOn(3), marksOn(4), marksOn(9)]).toEqual([['LOVER_HINT'], ['LOVER_HINT'], ['SECT_MEMBER_HINT']])
})

test('sleep is seen on others only; a known zombie is not bitten any more', () => {
  play({3: 'zombie'}, 'night')
  // The sleep entries carry day 2, the day that `play` sets. p0 sleeps as well but shows nothing,
  // being the own seat, and p3 is listed as bitten but already known as a zombie.
  does(
    playerEffectsSet({asleep: ['p0', 'p1'].map(playerId => ({playerId, day: 2}))}),
    zombiePlayerIdsSet({bittenPlayerIds: ['p2', 'p3']}),
  )
  expect([0, 1, 2, 3].map(marksOn)).toEqual([[], ['ASLEEP_HINT'], ['ZOMBIE_BITTEN_HINT'], []])
})

test('a pack without its roles: a paw on each living companion, but not on the fan, the dead or the own love', () => {
  play({0: 'werewolf', 1: 'alpha-werewolf', 2: 'werewolf-fan', 9: 'werewolf', 4: 'werewolf'})
  const paws = () => [0, 1, 2, 9, 4, 5].filter(seat => on(showPaw, seat))
  does(settingsSet({settings: new Settings()}))
  expect(paws()).toEqual([])
  // Paws appear only once the pack's roles are switched off on the grid; with the default settings
  // there are none. The lovers are set here so that p4, a living werewolf, drops out.
  does(
    settingsSet({settings: new Settings({showWerewolfRolesOnGameGrid: false})}),
    loverPlayerIdsSet({playerIds: ['p0', 'p4']}),
  )
  expect(paws()).toEqual([1])
  // Paw and role exclude each other on these two seats: seat 1 has the paw instead of its role,
  // while the lover on seat 4 keeps its role.
  expect([on(showRole, 1), on(showRole, 4)]).toEqual([false, true])
})

test('roles of the dead: unknown while the game runs, hidden by its rules, or gone with those who fled', () => {
  play({6: 'doctor'})
  // Being dead without a known role is what counts. Seat 5 has no known role either, but is alive.
  expect([on(cleaned, 9), on(cleaned, 6), on(cleaned, 5)]).toEqual([true, false, false])
  does(
    victimsAdded({
      victims: [
        new Victim({targetPlayerId: 'p6', cause: 'WITCH'}),
        new Victim({targetPlayerId: 'p7', cause: 'SUICIDE'}),
      ],
      ownId: 'p0',
    }),
  )
  // Both died, but only p7's role is unknown. Its cause makes it `unrevealed` and not `cleaned`,
  // so the two never overlap on this seat.
  expect([on(cleaned, 6), on(cleaned, 7), on(unrevealed, 7)]).toEqual([false, false, true])
  does(
    gameSettingsSet({gameSettings: new GameSettings({hideRoleOnDeath: true})}),
    victimsHistorySet({cleanedPlayerIds: ['p9']}),
  )
  // With `hideRoleOnDeath`, p6 counts as cleaned although its role is in the store, and `showRole`
  // holds for it as well.
  expect([on(cleaned, 6), on(showRole, 6), on(cleaned, 9)]).toEqual([true, true, true])
  does(gameStatusSet({status: 'game-over'}))
  expect([on(cleaned, 6), on(cleaned, 9)]).toEqual([false, false])
})

test('groups wear their numbers after the game; only the sects have a number 0', () => {
  // Each kind has its own range and falls back to the plain picture outside it. 7 is still
  // numbered for sects and lovers but not for recruits, and 8 for none of them.
  expect([undefined, 0, 3, 7, 8].map(group => [sectMark(group), loversMark(group), recruitMark(group)])).toEqual([
    ['icon_sect_member_filled_small', 'cupid_select_lovers_sticker_small', 'instigator_recruit'],
    ['icon_sect_member_00_small', 'cupid_select_lovers_sticker_small', 'instigator_recruit'],
    ['icon_sect_member_03_small', 'cupid_lovers_03', 'instigator_recruit_03'],
    ['icon_sect_member_07_small', 'cupid_lovers_07', 'instigator_recruit'],
    ['icon_sect_member_filled_small', 'cupid_select_lovers_sticker_small', 'instigator_recruit'],
  ])
})

test('deaths by cause, with and without the newer ones; an unknown one is quiet', () => {
  const animations = (withNewer: boolean) =>
    ['WEREWOLVES_VOTE', 'WEREWOLF_FRENZY', 'WITCH', 'toString', undefined].map(
      cause => deathOf(cause, withNewer)?.animation,
    )
  expect(animations(false)).toEqual(['KILLING_WEREWOLF', 'KILLING_WEREWOLF', undefined, undefined, undefined])
  expect(animations(true)).toEqual(['KILLING_WEREWOLF', 'KILLING_BERSERK', 'KILLING_WITCH', undefined, undefined])
})

test.each([
  [false, 'day-voting', [0, 15]],
  [false, 'night', [0, 25]],
  [true, 'day-voting', [15, 30]],
  [true, 'night', [25, 50]],
] as const)('darkMode %s, %s: the dead recede', (darkMode, phase, expected) => {
  play({}, phase)
  does(settingsSet({settings: new Settings({darkMode})}))
  // Each pair is the value for the living, then for the dead. Seat 20, where nobody sits, must be
  // as dark as the dead p9.
  expect([darkness(1)(state), darkness(9)(state), darkness(20)(state)]).toEqual([...expected, expected[1]])
  // Without the overlay the dead fall back to the value of the living, not to 0: at night in dark
  // mode from 50 to 25.
  does(settingsSet({settings: new Settings({darkMode, showDeadOverlay: false})}))
  expect(darkness(9)(state)).toBe(expected[0])
})

test('a rose reaches the seat it is for, and turns the more the further it came', () => {
  const board = {width: 400, height: 500}
  // From seat 15 to seat 0 on four columns. Cells are 100 by 125, so the start is the centre of
  // column 3, row 3: 350 and 437.5.
  const {start, steps, duration, isBackwards} = flight(15, 0, 4, board)
  const end = steps.at(-1)!
  // Steps are offsets from the start, so the last one has to be added to it. Here it is -300 and
  // -375, which leads to the centre of seat 0.
  expect([start, {x: start.x + end.x!, y: start.y + end.y!}, isBackwards]).toEqual([
    {x: 350, y: 437.5},
    {x: 50, y: 62.5},
    true,
  ])
  expect(duration).toBe(1700)
  // Longer flights get more whole turns: none at 700 ms, one at 1200, two at 1600, three at 1700.
  // A backwards spin ends at 0 instead.
  expect([700, 1200, 1600, 1700].map(ms => spin(ms, false)?.at(-1)?.rotate)).toEqual([undefined, 360, 720, 1080])
  expect(spin(1700, true)?.at(-1)?.rotate).toBe(0)
})
