/*
 * Checks loading the game modes, choosing a server, looking for hero seats and finding the last
 * game, against planned server answers. Each test gets a new hub, plans what the servers will say,
 * dispatches operations and then reads the store or the list of requests. Several tests depend on
 * which answer comes first, and steer that with delays, fake timers or promises they resolve
 * themselves.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {frontDialog} from '~/base/modals'
import {RunningGame} from '~/core/records/answers'
import {playApi} from '~/play/api'
import {
  completeLastGame,
  getActiveGameModes,
  getGameServerBaseUrlFromGameMode,
  getRankedRoleRotations,
  loadLastGame,
} from '~/play/operations/gameModes'
import {pollHeroGames, setInitialHeroSelectedGameModes} from '~/play/operations/heroGames'
import {
  activeGameModes,
  currentQuickGameRoles,
  KEY_HERO_MODES_TO_QUERY,
  KEY_HERO_SELECTED_MODES,
  KEY_LAST_GAME,
  KEY_LAST_GAME_DEAD,
  KEY_LAST_GAME_ROLE,
  KEY_RANKED_ROLE_ROTATIONS,
  KEY_RESERVED_HERO_GAME,
  setHeroGameModesToQuery,
  setHeroSelectedGameModes,
} from '~/play/state/modes'
import {gameLanguagesSet} from '~/settings/state'
import {settled, visitHub, type Hub} from '../../../tests/visitHub'

const {gamesUrl, gamesUrlAsia} = config.api
/**
 * The player who left is the one whose seat is taken over; the same id comes back as suiciderId
 * when the seat is returned.
 */
const SEAT = {gameId: 'g', playerId: 'left', gameMode: 'vi'}
let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
// Fake timers and spies would otherwise leak into the next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})
/**
 * Plans one answer for one request; a second request to the same path needs a plan of its own.
 */
const plan = (server: string, path: string, answer: object) =>
  hub.world.planned.push({path: `/${server}/api/public/${path}`, times: 1, ...answer})
/**
 * Builds a new object per call, so two answers are equal in content without being the same object.
 * The leagues are out of order on purpose, to show that they get sorted.
 */
const modes = (more: object = {}) => ({
  asianServersActive: true,
  activeGameModes: {
    quick: {
      id: 'quick',
      heroEnabled: true,
      roleRotation: [{roleRotation: {roles: [[{role: 'seer'}], [{role: 'doctor'}]]}}],
    },
    advanced: {id: 'advanced', heroEnabled: true},
    sandbox: {id: 'sandbox', heroEnabled: true},
    'ranked-league-3': {id: 'ranked-league-3'},
    'ranked-league-1': {id: 'ranked-league-1'},
    'ranked-league-2': {id: 'ranked-league-2'},
    ...more,
  },
})

test('game modes come with their texts; the same answer again changes nothing, a refused one neither', async () => {
  const {dispatch, read, next} = hub
  next('/roleRotation/funGameMode/quick', {body: {gameModeName: 'Quick!'}})
  plan('games', 'activeGameModes/v2', {body: modes()})
  await dispatch(getActiveGameModes())
  const quick = read(activeGameModes).quick!
  const roles = read(currentQuickGameRoles)
  expect([quick.gameModeName, roles.map(({id}) => id)]).toEqual(['Quick!', ['seer', 'doctor']])
  // The same texts and modes once more, to see that an equal answer leaves the store's values as
  // they were.
  next('/roleRotation/funGameMode/quick', {body: {gameModeName: 'Quick!'}})
  plan('games', 'activeGameModes/v2', {body: modes()})
  await dispatch(getActiveGameModes())
  expect([read(activeGameModes).quick, read(currentQuickGameRoles)]).toEqual([quick, roles])
  // toBe asks for the very same array, which toEqual above does not: readers that compare by
  // identity see no change.
  expect(read(currentQuickGameRoles)).toBe(roles)

  await dispatch(getRankedRoleRotations())
  expect(read(KEY_RANKED_ROLE_ROTATIONS)!.map(({gameMode, name}) => [gameMode, name])).toEqual([
    ['ranked-league-1', undefined],
    ['ranked-league-2', 'Standard league'],
    ['ranked-league-3', 'Advanced league'],
  ])
})

test('texts that take long are added when they come', async () => {
  const {dispatch, read, next} = hub
  // 3500 ms is longer than the 3000 ms that getActiveGameModes waits for texts.
  next('/roleRotation/funGameMode/quick', {body: {gameModeName: 'Quick!'}, delayMs: 3500})
  plan('games', 'activeGameModes/v2', {body: modes()})
  await dispatch(getActiveGameModes())
  const {quick} = read(activeGameModes)
  // The modes are usable already, while the name is still missing.
  expect([quick!.heroEnabled, quick!.gameModeName]).toEqual([true, undefined])
  await vi.waitFor(() => expect(read(activeGameModes).quick!.gameModeName).toBe('Quick!'), 3000)
})

test('some languages play on the Asian servers, while these are open', async () => {
  const {dispatch} = hub
  // A function, because the same four modes are resolved before and after the servers open.
  const servers = () =>
    ['vi', 'advanced-th', 'ms-ranked', 'en'].map(mode => dispatch(getGameServerBaseUrlFromGameMode(mode)))
  // Until the modes are loaded, nothing says that Asia is open, so even 'vi' goes to the main
  // server.
  expect(servers()).toEqual([gamesUrl, gamesUrl, gamesUrl, gamesUrl])
  plan('games', 'activeGameModes/v2', {body: modes()})
  await dispatch(getActiveGameModes())
  // The language is found wherever it stands in the mode: 'advanced-th' and 'ms-ranked' count as
  // Thai and Malay.
  expect(servers()).toEqual([gamesUrlAsia, gamesUrlAsia, gamesUrlAsia, gamesUrl])

  dispatch(gameLanguagesSet({gameLanguage: 'de', advancedLanguage: 'vi'}))
  // With nothing stored, the selection comes from the language settings; a stored list, as below,
  // is taken instead of them.
  dispatch(setInitialHeroSelectedGameModes([]))
  expect(hub.read(KEY_HERO_SELECTED_MODES)).toEqual(['de', 'advanced-vi'])
  dispatch(setInitialHeroSelectedGameModes(['en']))
  expect(hub.read(KEY_HERO_SELECTED_MODES)).toEqual(['en'])
})

// The columns are the modes searched, Asia's answer, the main server's answer, the servers asked
// in order, and the result. A seat in Asia ends the search there, while an empty answer or a
// failure moves on to the main server. Without modes no server is asked and the result is
// undefined, not false.
test.each([
  [['vi', 'en'], SEAT, undefined, ['games-asia'], true],
  [['vi', 'en'], {}, SEAT, ['games-asia', 'games'], true],
  [['vi'], {}, undefined, ['games-asia'], false],
  [['vi', 'en'], 'down', SEAT, ['games-asia', 'games'], true],
  [['en'], undefined, {}, ['games'], false],
  [[], undefined, undefined, [], undefined],
])('a free seat for %j: Asia has %j, the other server %j', async (gameModes, asian, main, servers, found) => {
  const {dispatch, read, asked} = hub
  plan('games', 'activeGameModes/v2', {body: modes()})
  await dispatch(getActiveGameModes())
  // Drops the requests made for loading the modes, so that only those of the search are compared.
  asked.length = 0
  plan('games-asia', 'reserveHeroGame', asian === 'down' ? {status: 500} : {body: asian})
  plan('games', 'reserveHeroGame', {body: main})
  expect(await dispatch(pollHeroGames(gameModes))).toBe(found)
  // A path such as '/games-asia/api' splits into '', 'games-asia' and 'api', so index 1 is the
  // server.
  expect(asked.map(({path}) => path.split('/')[1])).toEqual(servers)
  expect([read(KEY_RESERVED_HERO_GAME)?.playerId, read(frontDialog)?.modalId]).toEqual(
    found ? ['left', 'MODAL_HERO_GAME'] : [undefined, undefined],
  )
})

test('a server that hangs does not keep the search from the other one; the seat that it finds later is given back', async () => {
  const {dispatch, read, asked} = hub
  plan('games', 'activeGameModes/v2', {body: modes()})
  await dispatch(getActiveGameModes())
  plan('games-asia', 'reserveHeroGame', {body: {...SEAT, gameId: 'late'}, delayMs: 200})
  plan('games', 'reserveHeroGame', {body: SEAT})
  // Only setTimeout is faked, so the search's patience with the hanging server can be skipped
  // over.
  vi.useFakeTimers({toFake: ['setTimeout']})
  const search = dispatch(pollHeroGames(['vi', 'en']))
  await vi.advanceTimersByTimeAsync(6000)
  expect(await search).toBe(true)
  const givenBack = () => asked.filter(({path}) => path.endsWith('/cancelHeroGameReservation'))
  // The main server's seat is held, and the late one has not turned up yet, so nothing has been
  // returned.
  expect([read(KEY_RESERVED_HERO_GAME)?.gameId, givenBack()]).toEqual(['g', []])
  // What goes back is the late seat 'late', not the reserved seat 'g'.
  await vi.waitFor(() => expect(givenBack()[0]).toMatchObject({body: {gameId: 'late', suiciderId: 'left'}}))
})

test('a seat that is found for a search that was stopped is given back, also when another search runs by then', async () => {
  const {dispatch, read, asked} = hub
  // The delay lets the search be stopped and a new one begun before the seat arrives.
  plan('games', 'reserveHeroGame', {body: SEAT, delayMs: 20})
  dispatch(setHeroSelectedGameModes(['en']))
  dispatch(setHeroGameModesToQuery(['quick']))
  const search = dispatch(pollHeroGames(['en']))
  dispatch(setHeroGameModesToQuery([]))
  dispatch(setHeroSelectedGameModes(['de']))
  // The categories read ['quick'] again, as in the first search, so they alone cannot tell the two
  // apart; only the languages differ.
  dispatch(setHeroGameModesToQuery(['quick']))
  expect(await search).toBe(false)
  // The old seat is not kept, and the new search goes on undisturbed.
  expect([read(KEY_RESERVED_HERO_GAME), read(KEY_HERO_MODES_TO_QUERY)]).toEqual([undefined, ['quick']])
  expect(asked.at(-1)).toMatchObject({body: {gameId: 'g', suiciderId: 'left'}})
})

test('the running game of the server that answers last is the one to come back to', async () => {
  const {dispatch, read} = hub
  // The delay makes 'b' arrive after 'a', so it replaces the game that was found first.
  plan('games', 'game/mine', {delayMs: 20, body: {gameId: 'b', gameMode: 'en', isAlive: true, role: 'seer'}})
  plan('games-asia', 'game/mine', {body: {gameId: 'a', gameMode: 'vi'}})
  expect(await dispatch(loadLastGame())).toBe(true)
  expect([
    read(KEY_LAST_GAME)!.gameIdAndServerUrl.gameId,
    read(KEY_LAST_GAME_DEAD),
    read(KEY_LAST_GAME_ROLE)?.id,
  ]).toEqual(['b', false, 'seer'])
  // When both servers fail, the result is false and no error reaches the caller.
  plan('games', 'game/mine', {status: 500})
  plan('games-asia', 'game/mine', {status: 500})
  expect(await dispatch(loadLastGame())).toBe(false)
  await settled()

  // Nobody waits for a slow server, but its answer still counts.
  vi.useFakeTimers({toFake: ['setTimeout', 'Date']})
  // A placeholder until the promise below hands over its resolve, which happens immediately as the
  // promise is created.
  let answer = (_: RunningGame) => {}
  const late = new Promise<RunningGame>(resolve => (answer = resolve))
  const isInGame = vi
    .spyOn(playApi, 'isInGame')
    .mockImplementation(async ({gameServerUrl}) => (gameServerUrl.endsWith('/games') ? late : undefined))
  const onFound = vi.fn()
  const search = dispatch(loadLastGame(onFound))
  // After 4000 ms the search has given up on the main server and reports false, with onFound not
  // yet called.
  await vi.advanceTimersByTimeAsync(4000)
  expect([await search, onFound.mock.calls.length]).toEqual([false, 0])
  answer(new RunningGame({gameId: 'c', isAlive: true}))
  // The late answer no longer changes the result, but it still reaches onFound, exactly once.
  await vi.waitFor(() => expect(onFound).toHaveBeenCalledTimes(1))

  // Whoever asks while a request hangs gets an answer of their own.
  const hanging = new Promise<undefined>(() => {})
  // This promise never settles, so the load started next stays without an answer and its servers
  // stay silent.
  isInGame.mockImplementation(() => hanging)
  void dispatch(loadLastGame())
  await vi.advanceTimersByTimeAsync(1000)
  isInGame.mockImplementation(async () => new RunningGame({gameId: 'd', isAlive: true}))
  // The silent servers are asked anew, so this call gets 'd' instead of waiting on the request
  // that hangs.
  expect(await dispatch(completeLastGame())).toBe(true)
})
