import {createNavigationContainerRef, DefaultTheme, NavigationContainer} from '@react-navigation/native'
import {lazy, Suspense, useRef, type ComponentType} from 'react'
import {createStack} from '~/app/navigator/createStack'
import {createStacks} from '~/app/navigator/stacks'
import {InitGuard} from '~/app/navigator/InitGuard'
import {screens} from '~/app/screens'
import {modalActionCreators} from '~/base/modals'
import {NavigationService, type Navigator} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import type {Dispatch} from '~/base/store'
import {
  SCREEN_ALERT_MODAL_DISPATCHER, SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_GAME, SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS, SCREEN_GDPR, SCREEN_LOBBY,
  SCREEN_PLAYER_SCHEDULED_FOR_DELETION, SCREEN_SPLASH, screensOf, STACK_GAME, STACK_INIT, STACK_MAIN, type StackId,
} from '~/base/screenIds'
import {PlatformServices} from '~/platform/current'

const STANDARD = {title: 'Brindlemoor', headerShown: false, animation: 'fade_from_bottom' as const}
/** In a lobby or game a swipe must not leave, and the connection's timers go on beneath other screens. */
const GAME = {...STANDARD, gestureEnabled: false, keepsRunning: true}
/** Its check goes on while the player corrects the address. */
const WAITING = {...STANDARD, keepsRunning: true}
const inGame = new Set<string>([SCREEN_LOBBY, SCREEN_GAME, SCREEN_GAME_OVER_REWARDS, SCREEN_GAME_OVER_HONOR])
/** These may show before the start-up has begun. */
const unguarded = new Set<string>([SCREEN_SPLASH, SCREEN_GDPR, SCREEN_PLAYER_SCHEDULED_FOR_DELETION, SCREEN_ALERT_MODAL_DISPATCHER])

function prepared(id: string): ComponentType<any> {
  const Screen = lazy(async () => ({default: await screens[id]!()}))
  const Shown = (props: object) => <Suspense fallback={null}><Screen {...props} /></Suspense>
  return unguarded.has(id) ? Shown : (props: object) => <InitGuard><Shown {...props} /></InitGuard>
}

function stackOf(id: StackId): ComponentType {
  const Stack = createStack()
  const all = screensOf(id).filter(screen => screens[screen]).map(screen => ({screen, component: prepared(screen)}))
  return () => (
    <Stack.Navigator>
      {all.map(({screen, component}) => <Stack.Screen key={screen} name={screen} component={component} options={inGame.has(screen) ? GAME : screen === SCREEN_EMAIL_VERIFICATION_REQUIRED ? WAITING : STANDARD} />)}
    </Stack.Navigator>
  )
}
const Stacks = createStacks()
const stacks = [STACK_INIT, STACK_MAIN, STACK_GAME].map(id => ({id, component: stackOf(id as StackId)}))

interface Seen { readonly stack?: string; readonly screen?: string; readonly depth?: number }
/** Dialogs follow the screens: a push puts them aside, going back brings them again, another stack forgets them. */
export function follow(last: Seen, now: Seen, dispatch: Dispatch) {
  if (now.stack !== last.stack || now.screen !== last.screen) {
    PlatformServices.crashReporting.addBreadcrumb({message: 'screen-changed', category: 'navigation', data: {stack: now.stack, screen: now.screen}})
  }
  if (now.stack !== last.stack) dispatch(modalActionCreators.clearBackupModalStack())
  else if (now.depth === undefined || last.depth === undefined) return
  else if (now.depth > last.depth) dispatch(modalActionCreators.backupModalStackAndHideAll())
  else if (now.depth < last.depth) dispatch(modalActionCreators.restoreBackupModalStack())
}

const container = createNavigationContainerRef()
const navigator = container as unknown as Navigator

export function AppNavigator() {
  const dispatch = useDispatch()
  const last = useRef<Seen>({})
  const changed = () => {
    const state = navigator.getRootState(), front = state?.routes[state.index]
    const now = {stack: front?.name, screen: NavigationService.getCurrentScreenId(), depth: front?.state?.routes.length}
    follow(last.current, now, dispatch)
    last.current = now
  }
  return (
    <NavigationContainer ref={container} theme={{...DefaultTheme, colors: {...DefaultTheme.colors, background: 'transparent'}}}
      documentTitle={{formatter: () => 'Brindlemoor'}} onReady={() => NavigationService.setTopLevelNavigator(navigator)} onStateChange={changed}>
      <Stacks.Navigator>
        {stacks.map(({id, component}) => <Stacks.Screen key={id} name={id} component={component} />)}
      </Stacks.Navigator>
    </NavigationContainer>
  )
}
