/*
 * Drives NavigationService against the screens that openScreens puts up and reads the stack of
 * routes, the front one last. The navigator and the queue of moves belong to the module, so each
 * test starts by opening its own screens or by taking the navigator away. Pushes and resets are
 * queued and awaited; back and backTo act at once.
 */
import {expect, test, vi} from 'vitest'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_PLAY,
  SCREEN_SHOP,
  SCREEN_SPLASH,
} from '~/base/screenIds'
import {openScreens} from '../../tests/screens'

const {push, back, backTo, isScreenOpen, reset, resetNavigationActions, canGoBack} = NavigationService

test('going back leads to the screen shown before, whatever group it belongs to, and leaves nothing behind', async () => {
  const {names} = openScreens(SCREEN_HOME)
  await push(SCREEN_PLAY)
  await push(SCREEN_CUSTOM_GAMES_GAME_SETTINGS, {})
  await push(SCREEN_SHOP)
  const way = [names().at(-1)]
  while (canGoBack()) {
    back()
    way.push(names().at(-1))
  }
  expect(way).toEqual([SCREEN_SHOP, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_PLAY, SCREEN_HOME])
  expect(names()).toEqual([SCREEN_HOME])
})

test('whoever is called back to a screen finds it in front, and what lay over it closed', async () => {
  const {names, routes} = openScreens(SCREEN_HOME)
  await push(SCREEN_PLAY)
  await push(SCREEN_SHOP)
  const [, play] = routes()
  // Evaluated from left to right: the lobby is not open, so nothing moves; of home and play the
  // newer one wins, which closes the shop; play is then in front already and still counts as
  // reached.
  expect([backTo(SCREEN_LOBBY), backTo(SCREEN_HOME, SCREEN_PLAY), backTo(SCREEN_PLAY)]).toEqual([false, true, true])
  expect(names()).toEqual([SCREEN_HOME, SCREEN_PLAY])
  expect([isScreenOpen(SCREEN_HOME), isScreenOpen(SCREEN_SHOP), isScreenOpen(play!.key)]).toEqual([true, false, true])
})

test('a second tap opens no second screen, and late work knows whether the player is still there', async () => {
  const {names} = openScreens(SCREEN_HOME)
  const isStillHere = NavigationService.rememberPlace()
  // The second push runs after the first has put the shop in front, and does nothing. Other params
  // make it another screen, hence two shops below.
  await Promise.all([push(SCREEN_SHOP), push(SCREEN_SHOP)])
  await push(SCREEN_SHOP, {section: 'gems'})
  expect([names(), isStillHere()]).toEqual([[SCREEN_HOME, SCREEN_SHOP, SCREEN_SHOP], false])
  back()
  back()
  expect(isStillHere()).toBe(true)
  await push(SCREEN_ALERT_MODAL_DISPATCHER, {})
  // Taken while the alert is in front, yet it remembers the key of home beneath, so closing the
  // alert changes nothing.
  const isStillBelowAlert = NavigationService.rememberPlace()
  expect(isStillHere()).toBe(true)
  back()
  expect(isStillBelowAlert()).toBe(true)
  // The new home has another route key, so the same screen id is no longer the same place.
  await reset(SCREEN_HOME)
  await vi.waitFor(() => expect(isStillHere()).toBe(false))
})

test('a reset replaces all screens, the last in front', async () => {
  const {routes} = openScreens(SCREEN_SPLASH)
  await resetNavigationActions([SCREEN_HOME, {name: SCREEN_PLAY}, {name: SCREEN_LOBBY, params: {coldStart: true}}])
  expect(routes()).toMatchObject([
    {name: SCREEN_HOME},
    {name: SCREEN_PLAY},
    {name: SCREEN_LOBBY, params: {coldStart: true}},
  ])
})

test('whoever navigates before there is a navigator waits for it', async () => {
  NavigationService.setTopLevelNavigator(undefined)
  expect([NavigationService.getCurrentScreenId(), canGoBack()]).toEqual([undefined, false])
  // Awaiting it here would hang: the move polls until a navigator has a state, which the next line
  // provides.
  const done = reset(SCREEN_HOME)
  const {names} = openScreens(SCREEN_SPLASH)
  await done
  await vi.waitFor(() => expect(names()).toEqual([SCREEN_HOME]))
})

test('moves that nobody awaits keep the order of the calls', async () => {
  const {names} = openScreens(SCREEN_SPLASH)
  // The reset pauses inside its move. Without the queue the push would overtake it and the reset
  // would then remove the play screen.
  await Promise.all([reset(SCREEN_HOME), push(SCREEN_PLAY)])
  expect(names()).toEqual([SCREEN_HOME, SCREEN_PLAY])
})
