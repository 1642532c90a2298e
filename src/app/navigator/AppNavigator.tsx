import {createNavigationContainerRef, DefaultTheme, NavigationContainer} from '@react-navigation/native'
import {Suspense, useEffect, useRef, useState, type ComponentType} from 'react'
import {Crashed} from '~/app/Crashed'
import {createStack} from '~/app/navigator/createStack'
import {InitGuard} from '~/app/navigator/InitGuard'
import {LateScreen} from '~/app/navigator/LateScreen'
import {preloadedScreens, preloadScreen} from '~/app/navigator/preload'
import {screens} from '~/app/screens'
import {GdprScreen} from '~/app/start/GdprScreen'
import {SplashScreen} from '~/app/start/SplashScreen'
import {timeout} from '~/base/loads'
import {followScreens} from '~/base/modals'
import {NavigationService, type Navigator} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {frontScreen, KEY_SCREENS, type Routes} from '~/base/routes'
import {InFrontContext} from '~/base/useIsInFront'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_GAME,
  SCREEN_GAME_OVER_HONOR,
  SCREEN_GAME_OVER_REWARDS,
  SCREEN_GDPR,
  SCREEN_HELP,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_LOGIN_CHOOSER,
  SCREEN_PLAY,
  SCREEN_PLAYER_SCHEDULED_FOR_DELETION,
  SCREEN_REGISTER_USER_PROFILE,
  SCREEN_SETTINGS,
  SCREEN_SPLASH,
  SCREEN_TUTORIAL_INTRO,
} from '~/base/screenIds'
import {abilityDialogs} from '~/game/abilities/dialogs'
import {controlDialogs} from '~/game/controls/dialogs'
import {gameOverDialogs} from '~/game/over/dialogs'
import {gameScreenDialogs} from '~/game/screen/dialogs'
import {roleDialogs} from '~/roles/dialogs'
import {FriendsDrawerWrapper} from '~/friends/components/FriendsDrawerWrapper'
import {device, PlatformServices} from '~/platform/current'
import {NewRelease, NoInternetConnection} from '~/ui/layout/NoInternetConnection'
import {Boundary} from '~/ui/Boundary'
import {later} from '~/ui/later'

const STANDARD = {headerShown: false, animation: 'fade_from_bottom' as const}
/** A swipe must not leave a lobby or game, nor settings that ask first. */
const HELD = {...STANDARD, gestureEnabled: false}
/** An alert is no place of its own: what it is about stays in sight, with its dialogs. */
const ALERT = {...STANDARD, presentation: 'transparentModal' as const, animation: 'none' as const}
const inGame = new Set<string>([SCREEN_LOBBY, SCREEN_GAME, SCREEN_GAME_OVER_REWARDS, SCREEN_GAME_OVER_HONOR])
/** These may show before the start-up has begun. */
const unguarded = new Set<string>([
  SCREEN_SPLASH,
  SCREEN_GDPR,
  SCREEN_PLAYER_SCHEDULED_FOR_DELETION,
  SCREEN_ALERT_MODAL_DISPATCHER,
])

/** By then the screen itself has everything it needs. */
const BREATH_IN_MS = 1500
/** Where a player goes from here: fetched while they look around. */
const next: {readonly [id: string]: readonly string[]} = {
  [SCREEN_GDPR]: [SCREEN_LOGIN_CHOOSER],
  [SCREEN_LOGIN_CHOOSER]: [SCREEN_REGISTER_USER_PROFILE, SCREEN_HOME],
  [SCREEN_HOME]: [SCREEN_PLAY, SCREEN_SETTINGS, SCREEN_HELP, SCREEN_TUTORIAL_INTRO],
  [SCREEN_PLAY]: [SCREEN_GAME],
  [SCREEN_LOBBY]: [SCREEN_GAME],
  [SCREEN_GAME]: [SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS],
}
preloadedScreens.set(SCREEN_SPLASH, SplashScreen).set(SCREEN_GDPR, GdprScreen)
/** A release during a game may take away what has not been fetched yet, and nobody reloads in a game. */
const gameDialogs = [abilityDialogs, controlDialogs, gameOverDialogs, gameScreenDialogs, roleDialogs].flatMap(dialogs =>
  Object.values(dialogs),
)
async function fetchNext(from: string) {
  // What the screen itself needs comes first.
  await timeout(BREATH_IN_MS)
  await Promise.all((next[from] ?? []).map(id => preloadScreen(id, screens)))
  if (from === SCREEN_GAME) for (const load of gameDialogs) await load().catch(() => undefined)
}

const NotLoaded = () => <NoInternetConnection handleTryAgain={device.reload} />
const Replaced = () => <NewRelease onReload={device.reload} />
/** When a screen's script does not arrive, there is no connection, or a new release has taken the file away. */
const whyMissing = async () => ((await device.hasNewRelease?.()) ? Replaced : NotLoaded)

interface ScreenProps {
  readonly route: {readonly key: string}
}
function prepared(id: string): ComponentType<any> {
  const Later = later(screens[id]!, whyMissing)
  function Shown(props: ScreenProps) {
    const {key} = props.route
    // The store does not know the first screen, nor an alert's.
    const isInFront = useQuery(
      state => frontScreen(state)?.key === key || !KEY_SCREENS(state).some(open => open.key === key),
    )
    const [Screen] = useState(() => preloadedScreens.get(id) ?? Later)
    // The first retry only mounts the screen anew, so a running game keeps its connection.
    const [attempt, setAttempt] = useState(0)
    return (
      <Boundary key={attempt} instead={<Crashed onRetry={attempt === 0 ? () => setAttempt(1) : device.reload} />}>
        <Suspense fallback={<LateScreen canLeave={NavigationService.canGoBack() && !inGame.has(id)} />}>
          <InFrontContext value={isInFront}>
            <Screen {...props} />
          </InFrontContext>
        </Suspense>
      </Boundary>
    )
  }
  return unguarded.has(id)
    ? Shown
    : (props: ScreenProps) => (
        <InitGuard>
          <Shown {...props} />
        </InitGuard>
      )
}

const optionsOf = (id: string) => {
  if (id === SCREEN_ALERT_MODAL_DISPATCHER) return ALERT
  return inGame.has(id) || id === SCREEN_CUSTOM_GAMES_GAME_SETTINGS ? HELD : STANDARD
}
const Stack = createStack()
const all = Object.keys(screens).map(id => ({id, component: prepared(id)}))

/** Dialogs and screens with a way back of their own are asked first. Out of a game there is no other. */
function goBack() {
  if (inGame.has(NavigationService.getCurrentScreenId() ?? '')) return true
  const isBehind = NavigationService.canGoBack()
  if (isBehind) NavigationService.back()
  return isBehind
}

const container = createNavigationContainerRef()
const navigator = container as unknown as Navigator

export function AppNavigator() {
  const dispatch = useDispatch()
  const last = useRef<string>(undefined)
  const follow = () => {
    const open = navigator.getRootState()!.routes
    dispatch(followScreens(open.filter(({name}) => name !== SCREEN_ALERT_MODAL_DISPATCHER)))
    return open.at(-1)!.name
  }
  /** Before a new screen is rendered, so that it knows that it is in front, and gets the dialogs that it opens at once. */
  const resetRoot = (state: Routes) => {
    navigator.resetRoot(state)
    follow()
  }
  const changed = () => {
    const screen = follow()
    if (screen !== last.current)
      PlatformServices.crashReporting.addBreadcrumb({message: 'screen-changed', category: 'navigation', data: {screen}})
    last.current = screen
    void fetchNext(screen)
  }
  useEffect(() => PlatformServices.backButton.addListener(goBack), [])
  return (
    <NavigationContainer
      ref={container}
      theme={{...DefaultTheme, colors: {...DefaultTheme.colors, background: 'transparent'}}}
      documentTitle={{enabled: false}}
      onReady={() => NavigationService.setTopLevelNavigator({getRootState: () => navigator.getRootState(), resetRoot})}
      onStateChange={changed}
    >
      <FriendsDrawerWrapper>
        <Stack.Navigator initialRouteName={SCREEN_SPLASH}>
          {all.map(({id, component}) => (
            <Stack.Screen key={id} name={id} component={component} options={optionsOf(id)} />
          ))}
        </Stack.Navigator>
      </FriendsDrawerWrapper>
    </NavigationContainer>
  )
}
