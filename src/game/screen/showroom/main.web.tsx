/**
 * The game's screen at any moment of a game, without playing to it: `?seats=25&role=seer&day=2&phase=day-voting&after=20&dark`.
 * With `phase=reveal` the roles have just been dealt.
 * In the browser's console `table.next()` ends the phase, and `tell(event, payload)` is the server speaking.
 */
import {takeRenders} from '~/game/screen/showroom/renders.web'
import {type ComponentType, lazy, Suspense, useEffect} from 'react'
import {createRoot} from 'react-dom/client'
import {View} from 'react-native'
import '~/ui/layout/page.css'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {batch} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {controlDialogs} from '~/game/controls/dialogs'
import {gameScreenDialogs} from '~/game/screen/dialogs'
import {settingsDialogs} from '~/settings/dialogs'
import {connection} from '~/game/connection/socket'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {GameScreen} from '~/game/screen/GameScreen'
import {openTable} from '~/game/screen/showroom/table.web'
import {connectedSet, gameStatusSet} from '~/game/state/status'
import {settingsSet} from '~/settings/state'
import {Settings} from '~/settings/records/settings'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {ThemeProvider, useTheme} from '~/ui/theme'
import {StackDialogs} from '~/ui/dialog/context'
import {fakeFeatureHooks} from '../../../../tests/featureHooks.ts'

const params = new URLSearchParams(location.search)
/**
 * The usual value stands in only when the parameter is absent, so `speed=0` stays 0. Text that is
 * no number becomes NaN.
 */
const number = (name: string, usual: number) => Number(params.get(name) ?? usual)
fakeFeatureHooks()
/** No server answers before the app has done all that follows from a tap. */
const LATENCY_MS = 60
const store = createStore()
/**
 * Everything the page learns of the game passes through here into the store, whether it comes from
 * the table below or is typed in the console.
 */
const tell = (event: string, payload: unknown) => receive(store, event, payload)
const seats = number('seats', 16)
/**
 * The call returns only when the game has been played up to the wished moment, and `tell` hears
 * nothing until then. Without `self` you get the last seat: with 16 seats that is index 15.
 */
const table = openTable(
  {
    seed: params.get('seed') ?? '4',
    seats,
    self: number('self', seats - 1),
    role: params.get('role') ?? 'seer',
    day: number('day', 1),
    phase: params.get('phase') ?? 'night',
    after: number('after', 5),
    settings: JSON.parse(params.get('settings') ?? '{}') as object,
  },
  tell,
)
// The shared connection object is changed in place, so whoever imports it sends to the table
// without knowing. `emit` answers true at once, and the command reaches the table 60 ms later.
Object.assign(connection, {
  isOpen: () => true,
  isConnected: () => true,
  isTrying: () => true,
  emit: (name: string, payload: unknown) => {
    setTimeout(() => table.act(name, payload), LATENCY_MS)
    return true
  },
})

/**
 * Later spreads win: sound and music are off by default, but `own={"soundEffects":true}` turns the
 * effects on again.
 */
const settings = new Settings({
  ...Settings.createDefault(),
  soundEffects: false,
  backgroundMusic: false,
  ...(JSON.parse(params.get('own') ?? '{}') as object),
})
// The own player must carry the id that the table gave the seat. All three go in as one batch,
// before the snapshot is received.
store.dispatch(
  batch(
    ownPlayerSet({player: new Player({id: table.own, username: table.own, level: 12})}),
    settingsSet({settings}),
    connectedSet({connected: true}),
  ),
)
if (params.has('lobby')) store.dispatch(gameStatusSet({status: 'lobby'}))
tell('game-snapshot', table.snapshot())
/**
 * Each tick of 100 ms moves the table's clock by 100 ms times the speed: with `speed=10` a second
 * of the game passes per tick. With 0 there is no timer and the clock stands still, though
 * commands still arrive, since their delay is real time.
 */
const speed = number('speed', 1)
if (speed) setInterval(() => table.pass(100 * speed), 100)

Object.assign(globalThis, {store, table, tell, takeRenders})

const dialogs: {readonly [id: string]: () => Promise<ComponentType<any>>} = {
  ...controlDialogs,
  ...gameScreenDialogs,
  ...settingsDialogs,
}
/**
 * Made once for the whole page: a lazy component created while rendering would be a new type each
 * time and lose its state. The loaders give the component itself, whereas `lazy` wants it under
 * `default`.
 */
const lazily = Object.fromEntries(
  Object.entries(dialogs).map(([id, load]) => [id, lazy(async () => ({default: await load()}))]),
)
/** The game's screen renders the roles' dialogs itself. */
function renderDialog(id: string) {
  // An id that is not among these dialogs gives undefined, and nothing is drawn for it.
  const Component = lazily[id]
  return (
    Component && (
      <Suspense fallback={null}>
        <Component />
      </Suspense>
    )
  )
}
const Dialogs = () => <StackDialogs render={renderDialog} />

function Page() {
  const {setIsDark} = useTheme()
  useEffect(() => setIsDark(params.has('dark')), [setIsDark])
  return (
    <View style={{flex: 1}}>
      <GameScreen route={{key: 'game'}} />
      <Dialogs />
      <AlertModal />
    </View>
  )
}
createRoot(document.getElementById('root')!).render(
  <Provider store={store}>
    <ThemeProvider>
      <Page />
    </ThemeProvider>
  </Provider>,
)
