/** The chats of a game without the game: `?dark`, `?phase=night`, `?role=werewolf`, `?lines=5000`, `?open`. */
import {useEffect} from 'react'
import {createRoot} from 'react-dom/client'
import {View} from 'react-native'
import {Provider} from '~/base/react'
import {batch} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {ChatContainer} from '~/game/chat/ChatContainer'
import {GameChatContainer} from '~/game/chat/GameChatContainer'
import {connection} from '~/game/connection/socket'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {conversation} from '~/game/chat/showroom/conversation'
import {NAMES} from '~/game/screen/showroom/names'
import {publicChatSet, werewolvesChatSet} from '~/game/state/chats'
import {chatShownSet} from '~/game/state/chatView'
import {phaseChanged} from '~/game/state/phase'
import {playersSet} from '~/game/state/players'
import {connectedSet, gameStatusSet} from '~/game/state/status'
import {createStore} from '~/base/createStore'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {Screen} from '~/ui/layout/Screen'
import {ThemeProvider, useTheme} from '~/ui/theme'
import {fakeFeatureHooks} from '../../../../tests/featureHooks.ts'

/**
 * The page's address is the only input. A flag such as `?dead` counts by being there, whatever its
 * value, since it is read with `has`.
 */
const params = new URLSearchParams(location.search)
const isNight = params.get('phase') === 'night'
/**
 * The own player comes last, at index 15 behind fifteen names. That number returns below for the
 * role, for `?dead` and for `players[15]`, so a change in how many names are taken has to reach
 * all of them.
 */
const names = [...NAMES.slice(0, 15), 'You']
/**
 * Ids follow the seats, from `p0` to `p15`. Seat 4 is dead in every variant, so that lines of a
 * dead author can be looked at too. Only the own player gets a role here, the seer unless `?role`
 * names another.
 */
const players = names.map(
  (username, gridIdx) =>
    new Player({
      id: `p${gridIdx}`,
      username,
      gridIdx,
      connectionStatus: 'connected',
      isAlive: gridIdx !== 4 && !(gridIdx === 15 && params.has('dead')),
      ...(gridIdx === 15 && {role: params.get('role') ?? 'seer'}),
    }),
)
fakeFeatureHooks()
const store = createStore()
store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season42QOLEnabled: true})}))
/** How often a line was drawn: each asks once whether its author lived. */
const drawn = {lines: 0}
/**
 * The value is read before the property is replaced: a getter that asked `line.authorAlive` itself
 * would call itself forever. Without `?lines` the conversation is asked for 0.
 */
const chat = conversation(Number(params.get('lines') ?? 0)).map(line => {
  const {authorAlive} = line
  return Object.defineProperty(line, 'authorAlive', {
    get: () => {
      drawn.lines++
      return authorAlive
    },
    configurable: true,
  })
})
// One batch, so that nothing sees a half-built game, such as seats without a phase. The own player
// is the very object that also sits in `players`, and the werewolves' chat reuses the first six
// line objects, so reading those adds to the same count in `drawn`.
store.dispatch(
  batch(
    ownPlayerSet({player: players[15]}),
    playersSet({players}),
    gameStatusSet({status: 'running'}),
    connectedSet({connected: true}),
    phaseChanged({phase: isNight ? 'night' : 'day-discussion', day: 2}),
    publicChatSet({chat}),
    werewolvesChatSet({chat: chat.slice(0, 6)}),
    chatShownSet({show: params.has('open')}),
  ),
)

// Nobody answers here: what is written is as good as sent.
Object.assign(connection, {isOpen: () => !params.has('offline'), emit: () => true})
// Reachable from the browser's console or a script that drives the page. `drawn` is the live
// object: compare `drawn.lines` before and after a step to see how many reads it caused.
Object.assign(globalThis, {
  store,
  drawn,
  // Turned into JSON text first, so that a made-up event takes the same way through `receive` as a
  // raw message, checks included.
  tell: (event: string, payload: object) => receive(store, event, JSON.stringify(payload)),
})

/**
 * A component of its own because `useTheme` has to be called below the `ThemeProvider`.
 */
function Page() {
  const {setIsDark} = useTheme()
  useEffect(() => setIsDark(params.has('dark')), [setIsDark])
  return (
    <Screen id="SCREEN_CHATS" width={560} style={{padding: 12, flexDirection: 'column'}}>
      <View style={{height: params.has('tall') ? 0 : '52%'}} />
      <GameChatContainer />
      <ChatContainer />
      <AlertModal />
    </Screen>
  )
}
createRoot(document.getElementById('root')!).render(
  <Provider store={store}>
    <ThemeProvider>
      <Page />
    </ThemeProvider>
  </Provider>,
)
