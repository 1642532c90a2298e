/*
 * Feeds server events into a real store and checks what its queries answer and what goes out
 * through the connection. Before each test the clock is faked, the connection's spies are reset
 * and a fresh store gets a game with 'me', 'ann' and 'bob'. Tests then `tell` an event or dispatch
 * a tap, move the clock where time matters, and read the outcome with `now` and `sent`. Reward
 * steps leave their names in `shown`, which all tests of the file share.
 */
import {afterEach, beforeEach, describe, expect, onTestFinished, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {KEY_ALERT, frontDialog, showModal} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import {secondsTillStart} from '~/game/reveal/state'
import {KEY_AVAILABLE_ADVANCED_ROLES} from '~/game/state/ownRole'
import {KEY_UNREVEALED_FLED_PLAYERS, KEY_PLAYERS, KEY_AVATARS} from '~/game/state/players'
import {giveRoleRules, roleRules} from '~/game/state/roleRules'
import type {PayloadOf, ServerEvent} from '~/game/protocol/messages'
import {KEY_PUBLIC_CHAT, KEY_WEREWOLVES_CHAT} from '~/game/state/chats'
import {setSpectate} from '~/game/operations/lobby'
import {
  playerById,
  playerIdsListPlayersLeftLobby,
  playerIdsListPlayersPlaying,
  playerIdsListPlayersSpectator,
  playersForGameGrid,
} from '~/game/state/queries/people'
import {gameIsOver} from '~/game/state/queries/status'
import {activeVoting} from '~/game/state/queries/voting'
import {selfIsJailedByJailer, isNewMoon, playerIsAsleep} from '~/game/state/queries/effects'
import {KEY_PHASE, KEY_DAY, KEY_PHASE_SECONDS_LEFT, KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {KEY_WINNERS} from '~/game/state/results'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID, rosePickSet, KEY_RECEIVED_ROSES_PLAYER} from '~/game/state/roses'
import {gameSettingsSet, gameStatusSet, KEY_GAME_STATUS} from '~/game/state/status'
import {seats} from '~/game/board/seats'
import {videoRewardDoubleXp} from '~/game/operations/end'
import {sendToPublicChat, sendToWerewolvesChat} from '~/game/operations/chat'
import {selectSeat} from '~/game/operations/voting'
import {clearGameState} from '~/game/operations/leave'
import {KEY_MAYOR_ROLE_REVEALED} from '~/game/state/teams'
import {KEY_VOTINGS} from '~/game/state/votes'
import {Roles} from '~/roles/records/roles'
import {SOUNDS} from '~assets/out/sounds'
import {fakeFeatureHooks} from '../../tests/featureHooks.ts'

/**
 * Vitest moves `vi.mock` calls above the imports. `vi.hoisted` takes the list up with them, so
 * that the factories can refer to it.
 */
const shown = vi.hoisted((): string[] => [])
// The name is noted when the operation is dispatched, not when it is made, so the order in `shown`
// is the order in which rewards really ran.
vi.mock('~/shop/battlePass/operations', () => ({
  getCurrentBattlePassAndSeason: () => async () => {
    shown.push('pass')
    return {battlePassSeason: {}, battlePass: {getLastClaimedReward: () => undefined}}
  },
}))
vi.mock('~/inventory/operations/inventory', () => ({
  loadInventory: () => async () => {
    shown.push('inventory')
  },
}))
vi.mock('~/core/operations/catalogue', () => ({getAllPurchasableItems: () => async () => undefined}))

let store: ReturnType<typeof createStore>
/**
 * These three spies sit on the one shared connection object. Their answers are set anew in
 * `beforeEach`, and a test changes them to play a lost connection.
 */
const emit = vi.spyOn(connection, 'emit')
const isOpen = vi.spyOn(connection, 'isOpen')
const isTrying = vi.spyOn(connection, 'isTrying')
/**
 * Payloads pass through JSON as they would from the server, so a field that is undefined is
 * missing when it arrives.
 */
const tell = <E extends ServerEvent>(name: E, payload: PayloadOf<E>) => receive(store, name, JSON.stringify(payload))
/**
 * Reads the store afresh at each call. Keep the result in a constant to compare an earlier state
 * with a later one.
 */
const now = <T>(query: (state: ReturnType<typeof store.getState>) => T) => query(store.getState())
/**
 * `more` is spread last and so can replace any default, such as `isAlive` or `username`.
 */
const person = (id: string, gridIdx: number, more = {}) => ({
  id,
  username: id,
  gridIdx,
  isAlive: true,
  connectionStatus: 'connected',
  ...more,
})
/**
 * Everything emitted since the last reset, with its text parsed. An event without a payload gives
 * undefined as its second entry.
 */
const sent = () => emit.mock.calls.map(([name, text]) => [name, text && JSON.parse(text as string)])

beforeEach(() => {
  // Comes before the store and the game, so that timers they start already run on the fake clock.
  vi.useFakeTimers()
  nextGame()
  // The reset also forgets the calls of the test before; without it `sent` would list them too.
  emit.mockReset().mockReturnValue(true)
  isOpen.mockReset().mockReturnValue(true)
  isTrying.mockReset().mockReturnValue(true)
  store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: 'me'})}))
  // The countdown tests reckon with these lengths: a night of 30 seconds, a discussion of 60 and a
  // vote of 20.
  store.dispatch(
    gameSettingsSet({
      gameSettings: new GameSettings({
        nightDurationInMs: 30_000,
        dayDiscussionDurationInMs: 60_000,
        dayVotingDurationInMs: 20_000,
      }),
    }),
  )
  // Seats matter later: 'me' sits at 0, 'ann' at 1 and 'bob' at 2, and `selectSeat` is called with
  // these numbers.
  tell('game-started', {role: 'werewolf', players: [person('me', 0), person('ann', 1), person('bob', 2)]})
})
afterEach(() => {
  vi.useRealTimers()
})

test('players in whom nothing has changed stay the same; a role that was known stays known', () => {
  tell('game-role-revealed', {playerId: 'ann', roleId: 'seer'})
  const before = now(KEY_PLAYERS)
  tell('game-players', {players: [person('me', 0), person('ann', 1), person('bob', 2, {isAlive: false})], items: {}})
  const after = now(KEY_PLAYERS)
  // The first check compares identity, not content: 'ann' arrives as a new object with equal
  // fields, yet the old record must be kept. Her role isn't in the event and has to survive from
  // the reveal.
  expect([after.ann === before.ann, after.ann!.role, after.bob!.isAlive]).toEqual([true, Roles.SEER, false])
  const avatars = now(KEY_AVATARS)
  tell('game-players', {players: [person('me', 0), person('ann', 5)]})
  // Moving 'ann' from seat 1 to 5 makes a change to her record, but the avatars must remain the
  // very same object.
  expect([now(KEY_PLAYERS).ann!.gridIdx, now(KEY_PLAYERS).ann!.role, now(KEY_AVATARS) === avatars]).toEqual([
    5,
    Roles.SEER,
    true,
  ])
  // After a lost connection an anonymous game may have begun, or ended.
  tell('game-players', {players: [person('ann', 5, {username: 'Stranger'})], items: {ann: {}}})
  expect(now(KEY_PLAYERS).ann!.username).toBe('Stranger')
})

// A lookup of 'constructor' or 'toString' in a plain object finds something inherited although no
// such player was stored. The list, the single player and the seat change are tried one after the
// other.
test('a player whose id every object inherits is passed over, and the others stay', () => {
  tell('game-players', {players: [person('me', 0), person('constructor', 1), person('ann', 2)], items: {}})
  tell('game-player', {player: person('toString', 3), items: {}})
  tell('game-player-seat', {playerId: 'constructor', gridIdx: 4})
  expect(Object.keys(now(KEY_PLAYERS))).toEqual(['me', 'ann'])
})

test('whoever watches is listed once: as a spectator, at the table, or among those who have left', () => {
  // The three lists in the order playing, spectating, left. Comparing them together shows that
  // nobody stands in two at once.
  const where = () =>
    [playerIdsListPlayersPlaying, playerIdsListPlayersSpectator, playerIdsListPlayersLeftLobby].map(now)
  // Whoever watches has no seat, which is told by -1.
  const watches = {gridIdx: -1, spectate: true}
  tell('game-snapshot', {
    'game-state-update': {gameStatus: 'lobby', gamePhase: 'night', day: 0, timeLeft: -1},
    'game-players': {players: [person('ann', 1)], items: {}},
    'game-spectators': {spectators: [person('me', -1, watches), person('bob', -1, watches)]},
  })
  store.dispatch(gameStatusSet({status: 'lobby'}))
  expect(where()).toEqual([['ann'], ['me', 'bob'], []])
  store.dispatch(setSpectate(false))
  // Leaving the spectators is a request to the server; the seat itself comes with the
  // `game-player` event that follows.
  expect(sent()).toEqual([['spectate', {spectate: false}]])
  tell('game-player', {player: person('me', 4), items: {}})
  tell('game-player', {player: person('bob', 5), items: {}})
  expect(where()).toEqual([['ann', 'me', 'bob'], [], []])
  // A negative seat together with a lost connection puts 'bob' among those who have left, while
  // 'cat' with -1 and `spectate` counts as watching.
  tell('game-player', {player: person('bob', -3, {connectionStatus: 'disconnected'}), items: {}})
  tell('game-player', {player: person('cat', -1, watches), items: {}})
  expect(where()).toEqual([['ann', 'me'], ['cat'], ['bob']])
  tell('game-spectator-left', {playerId: 'cat'})
  expect(where()).toEqual([['ann', 'me'], [], ['bob', 'cat']])
  // 'ann' sits at the table, so the news that she left as a spectator must change nothing.
  tell('game-spectator-left', {playerId: 'ann'})
  expect(where()).toEqual([['ann', 'me'], [], ['bob', 'cat']])
  // The server does not agree.
  store.dispatch(setSpectate())
  tell('game-players', {players: [person('me', 4), person('ann', 1)], items: {}})
  expect(where()[1]).toEqual([])
})

test('a spectator who is known from a snapshot loses the connection and takes a seat like anybody else', () => {
  tell('game-snapshot', {
    'game-players': {players: [person('ann', 1)], items: {}},
    'game-spectators': {spectators: [person('bob', -1, {spectate: true})]},
  })
  // 'bob' is known only from the snapshot's spectators, not from its players, and the event must
  // find him all the same.
  tell('game-player-connection', {playerId: 'bob', connectionStatus: 'disconnected'})
  expect(now(playerById('bob'))?.connectionStatus).toBe('disconnected')
  // A seat is enough to move him from the spectators to the players, even with his connection
  // still marked as lost.
  tell('game-player-seat', {playerId: 'bob', gridIdx: 5})
  expect([now(playerIdsListPlayersPlaying), now(playerIdsListPlayersSpectator)]).toEqual([['ann', 'bob'], []])
})

describe('the countdown', () => {
  // Puts a dialog in front, so that the tests can see whether the end of a phase closes it.
  const confirm = () => store.dispatch(showModal(MODAL_PHASE_TRANSITION_REMOVED))
  // Seconds left, whether the time to act is over, and whether no dialog is in front.
  const isOver = () => [now(KEY_PHASE_SECONDS_LEFT), now(KEY_PHASE_ACTION_TIME_IS_OVER), !now(frontDialog)]

  test('closes what can only be done in this phase, also when the device has slept over the end', () => {
    tell('game-night-started', {day: 1})
    confirm()
    vi.advanceTimersByTime(2000)
    // Two of the night's 30 seconds are gone, and the dialog is still open.
    expect(isOver()).toEqual([28, false, false])
    // Setting the system time moves the clock without firing timers, as when a device sleeps. The
    // next tick then finds the end long past and must give 0, not a negative number.
    vi.setSystemTime(Date.now() + 60_000)
    vi.advanceTimersByTime(500)
    expect(isOver()).toEqual([0, true, true])
  })
  test('goes on where it was when the clock is set back', () => {
    tell('game-night-started', {day: 1})
    // An hour back would add 3600 seconds if the countdown trusted the clock alone. Instead 3.5 of
    // the 30 seconds have passed, and the 26.5 that remain show as 27.
    vi.setSystemTime(Date.now() - 3_600_000)
    vi.advanceTimersByTime(3500)
    expect(now(KEY_PHASE_SECONDS_LEFT)).toBe(27)
  })
  test('ends the discussion and nothing else', () => {
    tell('game-day-started', {day: 1})
    confirm()
    expect([now(KEY_PHASE), now(KEY_PHASE_SECONDS_LEFT)]).toEqual(['day-discussion', 59])
    vi.advanceTimersByTime(60_000)
    // The seconds reach 0, but unlike at the end of the night the time to act isn't over and the
    // dialog stays.
    expect(isOver()).toEqual([0, false, false])
  })
  test('of an old game reaches no new one', () => {
    tell('game-night-started', {day: 1})
    void store.dispatch(clearGameState())
    const cleared = store.getState()
    vi.advanceTimersByTime(60_000)
    // Compares identity: a single state change by a leftover timer within this minute would make a
    // new object and fail the test.
    expect(store.getState()).toBe(cleared)
  })
})

test('a day without discussion begins with the vote', () => {
  // Replaces the settings of `beforeEach` with ones that name no length for the discussion.
  store.dispatch(gameSettingsSet({gameSettings: new GameSettings({dayVotingDurationInMs: 20_000})}))
  tell('game-day-started', {day: 2})
  expect([now(KEY_PHASE), now(KEY_PHASE_SECONDS_LEFT), now(KEY_DAY)]).toEqual(['day-voting', 20, 2])
})

test('whoever slept through the dawn has the new day begun for the roles, before their new state arrives', () => {
  const seen: unknown[] = []
  // The rule notes which phase the store holds at the moment it is called.
  giveRoleRules({
    newDayStarted: () => (_, getState) => {
      seen.push(KEY_PHASE(getState()))
    },
  })
  tell('game-night-started', {day: 1})
  tell('game-state-update', {gameStatus: 'running', gamePhase: 'night', day: 1, timeLeft: 9})
  // The update names the same night of the same day, so no new day has begun.
  expect(seen).toEqual([])
  tell('game-snapshot', {'game-state-update': {gameStatus: 'running', gamePhase: 'day-voting', day: 1, timeLeft: 9}})
  // 'night' in `seen` proves the order: the roles' rule ran while the old phase was still stored,
  // and only then came 'day-voting' with its 9 seconds.
  expect([seen, now(KEY_PHASE), now(KEY_PHASE_SECONDS_LEFT)]).toEqual([['night'], 'day-voting', 9])
  tell('game-state-update', {gameStatus: 'starting', gamePhase: 'night', day: 0, timeLeft: -1})
  // A late 'starting' doesn't take a running game back.
  expect(now(KEY_GAME_STATUS)).toBe('running')
})

// Each event names one effect only. If the second of a pair replaced the stored effects instead of
// adding to them, the first would be lost.
test('effects that are not named stay', () => {
  tell('game-night-started', {day: 2})
  tell('game-day-effects', {jailedByJailer: 2})
  tell('game-day-effects', {newMoon: 2})
  tell('game-player-effects', {asleep: [{playerId: 'me', day: 2}]})
  tell('game-player-effects', {corrupted: [{playerId: 'ann', day: 2}]})
  expect([now(selfIsJailedByJailer), now(isNewMoon), now(playerIsAsleep)]).toEqual([true, true, true])
})

test('votes of a restored game vanish one by one', () => {
  tell('game-role-revealed', {playerId: 'ann', roleId: 'seer'})
  tell('game-backup-restored', {dayVotes: {ann: ['bob'], bob: ['ann']}})
  const voters = () => now(KEY_VOTINGS)['day-village']!.getIdsOfPlayerThatVoted()
  // Restoring forgets the role revealed for 'ann', but not the player's own.
  expect([now(KEY_PLAYERS).ann!.role, now(KEY_PLAYERS).me!.role]).toEqual([undefined, Roles.WEREWOLF])
  // After 1250 ms both votes still stand, by 1650 ms the first is gone, and by 1770 ms the second.
  vi.advanceTimersByTime(1250)
  expect(voters()).toEqual(['ann', 'bob'])
  vi.advanceTimersByTime(400)
  expect(voters()).toEqual(['bob'])
  vi.advanceTimersByTime(120)
  expect(voters()).toEqual([])
})

// Each row pairs what the server sends with what is stored: 1 and a team's name become true, 0
// becomes false, and a missing mapping gives no winners.
test.each([
  [
    {me: 1, ann: 0},
    {me: true, ann: false},
  ],
  [{me: 'VILLAGE'}, {me: true}],
  [undefined, {}],
])('a server may mark the winners with %j, and the game ends', (playersWinnerMapping, winners) => {
  // Goes past `tell`, whose payload type is stricter than these variants. JSON drops the undefined
  // mapping, so in the last row the field is absent.
  receive(store, 'game-finished', JSON.stringify({gameResult: {}, playersWinnerMapping}))
  expect([now(gameIsOver), now(KEY_WINNERS)]).toEqual([true, winners])
})

test('the end shows every role and clears the votes; rewards follow each other, and double experience is claimed once it can be', async () => {
  fakeFeatureHooks({
    showClanQuestReward: () => async () => {
      shown.push('quest')
    },
  })
  tell('game-votes', {votings: {'day-village': {ann: ['me']}}})
  // A role id that nobody knows must not keep the rest of the event from being applied.
  tell('game-finished', {
    playersRoleMapping: {ann: 'seer', bob: 'no-such-role'},
    gameResult: {status: 'STATUS_GAME_OVER_WINNER_WEREWOLVES'},
    playersWinnerMapping: {me: true},
  })
  expect([now(gameIsOver), now(KEY_PLAYERS).ann!.role, now(KEY_VOTINGS)['day-village']!.votes.size]).toEqual([
    true,
    Roles.SEER,
    0,
  ])

  // Holds for one question only: the first press finds no connection and throws, the second is
  // accepted.
  isTrying.mockReturnValueOnce(false)
  expect(() => store.dispatch(videoRewardDoubleXp())).toThrow('closed')
  store.dispatch(videoRewardDoubleXp())
  // Nothing goes out yet, because no award has said that doubling can be claimed. The accepted
  // press is remembered, and the award below sends it.
  expect(sent()).toEqual([])
  tell('game-finished-award', {playerAward: {canClaimDoubleXp: true, battlePassRewards: 1, clanQuestRewards: 1}})
  expect(sent()).toEqual([['game-over-double-xp', undefined]])
  // The async variant lets promises settle between timers, which the chained rewards need. At 2900
  // ms the quest is still to come; 100 ms later it is there.
  await vi.advanceTimersByTimeAsync(2900)
  expect(shown).toEqual(['pass', 'inventory'])
  // The last reward also reaches a player who has left the game by then.
  await nextGame().ended
  await vi.advanceTimersByTimeAsync(100)
  expect(shown).toEqual(['pass', 'inventory', 'quest'])
  tell('game-finished-award', {playerAward: {canClaimDoubleXp: false}})
  // An award that can't be doubled sends no second claim.
  expect(sent().length).toBe(1)
})

describe('a tap on a seat', () => {
  // The targets 'me' has in the voting that is open now; it throws if there is none.
  const votes = () => now(activeVoting)!.getVotesByPlayer('me')
  test('votes, moves the vote and takes it back, which is heard', () => {
    tell('game-day-started', {day: 1})
    // A tap on another seat moves the vote. The sound is spied on only afterwards, so the single
    // call expected below belongs to taking it back.
    for (const seat of [1, 2]) store.dispatch(selectSeat(seat))
    const playEffect = vi.spyOn(SoundEffectsManager, 'playEffect')
    store.dispatch(selectSeat(2))
    expect(playEffect).toHaveBeenCalledExactlyOnceWith(SOUNDS.TAP)
    playEffect.mockRestore()
    // Taking a vote back is told by naming the voting without a target.
    expect(sent().map(([, payload]) => payload)).toEqual([
      {voting: 'day-village', targetPlayerId: 'ann'},
      {voting: 'day-village', targetPlayerId: 'bob'},
      {voting: 'day-village'},
    ])
    expect(votes()).toEqual([])
  })
  test('counts once for each reason to vote', () => {
    tell('game-own-role', {role: 'alpha-werewolf'})
    tell('game-night-started', {day: 1})
    store.dispatch(selectSeat(1))
    // As an alpha werewolf one tap puts two entries on 'ann', and one more tap takes both away.
    expect(votes()).toEqual(['ann', 'ann'])
    store.dispatch(selectSeat(1))
    expect(votes()).toEqual([])
    expect(now(KEY_MAYOR_ROLE_REVEALED)).toBe(false)
  })
  test('does nothing for the dead, without a connection, on an empty seat or when voting is off', () => {
    tell('game-day-started', {day: 1})
    store.dispatch(selectSeat(9))
    // When the connection refuses the message, the vote must not be kept locally either.
    emit.mockReturnValue(false)
    store.dispatch(selectSeat(1))
    expect(votes()).toEqual([])
    // Also drops the refused call from the record; otherwise the empty `sent` at the end could not
    // hold.
    emit.mockReset().mockReturnValue(true)
    tell('game-voting-disabled', {day: 1})
    store.dispatch(selectSeat(1))
    tell('game-voting-disabled', {day: 0})
    tell('game-victims', {victims: [{targetPlayerId: 'me', cause: 'GUNNER'}]})
    store.dispatch(selectSeat(1))
    expect(sent()).toEqual([])
  })
  test('asks first when the yule wolf may take it amiss', () => {
    tell('game-day-started', {day: 1})
    store.dispatch({type: 'GAME_SET_YULE_WOLF_SELECTED', payload: {selected: true}})
    store.dispatch(selectSeat(1))
    expect(votes()).toEqual([])
    // Presses the alert's yes button. Only this casts the vote that the tap held back.
    now(KEY_ALERT)!.handlePositive!()
    expect(votes()).toEqual(['ann'])
  })
})

test("an own line stands in the chat before it is sent, and the server's copy takes its place", () => {
  store.dispatch(sendToPublicChat('hello'))
  // `pId` is made on this side and comes back with the server's copy, which is how the two lines
  // are matched.
  const [[name, {msg, pId}]] = sent() as [[string, {msg: string; pId: string}]]
  expect([name, msg, now(KEY_PUBLIC_CHAT)[0]!.preliminary]).toEqual(['game-chat-public-msg', 'hello', true])
  tell('public-chat-line', {id: 's1', msg: 'hello', authorId: 'me', pId})
  // One line, not two: the copy has replaced the preliminary one and brought its own id.
  expect(now(KEY_PUBLIC_CHAT).map(line => [line.id, line.preliminary])).toEqual([['s1', false]])
  isOpen.mockReturnValue(false)
  store.dispatch(sendToPublicChat('lost'))
  store.dispatch(sendToWerewolvesChat('lost'))
  // Without a connection no line is added to either chat. The 1 is the earlier 'hello', and an
  // alert is up.
  expect([now(KEY_PUBLIC_CHAT).length, now(KEY_WEREWOLVES_CHAT).length, !!now(KEY_ALERT)]).toEqual([1, 0, true])
})

// Each row has a title, the game's status, the rose and the text key of the expected line, or
// undefined where no line may appear.
test.each([
  [
    'in the lobby for the receiver',
    'lobby-setup',
    {fromPlayerId: 'ann', targetPlayerId: 'me'},
    'game-rose-from-player',
  ],
  ['in the lobby for the giver', 'lobby-setup', {fromPlayerId: 'me', targetPlayerId: 'ann'}, 'game-rose-to-player'],
  ['not for traded ones', 'lobby-setup', {fromPlayerId: 'ann', targetPlayerId: 'me', traded: true}, undefined],
  ['not while playing', 'running', {fromPlayerId: 'ann', targetPlayerId: 'me'}, undefined],
] as const)('a line tells of roses: %s', (_, gameStatus, rose, key) => {
  tell('game-state-update', {gameStatus, gamePhase: 'day-voting', day: 1, timeLeft: 5})
  tell('game-roses-given', {...rose, amount: 2})
  // Lines may land in the public chat or in the lobby's own list, which may not exist, so both are
  // gathered before comparing.
  expect(
    [...now(KEY_PUBLIC_CHAT), ...((store.getState().game!['lobby-setup-chats'] as {msgKey: string}[]) ?? [])].map(
      line => line.msgKey,
    ),
  ).toEqual(key ? [key] : [])
  // The rose itself is recorded in all four cases, also where no line tells of it.
  expect(now(KEY_RECEIVED_ROSES_PLAYER).length).toBe(1)
})

test('a rose that waits for its receiver is called off when the game starts and when it ends', () => {
  const pick = () => store.dispatch(rosePickSet({id: 'single', amount: 1}))
  pick()
  tell('game-started', {role: 'doctor', players: [person('me', 0)]})
  expect(now(KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID)).toBeUndefined()
  pick()
  // A snapshot of a running game is no new start, so the pick made after the start must outlast
  // it. Only the end below clears it again.
  tell('game-snapshot', {'game-state-update': {gameStatus: 'running', gamePhase: 'night', day: 1, timeLeft: 9}})
  expect(now(KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID)).toBe('single')
  tell('game-finished', {playersRoleMapping: {}, gameResult: {}, playersWinnerMapping: {}})
  expect(now(KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID)).toBeUndefined()
})

test('a snapshot tells who has fled, and during the reveal the time left and the advanced roles', () => {
  tell('game-snapshot', {
    'game-players': {players: [person('me', 0), person('ann', 1, {isAlive: false, killedCause: 'SUICIDE'})]},
    'game-own-role': {role: 'werewolf', advancedRoles: ['alpha-werewolf']},
    'game-state-update': {gameStatus: 'running', gamePhase: 'night', day: 0, timeLeft: 7},
    'game-victims-history': {victims: [], cleanedPlayerIds: []},
  })
  // 'ann' is dead by 'SUICIDE' and the victims' history is empty, so she counts as having fled
  // without being revealed.
  expect(now(KEY_UNREVEALED_FLED_PLAYERS)).toEqual(['ann'])
  // In the night of day 0 the 7 seconds left are those until the game starts.
  expect([now(secondsTillStart), now(KEY_AVAILABLE_ADVANCED_ROLES)]).toEqual([7, [Roles.ALPHA_WEREWOLF]])
})

test('an award that a snapshot repeats shows its rewards once', async () => {
  // The list is shared by the whole file, so entries of earlier tests have to go first.
  shown.length = 0
  const award = {playerAward: {awardedTotalXp: 100, battlePassRewards: 1}}
  tell('game-finished-award', award)
  tell('game-snapshot', {'game-finished-award': award})
  // Moving the clock by 0 is enough to let the pending promises run.
  await vi.advanceTimersByTimeAsync(0)
  expect(shown).toEqual(['pass', 'inventory'])
})

test('a seat does not invite a vote that a role forbids', () => {
  tell('game-state-update', {gameStatus: 'running', gamePhase: 'day-voting', day: 1, timeLeft: 9})
  // Seats 1 and 2 are those of 'ann' and 'bob'.
  const selectable = () => [1, 2].map(index => now(seats[index]!.isPlayerSelectable))
  const rules = roleRules()
  // Role rules are kept outside the store, so a new store doesn't reset them. This hook also runs
  // when an expectation fails.
  onTestFinished(() => giveRoleRules(rules))
  expect(selectable()).toEqual([true, true])
  giveRoleRules({playerIsImmune: index => () => index === 1})
  // Immunity shuts only the seat it names, whereas `votingBlocked` further down shuts both.
  expect(selectable()).toEqual([false, true])
  giveRoleRules({votingBlocked: () => true})
  expect(selectable()).toEqual([false, false])
})

test('nor at night, when the server has called off the voting of that day already', () => {
  tell('game-night-started', {day: 2})
  // The player is a werewolf, so other seats can be voted for at night until the server calls the
  // voting off.
  expect(now(seats[1]!.isPlayerSelectable)).toBe(true)
  tell('game-voting-disabled', {day: 2})
  expect(now(seats[1]!.isPlayerSelectable)).toBe(false)
})

test('whoever has fled and comes back to watch leaves their grave where it is', () => {
  const fled = person('ann', 1, {isAlive: false, killedCause: 'SUICIDE'})
  tell('game-players', {players: [fled, person('bob', 2)], items: {}})
  tell('game-player', {player: person('ann', -1, {spectate: true}), items: {}})
  // The grid is indexed by seat: 'ann' now watches with seat -1, yet place 1 still shows her dead.
  expect(now(playersForGameGrid)[1]).toMatchObject({id: 'ann', isAlive: false})
})
