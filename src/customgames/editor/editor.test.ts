/*
 * Runs the editor's operations on a hub from `visitHub` and checks the settings, the storage and
 * the messages that result. Before each test a new hub gets an account with means, claims custom
 * games and opens the editor for a new game. A test that calls `visitHub` again plays a restart
 * and has to repeat whichever of these steps it needs. What the lobby says is fed in through
 * `receive`, and spies on `connection` catch what would be sent to it.
 */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {config} from '~/base/config'
import {ConnectionError} from '~/base/errors'
import {frontDialog} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {customGameApi} from '~/customgames/api'
import * as operations from '~/customgames/editor/operations'
import {specialModes} from '~/customgames/editor/options'
import * as editor from '~/customgames/editor/state'
import {getCurrentCustomGames} from '~/customgames/openGames'
import {claimCustomGameRole, claimCustomGamesWithGold} from '~/customgames/operations'
import {customGameRolesSet, openCustomGames, openGamesSet} from '~/customgames/state'
import {storedGameHistory, storedGameSettings} from '~/customgames/storage'
import {receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {decisionsInDoubt, hearSnapshot} from '~/game/operations/decide'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {Roles} from '~/roles/records/roles'
import {READY_PLAYER} from '../../../server/auth/accounts'
import {belongings} from '../../../server/core/belongings'
import {settled, visitHub, type Hub} from '../../../tests/visitHub'

const reset = vi.spyOn(NavigationService, 'reset')
let hub: Hub
/**
 * Reads through the variable `hub` at each call, so after a restart it shows the settings of the
 * new hub. Records held from earlier stay as they were.
 */
const edited = () => hub.read(editor.lobbyEditorGameSettings)
/**
 * Gives undefined as long as there is no result, so waiting for an empty array tells a passed
 * check from one that has not answered.
 */
const reasons = () => hub.read(editor.xpValidationErrors)?.map(({text}) => text)

beforeEach(async () => {
  // `mockReset` forgets the calls of the test before, and the stubbed result has to be set again
  // after it.
  reset.mockReset().mockResolvedValue(undefined)
  hub = await visitHub()
  // The means have to be there before the claim that spends them, and the claim comes before the
  // editor is opened.
  Object.assign(belongings(hub.world, READY_PLAYER.id), {silverCount: 5000, roseCount: 50})
  await hub.dispatch(claimCustomGamesWithGold())
  await hub.dispatch(operations.openEditor(false))
})

test('the first setup is whole and gives experience; a broken one says why and cannot be created', async () => {
  await vi.waitFor(() => expect(reasons()).toEqual([]))
  expect(hub.dispatch(operations.putRole(Roles.SEER))).toBe(false)

  hub.dispatch(operations.setRoles([Roles.JAILER, Roles.SEER]))
  // Both are refused: a second Jailer, and a Warden beside the Jailer. The next line succeeds
  // because the Warden takes seat 0, which is the Jailer's own.
  expect([Roles.JAILER, Roles.WARDEN].map(role => hub.dispatch(operations.putRole(role)))).toEqual([false, false])
  expect(hub.dispatch(operations.putRole(Roles.WARDEN, 0))).toBe(true)
  await vi.waitFor(() => expect(reasons()).toContain('It needs a werewolf.'))
  // The operation itself has to hold back a broken setup, since no disabled button stands before
  // it here. That navigation was not reset shows that no game was opened.
  await hub.dispatch(operations.createGame())
  expect(reset).not.toHaveBeenCalled()
})

test('a hosted game comes back after a restart, without its password and without what the account does not own', async () => {
  expect(await hub.dispatch(claimCustomGameRole('gunner', {price: 400, currency: 'gold'}))).toBe(true)
  hub.dispatch(operations.putRole(Roles.GUNNER, 3))
  hub.dispatch(operations.edit(settings => settings.copy({name: 'Friday', isRowWars: true}).withPassword('OWL')))
  await hub.dispatch(operations.createGame())
  // Hosted a second time without a change, so that the history can be checked for holding the same
  // setup once.
  await hub.dispatch(operations.createGame())
  expect(JSON.stringify(await storedGameHistory.get())).not.toContain('OWL')

  // The new hub finds what was stored, but its world is new and the account owns neither the
  // Gunner nor premium there. Of 16 roles 15 are left, row wars are off again, and the name stays.
  hub = await visitHub()
  belongings(hub.world, READY_PLAYER.id).silverCount = 5000
  await hub.dispatch(claimCustomGamesWithGold())
  await hub.dispatch(operations.openEditor(false))
  expect(hub.read(editor.customGameHistory)).toHaveLength(1)
  expect(edited()).toMatchObject({name: 'Friday', hasPassword: false, isRowWars: false})
  expect(edited().roles).toHaveLength(15)
})

test('a game that was hosted on a server that has moved is hosted on the main one', async () => {
  // Written straight into the storage with an address that is not among the configured servers.
  // The new hub is needed because the old one already has its settings in memory.
  await storedGameSettings.set(edited().copy({gameServerBaseUrl: 'https://moved.example/games'}).toObject())
  hub = await visitHub()
  await hub.dispatch(operations.openEditor(false))
  expect(edited().gameServerBaseUrl).toBe(config.api.gamesUrl)
})

test('the default settings are still that when they come back from the lobby', async () => {
  expect(hub.read(operations.isDefaultSettings)).toBe(true)
  // Sends the settings on a round trip: to plain data, to JSON, and through `receive` back into a
  // record. The comparison with the defaults has to survive that, including the `gameMode` that is
  // set on the way.
  receive(hub, 'game-settings', JSON.stringify({gameSettings: {...edited().toObject(), gameMode: 'custom'}}))
  // `true` opens the editor on the settings of the lobby, where `beforeEach` passes `false` for a
  // new game.
  await hub.dispatch(operations.openEditor(true))
  expect(hub.read(operations.isDefaultSettings)).toBe(true)
})

test('a password that the host’s device does not know is asked for before the settings are sent', async () => {
  const sent = vi.fn((..._: unknown[]) => true)
  vi.spyOn(connection, 'isConnected').mockReturnValue(true)
  vi.spyOn(connection, 'emit').mockImplementation(sent)
  vi.spyOn(NavigationService, 'back').mockReturnValue()
  // The lobby tells that there is a password but not which one, as it would after the host changed
  // devices.
  const gameSettings = {...edited().toObject(), gameMode: 'custom', hasPassword: true}
  receive(hub, 'game-settings', JSON.stringify({gameSettings}))
  await hub.dispatch(operations.openEditor(true))
  hub.dispatch(operations.edit(settings => settings.copy({name: 'Friday'})))
  hub.dispatch(operations.updateGameSettings())
  expect(sent).not.toHaveBeenCalled()
  // Calls the callback of the open dialog directly, in place of typing into it. The cast is needed
  // because the general type of a dialog does not know this property.
  const {passwordEntered} = frontDialog(hub.read(state => state)) as unknown as {passwordEntered(text: string): unknown}
  passwordEntered('OWL')
  // The second argument of the first `emit` is the JSON that was sent. It has to carry both the
  // edit from before the dialog and the password entered in it.
  expect(JSON.parse(sent.mock.calls[0]![1] as string).gameSettings).toMatchObject({name: 'Friday', password: 'OWL'})
})

test('settings that were just sent are those to edit further, until the lobby tells its own or refuses them', async () => {
  vi.spyOn(connection, 'isConnected').mockReturnValue(true)
  vi.spyOn(connection, 'emit').mockReturnValue(true)
  // Plays a word from the lobby: the settings as they are now in the editor, under another name.
  const tell = (name: string) =>
    receive(hub, 'game-settings', JSON.stringify({gameSettings: {...edited().toObject(), name}}))
  const reopened = async () => {
    await hub.dispatch(operations.openEditor(true))
    return edited().name
  }
  tell('Thursday')
  await reopened()
  hub.dispatch(operations.setValues({name: 'Friday'}))
  hub.dispatch(operations.updateGameSettings())
  // The last word of the lobby is still Thursday, yet the name just sent wins. Once the lobby
  // speaks again, as it does next with Saturday, its own settings count.
  expect(await reopened()).toBe('Friday')
  tell('Saturday')
  expect(await reopened()).toBe('Saturday')

  hub.dispatch(operations.setValues({name: 'Sunday'}))
  hub.dispatch(operations.updateGameSettings())
  // Taken before the clock is replaced. The lobby stays silent about Sunday, and after a minute
  // without an answer that counts as refused, so Saturday is back. `onTestFinished` restores the
  // clock even if the expectation fails.
  const aMinuteLater = Date.now() + 60_000
  const clock = vi.spyOn(Date, 'now').mockReturnValue(aMinuteLater)
  onTestFinished(() => void clock.mockRestore())
  expect(await reopened()).toBe('Saturday')
})

test('settings that were lost with the connection are sent again, and only then', async () => {
  vi.spyOn(connection, 'isConnected').mockReturnValue(true)
  const emit = vi.spyOn(connection, 'emit').mockReturnValue(true)
  const {gameMode: _, ...rules} = edited().toObject()
  const lobbyOf = (name: string) => JSON.stringify({'game-settings': {gameSettings: {...rules, name}}})
  // Plays a return after a lost connection and gives the commands sent in response. The earlier
  // calls are cleared first, or the original sending would be counted. What was sent must be put
  // in doubt before the snapshot is heard, since the snapshot is what settles the doubt.
  const comeBackTo = (name: string) => {
    emit.mockClear()
    decisionsInDoubt()
    hub.dispatch(hearSnapshot(() => receive(hub, 'game-snapshot', lobbyOf(name))))
    return emit.mock.calls.map(([command]) => command)
  }
  receive(hub, 'game-snapshot', lobbyOf('Thursday'))
  await hub.dispatch(operations.openEditor(true))
  hub.dispatch(operations.setValues({name: 'Friday'}))
  hub.dispatch(operations.updateGameSettings())
  // A lobby that still says Thursday never got the change, so it is sent again. One that says
  // Friday has it, and nothing may go out.
  expect(comeBackTo('Thursday')).toEqual(['custom-game-settings'])
  expect(comeBackTo('Friday')).toEqual([])
})

test("a host's own random role comes back from the lobby into the editor", async () => {
  const [icon] = hub.read(editor.customRandomRoleIcons)
  const lucky = new CustomRandomRole({
    id: 'lucky',
    name: 'Lucky',
    icon: icon!,
    roles: [Roles.SEER, Roles.DOCTOR],
    team: 'VILLAGER',
  })
  // The role replaces the one on seat 0, so the number stays 16. Had it been dropped on the way
  // back, there would be 15 roles and another name in front.
  const gameSettings = edited().withRoleReplaced(lucky, 0).toObject()
  receive(hub, 'game-settings', JSON.stringify({gameSettings}))
  await hub.dispatch(operations.openEditor(true))
  expect([edited().roles[0]!.name, edited().roles.length]).toEqual(['Lucky', 16])
})

test('what an editor that was left has asked for does not undo what is edited in the next one', async () => {
  receive(hub, 'game-settings', JSON.stringify({gameSettings: edited().toObject()}))
  const roles = await customGameApi.getAllCustomGameRoles()
  let answer = (_: typeof roles) => {}
  const slow = new Promise<typeof roles>(resolve => (answer = resolve))
  // Emptied so that opening the editor has to ask for the roles again. `mockReturnValueOnce` then
  // keeps the first opening waiting, while the second gets a normal answer.
  hub.dispatch(customGameRolesSet({}))
  vi.spyOn(customGameApi, 'getAllCustomGameRoles').mockReturnValueOnce(slow)
  const left = hub.dispatch(operations.openEditor(true))
  await hub.dispatch(operations.openEditor(true))
  hub.dispatch(operations.setValues({name: 'Friday'}))
  answer(roles)
  // Waits until the first opening has run to its end, since its late answer is what could
  // overwrite the name and the mark for unsaved changes.
  await left
  expect([edited().name, hub.read(editor.lobbyEditorGameSettingsHasChanges)]).toEqual(['Friday', true])
})

test('a check of an earlier setup that fails late leaves the newer check under way', async () => {
  // Lets the check of the first setup finish, so that the spy below catches the two later ones and
  // nothing else.
  await vi.waitFor(() => expect(reasons()).toEqual([]))
  const checks: {resolve: (errors: never[]) => void; reject: (error: Error) => void}[] = []
  // Keeps both ends of each promise in the order of the calls, which lets the test fail the first
  // check while the second is open.
  vi.spyOn(customGameApi, 'validateCustomGameRoleSetupXp').mockImplementation(
    () => new Promise((resolve, reject) => void checks.push({resolve, reject})),
  )
  hub.dispatch(operations.setRoles([Roles.SEER]))
  hub.dispatch(operations.setRoles([Roles.DOCTOR]))
  checks[0]!.reject(new ConnectionError('Lost'))
  // Gives the rejection time to be handled. Without this wait, the next line would pass before the
  // late failure could do any harm.
  await settled()
  expect(hub.read(editor.xpValidationErrorsLoading)).toBe(true)
  checks[1]!.resolve([])
  await vi.waitFor(() => expect(hub.read(editor.xpValidationErrorsLoading)).toBe(false))
})

test('special modes need premium', () => {
  const before = edited()
  for (const mode of specialModes) hub.dispatch(operations.toggleMode(mode))
  // `toBe` asks for the very same record: the refused toggles may not even leave an equal copy
  // behind. The claim in `beforeEach` gives access to custom games, not premium.
  expect(edited()).toBe(before)
})

test('a game server that is down keeps its games in the list', async () => {
  const servers = () => new Set(hub.read(openCustomGames)!.map(game => game.gameIdAndServerUrl!.serverUrl))
  expect(await hub.dispatch(getCurrentCustomGames())).toBe('all')
  // Makes the Asian server fail for the second loading. The result is then `some`, and its games
  // from the first loading have to stay beside the fresh ones of the main server.
  hub.world.planned.push({path: '/games-asia/api/public/game/custom', status: 500, times: 3})
  expect(await hub.dispatch(getCurrentCustomGames())).toBe('some')
  expect(servers()).toEqual(new Set([config.api.gamesUrl, config.api.gamesUrlAsia]))
})

test('a game server that is slow holds up no other, and its games come later', async () => {
  const count = () => hub.read(openCustomGames)!.length
  await hub.dispatch(getCurrentCustomGames())
  const all = count()
  // Empties the list, so that games still missing can be told from games kept since the first
  // loading.
  hub.dispatch(openGamesSet({}))
  // Holds on to the present `fetch` before the stub takes its place; calling `fetch` inside the
  // stub would call the stub again.
  const ask = fetch
  let goOn: () => void
  const pause = new Promise<void>(resolve => (goOn = resolve))
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (url.startsWith(config.api.gamesUrlAsia)) await pause
    return ask(url, init)
  })
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const loading = hub.dispatch(getCurrentCustomGames())
  // By 3500 ms the loading has to give up waiting and resolve with `some`, although the request to
  // the Asian server is still held by `pause`.
  await vi.advanceTimersByTimeAsync(3500)
  expect([await loading, count() < all]).toEqual(['some', true])
  // The answer arrives after the loading has already resolved, and its games still have to be
  // added to the list. The `!` is needed because the compiler cannot see that the promise sets
  // `goOn` at once.
  goOn!()
  await vi.waitFor(() => expect(count()).toBe(all))
})
