/*
 * Tests the lobby's offer of another game, its choice of mode and language, and the mode a new
 * lobby starts with. The first test mounts the watcher on a bare store with fake timers. The
 * others visit a hub, then load settings and active game modes, since the choice of mode reads
 * both. Where a test changes the mode, the connection's emit is replaced, so the payloads can be
 * compared and no answer arrives.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {frontDialog, hideAllModals} from '~/base/modals'
import {Provider} from '~/base/react'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import {connection} from '~/game/connection/socket'
import {hostPlayerIdSet} from '~/game/state/lobby'
import {gameSettingsSet} from '~/game/state/status'
import {FewPlayersWatcher, PATIENCE_MS} from '~/lobby/components/FewPlayersWatcher'
import {LobbyNavbar} from '~/lobby/components/LobbyNavbar'
import {MODAL_ONLY_FEW_PLAYERS_ONLINE} from '~/lobby/dialogIds'
import {changeGameMode, modeOfNewLobby} from '~/lobby/operations'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {keepLanguage} from '~/play/operations/languages'
import {GameModeCategory} from '~/play/records/gameModes'
import {initSettings} from '~/settings/operations'
import {KEY_SETTINGS} from '~/settings/state'
import {visitHub} from '../../tests/visitHub'

// Fake timers and spies would otherwise leak into the next test, whose hub and waits need the real
// clock.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('a long wait among few players offers the English game, but only once', async () => {
  const store = createStore()
  vi.useFakeTimers()
  const shown = () => frontDialog(store.getState())?.modalId
  // Every call mounts a fresh watcher and unmounts it afterwards, so separate waits do not add up.
  // The store is shared, so a dialog opened in one call is still visible to the next.
  async function waitFor(ms: number) {
    const {unmount} = render(
      <Provider store={store}>
        <FewPlayersWatcher />
      </Provider>,
    )
    // The async variant also lets promises settle between timers, and act applies the resulting
    // renders before the dialog is read.
    await act(() => vi.advanceTimersByTimeAsync(ms))
    unmount()
    return shown()
  }
  // One millisecond short of the limit must show nothing, which pins the exact moment.
  expect(await waitFor(PATIENCE_MS - 1)).toBeUndefined()
  expect(await waitFor(PATIENCE_MS)).toBe(MODAL_ONLY_FEW_PLAYERS_ONLINE)
  // Without hiding it, the dialog from the second wait would still be in front and the last check
  // could not tell a repeat from a leftover.
  store.dispatch(hideAllModals())
  expect(await waitFor(PATIENCE_MS)).toBeUndefined()
})

test("another kind of game keeps the lobby's language; where it lacks that, its first one becomes the default", async () => {
  const hub = await visitHub()
  await hub.dispatch(initSettings())
  await hub.dispatch(getActiveGameModes())
  const emit = vi.spyOn(connection, 'emit').mockReturnValue(true)
  const storedDefault = () => hub.read(KEY_SETTINGS)?.friendsLobbyDefaultGameMode
  const before = storedDefault()
  hub.dispatch(gameSettingsSet({gameSettings: new GameSettings({gameMode: 'de'})}))

  hub.dispatch(changeGameMode('advanced'))
  expect(emit).toHaveBeenLastCalledWith('friends-game-change-game-mode', '{"gameMode":"advanced-de"}')
  // German was found in the new category, so the fallback branch that stores a default is not
  // taken.
  expect(storedDefault()).toBe(before)

  // This mode's language is not among the advanced ones, so the first offered mode is taken and
  // stored.
  hub.dispatch(gameSettingsSet({gameSettings: new GameSettings({gameMode: 'sandbox-2'})}))
  hub.dispatch(changeGameMode('advanced'))
  // changeGameMode does not hand back the promise of the settings change, so the test has to poll
  // for the result.
  await vi.waitFor(() => expect(storedDefault()).toBe('advanced-en'))
})

test('a host who chooses language and kind of game before the server has answered gets both', async () => {
  const hub = await visitHub()
  await hub.dispatch(initSettings())
  await hub.dispatch(getActiveGameModes())
  const emit = vi.spyOn(connection, 'emit').mockReturnValue(true)
  hub.dispatch(gameSettingsSet({gameSettings: new GameSettings({gameMode: 'en'})}))
  // Makes the player the host before the navbar is drawn, as the language button is used in that
  // role.
  hub.dispatch(hostPlayerIdSet({hostPlayerId: hub.read(ownPlayerId)}))
  render(
    <Provider store={hub}>
      <LobbyNavbar onShowPlayers={() => {}} />
    </Provider>,
  )
  const chooseLanguage = async (language: string) => {
    fireEvent.click(screen.getByRole('button', {name: /^Game language/}))
    // The dialog's state is typed without the callback passed to it, hence the cast. Calling
    // choose stands in for a press in the language dialog.
    const {choose} = frontDialog(hub.getState()) as unknown as {choose(language: string): Promise<void>}
    await act(() => choose(language))
  }
  await chooseLanguage('de')
  act(() => hub.dispatch(changeGameMode('advanced')))
  await chooseLanguage('tr')
  // With emit replaced no reply updates the settings, so each choice must build on the one before:
  // de, then the advanced kind in de, then the same kind in tr.
  expect(emit.mock.calls.map(([, payload]) => payload)).toEqual([
    '{"gameMode":"de"}',
    '{"gameMode":"advanced-de"}',
    '{"gameMode":"advanced-tr"}',
  ])
})

// The stored language de has a quick game and is used. For xx there is none, so modeOfNewLobby
// passes it over and ends at en.
test.each([
  ['de', 'de'],
  ['xx', 'en'],
])('with the stored game language %s a new lobby plays in %s', async (stored, played) => {
  const hub = await visitHub()
  await hub.dispatch(initSettings())
  await hub.dispatch(getActiveGameModes())
  await hub.dispatch(keepLanguage(GameModeCategory.QUICK, stored))
  expect(hub.read(modeOfNewLobby(undefined))).toBe(played)
})
