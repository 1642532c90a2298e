/*
 * Checks when leaving a screen closes the connection of its game. A helper opens home, lobby and
 * shop, and mounts the hook alone with the lobby's route key, so that a test can change the routes
 * and unmount the hook separately. Both matter, because the hook decides at unmount by asking
 * whether its route is still open.
 */
import {renderHook} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_GAME, SCREEN_HOME, SCREEN_LOBBY, SCREEN_SHOP} from '~/base/screenIds'
import {connection} from '~/game/connection/socket'
import {useEndOfGame} from '~/game/screen/useEndOfGame'
import {openScreens} from '../../../tests/screens'

/** A lobby whose connection stands, with the shop over it. */
function openLobby() {
  vi.spyOn(connection, 'isOpen').mockReturnValue(true)
  const close = vi.spyOn(connection, 'close').mockReturnValue()
  close.mockClear()
  // Index 1 is the lobby, which lies beneath the shop and is not the front screen.
  const {key} = openScreens(SCREEN_HOME, SCREEN_LOBBY, SCREEN_SHOP).routes()[1]!
  const store = createStore()
  const screen = renderHook(() => useEndOfGame(key), {
    wrapper: ({children}) => <Provider store={store}>{children}</Provider>,
  })
  return {...screen, close}
}

test('a game ends with its screen, whichever way that is left', async () => {
  const {unmount, close} = openLobby()
  await NavigationService.reset(SCREEN_HOME)
  // The route is gone but the hook is still mounted, so nothing has ended yet.
  expect(close).not.toHaveBeenCalled()
  unmount()
  expect(close).toHaveBeenCalledOnce()
})

test('it goes on when the next screen takes it over, and when its own is mounted anew after a crash', async () => {
  // Unmounted while its route stays open, which is how a crash looks to the hook.
  const crashed = openLobby()
  crashed.unmount()
  const {result, unmount, close} = openLobby()
  // The hook's result is the function that marks the game as passed on. It has to be called before
  // the unmount.
  result.current()
  await NavigationService.reset(SCREEN_GAME)
  unmount()
  expect(close).not.toHaveBeenCalled()
  expect(crashed.close).not.toHaveBeenCalled()
})
