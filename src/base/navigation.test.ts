import {beforeEach, expect, test, vi} from 'vitest'
import {NavigationService} from '~/base/navigation'
import {current, type RootRoutes} from '~/base/routes'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_CLAN_CHAT,
  SCREEN_GAME,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_PLAY,
  SCREEN_SHOP,
  SCREEN_SPLASH,
} from '~/base/screenIds'

const {push, back, reset, resetRoutes, resetNavigationActions, canGoBack} = NavigationService
const start: RootRoutes = {
  index: 0,
  history: [{type: 'route', key: 'i'}],
  routes: [
    {key: 'i', name: 'STACK_INIT', state: {routes: [{name: SCREEN_SPLASH}]}},
    {key: 'm', name: 'STACK_MAIN'},
    {key: 'g', name: 'STACK_GAME'},
  ],
}
let state: RootRoutes
const shown = () =>
  state.routes.map(({state}) => state?.routes.map(({name}) => name.replace('SCREEN_', '')).join(' ') ?? '')

beforeEach(() => {
  state = start
  NavigationService.setTopLevelNavigator({
    getRootState: () => state,
    resetRoot: next => {
      state = next
    },
  })
})

test('pushing and going back within a stack and between stacks; a stack left by going back is forgotten', async () => {
  await resetRoutes([SCREEN_HOME, SCREEN_CLAN_CHAT])
  expect([shown(), canGoBack()]).toEqual([['', 'HOME CLAN_CHAT', ''], true])
  back()
  expect([shown(), canGoBack()]).toEqual([['', 'HOME', ''], false])
  await push(SCREEN_PLAY)
  await push(SCREEN_GAME, {gameMode: 'quick'})
  expect([shown(), current(state)?.params, NavigationService.isGameInForeground()]).toEqual([
    ['', 'HOME PLAY', 'GAME'],
    {gameMode: 'quick'},
    true,
  ])
  await push(SCREEN_ALERT_MODAL_DISPATCHER, {title: 'x'})
  expect(shown()).toEqual(['', 'HOME PLAY', 'GAME ALERT_MODAL_DISPATCHER'])
  back()
  back()
  expect([shown(), NavigationService.isScreenInForeground(SCREEN_PLAY)]).toEqual([['', 'HOME PLAY', ''], true])
  await push(SCREEN_SHOP)
  expect(shown()[1]).toBe('HOME PLAY SHOP')
})

test('a reset to several screens groups them by stack, the last in front', async () => {
  await resetNavigationActions([SCREEN_HOME, {name: SCREEN_PLAY}, {name: SCREEN_LOBBY, params: {coldStart: true}}])
  expect([shown(), current(state)?.params]).toEqual([['', 'HOME PLAY', 'LOBBY'], {coldStart: true}])
  back()
  expect(current(state)?.name).toBe(SCREEN_PLAY)
})

test('whoever navigates before there is a navigator waits for it', async () => {
  NavigationService.setTopLevelNavigator(undefined)
  expect([NavigationService.getCurrentScreenId(), canGoBack()]).toEqual([undefined, false])
  const done = reset(SCREEN_HOME)
  NavigationService.setTopLevelNavigator({
    getRootState: () => state,
    resetRoot: next => {
      state = next
    },
  })
  await done
  await vi.waitFor(() => expect(current(state)?.name).toBe(SCREEN_HOME))
})

test('moves that nobody awaits keep the order of the calls', async () => {
  await Promise.all([reset(SCREEN_HOME), push(SCREEN_PLAY)])
  expect(shown()[1]).toBe('HOME PLAY')
})
