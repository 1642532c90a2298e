/*
 * Runs the operations for joining and leaving against a real store, with the socket, the
 * navigation and the account token replaced. What `connection.open` is given shows how a game
 * would be joined, and the listener handed to it lets a test play the server's side: connecting,
 * failing, refusing, ending. The outcome is read from the store's alerts and dialogs and from the
 * calls to `NavigationService.reset`. A test has to join first, because the listener exists only
 * after that.
 */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {config} from '~/base/config'
import {ConnectionError} from '~/base/errors'
import {requestAccount} from '~/base/http/account'
import {frontDialog, hideAlert, KEY_ALERT, showError, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_GAME,
  SCREEN_GAME_OVER_HONOR,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_SHOP,
} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {customGameApi} from '~/customgames/api'
import {GameSettings} from '~/customgames/records'
import {friendApi} from '~/friends/api'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {connection, type Listener} from '~/game/connection/socket'
import {
  heroJoin,
  joinCustomLobby,
  joinFriendsLobby,
  joinGame,
  joinMode,
  openCustomLobby,
  rejoin,
} from '~/game/operations/join'
import {clearGameAndGoToScreen, clearGameState, joinNextCustomGame, rememberPassword} from '~/game/operations/leave'
import {MODAL_CONSUME_ROSES} from '~/game/dialogIds'
import {isCustomGame} from '~/game/state/queries/status'
import {KEY_ERROR_BANNED} from '~/game/state/lobby'
import {gameInfoSet, KEY_CONNECTED, KEY_RECOVER_FROM_CONNECTION_LOSS} from '~/game/state/status'
import {fakeFeatureHooks} from '../../tests/featureHooks.ts'
import {openScreens} from '../../tests/screens.ts'
import {settled} from '../../tests/visitHub.ts'

// Vitest lifts these mocks above the imports, so the operations load with them in place and fetch
// neither the catalogue nor the roles.
vi.mock('~/core/operations/catalogue', () => ({getAllPurchasableItems: () => async () => undefined}))
vi.mock('~/game/roles/load', () => ({loadRoles: async () => undefined}))

let store: ReturnType<typeof createStore>
/**
 * The one given to the latest `open`; joining again replaces it.
 */
let listener: Listener
const open = vi.spyOn(connection, 'open')
const emit = vi.spyOn(connection, 'emit')
const reset = vi.spyOn(NavigationService, 'reset')
const isOpen = vi.spyOn(connection, 'isOpen')
const {gamesUrl, gamesUrlAsia} = config.api
/**
 * Its server differs from the default `gamesUrl`, so the expected address proves that the game's
 * own server is used.
 */
const known = new GameIdAndServerUrl({gameId: 'g1', serverUrl: gamesUrlAsia})
const token = vi.fn(async (): Promise<string | undefined> => 'token')

beforeEach(() => {
  // Clears the recorded calls but leaves the implementations, which is why they are set again
  // below; otherwise a token that one test made fail would fail in the next.
  vi.clearAllMocks()
  isOpen.mockReturnValue(true)
  emit.mockReturnValue(true)
  // Opens nothing and only keeps the fourth argument, through which the tests report what the
  // connection does.
  open.mockImplementation((_, __, ___, events) => {
    listener = events
  })
  // Navigation resolves without moving anywhere, so the tests can only read where it was asked to
  // go.
  reset.mockResolvedValue(undefined)
  token.mockImplementation(async () => 'token')
  requestAccount.account = {getIdTokenOrFirebaseIdToken: token, isEmailVerificationRequired: async () => false}
  fakeFeatureHooks({preferences: () => ({dodgeBlockedPlayers: true})})
  store = createStore()
  // The id 'me' comes back as the third argument of `open` in the table below.
  store.dispatch(ownPlayerSet({player: new Player({id: 'me'})}))
})

// Each row holds a name, a function that makes the operation, the expected server and the part of
// the query that matters. Joins without a known game expect `gamesUrl`; those with `known` expect
// its own address.
test.each([
  [
    'by mode',
    () => joinMode('en'),
    gamesUrl,
    {gameMode: 'en', spectate: false, randomAvatarSlot: false, dodgeBlockedPlayers: false},
  ],
  [
    'a known game',
    () => joinGame(known),
    gamesUrlAsia,
    {gameId: 'g1', playWithFriends: true, reconnect: true, randomAvatarSlot: false},
  ],
  [
    'as a spectator',
    () => joinGame(known, {spectate: true, password: 'pass'}),
    gamesUrlAsia,
    {gameId: 'g1', spectate: true, password: 'pass', randomAvatarSlot: false},
  ],
  ['again', () => rejoin({gameIdAndServerUrl: known, gameMode: 'en'}), gamesUrlAsia, {gameId: 'g1', reconnect: true}],
  [
    'as a hero',
    () => heroJoin({gameId: 'g2', gameMode: 'en', suiciderId: 'gone'}),
    gamesUrl,
    {gameId: 'g2', gameMode: 'en', suiciderId: 'gone'},
  ],
  [
    'with friends',
    () => joinFriendsLobby(undefined, 'en'),
    gamesUrl,
    {gameMode: 'en', playWithFriends: true, platform: 'web'},
  ],
  [
    'a custom game',
    () => joinCustomLobby(known, 'pass'),
    gamesUrlAsia,
    {gameId: 'g1', gameMode: 'custom', password: 'pass'},
  ],
] as const)('joining %s', async (_, join, address, query) => {
  await store.dispatch(join())
  // Further fields in the query are allowed, but a second connection is not.
  expect(open).toHaveBeenCalledExactlyOnceWith(
    address,
    expect.objectContaining({firebaseToken: 'token', ...query}),
    'me',
    expect.anything(),
  )
})

test('of two joins the later one counts, and a player who has left joins nothing', async () => {
  // Both start before either is waited for, so the second overtakes the first while it is still
  // preparing; only 'de' may reach the socket.
  await Promise.all([store.dispatch(joinMode('en')), store.dispatch(joinMode('de'))])
  expect(open.mock.calls.map(([, query]) => query.gameMode)).toEqual(['de'])
  open.mockClear()
  const ways = [
    rejoin({gameIdAndServerUrl: known, gameMode: 'en'}),
    joinFriendsLobby(known, 'en'),
    joinCustomLobby(known),
  ]
  for (const join of ways) {
    // Not awaited yet: the game has to be cleared while the join is under way. Waiting for it
    // afterwards makes sure that a late `open` would be noticed.
    const joining = store.dispatch(join)
    await store.dispatch(clearGameState())
    await joining
  }
  expect(open).not.toHaveBeenCalled()
  // A join that was given up must not count as a recovery either.
  expect(KEY_RECOVER_FROM_CONNECTION_LOSS(store.getState())).toBe(0)
})

test('without a token the player is told and taken home', async () => {
  // Fake timers skip the pauses between the attempts to get a token.
  vi.useFakeTimers()
  token.mockRejectedValue(new Error('offline'))
  const joining = store.dispatch(joinMode('en'))
  // The timers have to run before the join is awaited, or it would wait forever for a pause that
  // never ends.
  await vi.runAllTimersAsync()
  await joining
  vi.useRealTimers()
  // Three attempts at a token, no connection, and then the way home.
  expect([token.mock.calls.length, open.mock.calls.length, reset.mock.calls[0]?.[0]]).toEqual([3, 0, SCREEN_HOME])
  expect(KEY_ALERT(store.getState())?.msg).toBeTruthy()
})

test('a network that lets no game through is told once, and the way home is open until a connection comes', async () => {
  const title = () => KEY_ALERT(store.getState())?.title
  await store.dispatch(joinMode('en'))
  // Reports that many failed attempts in a row through the latest listener.
  const fail = (times: number) => Array.from({length: times}, () => listener.failed!())
  // Two failures are still passed over in silence. Five more make seven, by which time the alert
  // must have come.
  fail(2)
  expect(title()).toBeUndefined()
  fail(5)
  expect(title()).toBe(strings.game_unreachable_title)
  // Pressing the alert's button leads home and also takes the alert away.
  await KEY_ALERT(store.getState())!.handlePositive!()
  expect([reset.mock.calls[0]?.[0], title()]).toEqual([SCREEN_HOME, undefined])

  await store.dispatch(joinMode('en'))
  // A connection after three failures leaves no such alert standing, and five failures after it
  // raise none: once connected, the network evidently lets games through.
  fail(3)
  listener.connected()
  expect(title()).toBeUndefined()
  fail(5)
  expect(title()).toBeUndefined()
})

test('what was refused for want of a connection is told only until there is one', async () => {
  await store.dispatch(joinMode('en'))
  listener.connected()
  // This message is about the missing connection, so the next `connected` removes it. The one
  // about the failed action has another cause and must outlast a connection.
  store.dispatch(showError(strings.game_error_game_connection_lost))
  listener.connected()
  expect(KEY_ALERT(store.getState())).toBeUndefined()
  store.dispatch(showError(strings.friends_action_failed))
  listener.connected()
  expect(KEY_ALERT(store.getState())?.msg).toBe(strings.friends_action_failed)
  store.dispatch(hideAlert())
})

test('a lost connection leads back into the same game, with a fresh token', async () => {
  // Both are silenced because no real socket was opened that could be changed or connected again.
  const change = vi.spyOn(connection, 'changeQuery').mockReturnValue()
  const again = vi.spyOn(connection, 'connectAgain').mockReturnValue()
  await store.dispatch(joinMode('en'))
  listener.connected()
  // The game is known only from here on; its id is what the reconnecting query has to carry, since
  // the join by mode had none.
  store.dispatch(gameInfoSet({gameId: 'g7', serverUrl: gamesUrl, gameMode: 'en'}))
  // False stands for a line that was lost; the test on ended connections passes true for an end
  // made by the server.
  listener.disconnected(false)
  expect(KEY_CONNECTED(store.getState())).toBe(false)
  token.mockResolvedValue('fresh')
  listener.reconnecting()
  // Checked without waiting: the query points to the same game at once, while the new token is
  // still being fetched.
  expect(change).toHaveBeenLastCalledWith({gameId: 'g7', reconnect: true})
  // Connecting again waits for the token, and the last change to the query is then the fresh one.
  await vi.waitFor(() => expect(again).toHaveBeenCalledTimes(1))
  expect(change).toHaveBeenLastCalledWith({firebaseToken: 'fresh'})
  listener.connected()
  // The counter goes from 0 to 1 with the second `connected`; the first one, after joining, was no
  // recovery.
  expect([KEY_CONNECTED(store.getState()), KEY_RECOVER_FROM_CONNECTION_LOSS(store.getState())]).toEqual([true, 1])
  // Restored by hand, since the clearing before each test would keep the silenced versions.
  change.mockRestore()
  again.mockRestore()
})

test('a refusal closes the game’s dialogs and leads home with its reason; the home screen reads of a ban', async () => {
  await store.dispatch(joinMode('en'))
  // Opened so that there is a dialog for the refusal to close; the last expectation finds none in
  // front.
  store.dispatch(showModal(MODAL_CONSUME_ROSES, {isLobby: true}))
  // Sent as the server's raw text, so it passes through the lobby's event handlers. A ban is
  // stored with its minutes, while 'full' below becomes an alert.
  listener.message('lobby-refused', '{"reason":"banned","error":{"minutes":5}}')
  await vi.waitFor(() => expect(KEY_ERROR_BANNED(store.getState())).toEqual({minutes: 5}))
  listener.message('lobby-refused', '{"reason":"full"}')
  await vi.waitFor(() => expect(KEY_ALERT(store.getState())?.msg).toBeTruthy())
  expect(reset).toHaveBeenCalledWith(SCREEN_HOME)
  expect(frontDialog(store.getState())).toBeUndefined()
})

test.each([
  ['whatever lies over the lobby', [SCREEN_LOBBY, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_SHOP], true],
  [
    'not from the screen on which somebody is honored, after the game has been left',
    [SCREEN_GAME, SCREEN_GAME_OVER_HONOR],
    false,
  ],
] as const)('when the server ends the connection, that leads home: %s', async (_, screens, leadsHome) => {
  openScreens(...screens)
  // Registered before anything can fail, so the screens opened here never leak into another test.
  onTestFinished(() => NavigationService.setTopLevelNavigator(undefined))
  const ends = [
    () => listener.disconnected(true),
    // As when the line was lost for so long that the server has forgotten the game.
    () => listener.message('lobby-refused', '{"reason":"gone"}'),
  ]
  for (const end of ends) {
    // Both ends run in one test. An alert left by the first would satisfy the wait in the second
    // round before anything had happened.
    store.dispatch(hideAlert())
    reset.mockClear()
    await store.dispatch(joinMode('en'))
    listener.connected()
    end()
    // Where nothing should lead home, the wait below succeeds at its first look, so whatever is
    // under way gets its time here.
    await settled()
    // The game servers are asked several times whether the game goes on.
    await vi.waitFor(() => expect(!!KEY_ALERT(store.getState())).toBe(leadsHome), {timeout: 4000})
    // Compares all calls, so going home twice or with further arguments would fail as well.
    expect(reset.mock.calls).toEqual(leadsHome ? [[SCREEN_HOME]] : [])
  }
})

test('a new custom game gets its settings; the next one is entered with the same password, asks for another, or has none', async () => {
  const check = vi.spyOn(customGameApi, 'validateCustomGamePassword').mockResolvedValue({valid: true} as never)
  const presence = vi.spyOn(friendApi, 'checkIfGameHasPassword').mockResolvedValue({hasPassword: true} as never)
  await store.dispatch(openCustomLobby(new GameSettings({name: 'Ours', password: 'secret'})))
  // The settings travel as JSON text in the second argument of `emit`; the message is found by its
  // name, as others may be sent too.
  expect(
    JSON.parse(emit.mock.calls.find(([name]) => name === 'custom-game-settings')![1] as string).gameSettings.name,
  ).toBe('Ours')
  // While no next game is known, nothing may happen.
  await store.dispatch(joinNextCustomGame(undefined))
  expect(reset).not.toHaveBeenCalled()
  // The password is not passed in: 'secret' is remembered from opening the lobby and found valid.
  await store.dispatch(joinNextCustomGame(known))
  expect(reset).toHaveBeenCalledWith(SCREEN_LOBBY, {
    gameIdAndServerUrl: {gameId: 'g1', serverUrl: gamesUrlAsia},
    gameMode: 'custom',
    password: 'secret',
  })

  // The host has changed it, and the finished game stays until the new one is known.
  reset.mockClear()
  // Puts the player into a finished custom game, so that it can be seen whether that game is kept.
  store.dispatch(gameInfoSet({gameId: 'g0', serverUrl: gamesUrl, gameMode: 'custom'}))
  check.mockResolvedValue({valid: false} as never)
  await store.dispatch(joinNextCustomGame(known))
  // The remembered password is refused, so there is no navigation and the old game is still in the
  // store.
  expect([reset.mock.calls, isCustomGame(store.getState())]).toEqual([[], true])
  // The dialog in front asks for the password and carries the function that takes it; the entered
  // one leads into the lobby.
  const question = frontDialog(store.getState()) as unknown as {passwordEntered: (password: string) => unknown}
  question.passwordEntered('entered')
  expect(reset).toHaveBeenCalledWith(SCREEN_LOBBY, expect.objectContaining({password: 'entered'}))

  // This device knows none: the server may not want it from those who have just played together, and may not answer.
  rememberPassword('')
  check.mockResolvedValue({valid: true} as never)
  await store.dispatch(joinNextCustomGame(known))
  // Counted since the last clearing: one entry with 'entered' and one now. An empty password is
  // sent for checking too, and is enough if the server accepts it.
  expect([reset.mock.calls.length, check.mock.lastCall![0].password]).toEqual([2, ''])
  // Without an answer from the server nobody is taken to the lobby, so the count stays at 2.
  check.mockRejectedValue(new ConnectionError('Failed to fetch'))
  await store.dispatch(joinNextCustomGame(known))
  expect(reset).toHaveBeenCalledTimes(2)

  // Without a password there is none that could be right.
  presence.mockResolvedValue({hasPassword: false} as never)
  // The check still rejects as set above, so getting in shows that a game without a password does
  // not depend on it.
  await store.dispatch(joinNextCustomGame(known))
  expect(reset).toHaveBeenLastCalledWith(SCREEN_LOBBY, {
    gameIdAndServerUrl: {gameId: 'g1', serverUrl: gamesUrlAsia},
    gameMode: 'custom',
  })
})

test('clearing takes effect before anything is waited for', () => {
  store.dispatch(gameInfoSet({gameId: 'g1', serverUrl: gamesUrl, gameMode: 'custom'}))
  // Deliberately not awaited: the next line sees only what was done before the first wait. If
  // clearing came later, the old custom game would still be in the store.
  void store.dispatch(clearGameAndGoToScreen(SCREEN_GAME, {gameMode: 'en'}))
  expect(isCustomGame(store.getState())).toBe(false)
})
