/** Navigates by screen id from outside a component. */
import {timeout} from '~/base/loads'
import {reuseEqual} from '~/base/reuseEqual'
import * as routes from '~/base/routes'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_CLAN_CHAT,
  SCREEN_GAME,
  SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
  SCREEN_HOME,
  SCREEN_INVENTORY,
  SCREEN_LOBBY,
  SCREEN_PRIVATE_CHAT,
  SCREEN_SHOP,
  SCREEN_SPLASH,
  isStartScreen,
  type AnyScreenId,
  type Params,
  type ScreenId,
} from '~/base/screenIds'

/** What the service needs of the navigator. */
export interface Navigator {
  getRootState(): routes.Routes | undefined
  resetRoot(state: routes.Routes): void
}
type ParamsArgument<P> = undefined extends P ? [params?: P] : [params: P]
export type Entry = AnyScreenId | {readonly name: AnyScreenId; readonly params?: Params}

let navigator: Navigator | undefined
let lastMove: Promise<unknown> = Promise.resolve()
const rootState = () => navigator?.getRootState()
const front = () => rootState()?.routes.at(-1)
const place = () => rootState()?.routes.findLast(({name}) => name !== SCREEN_ALERT_MODAL_DISPATCHER)
const isOpenedWith = (params: Params | undefined) => reuseEqual(front()?.params, params) === front()?.params
/** With `params` only if it was opened with the same. */
const isScreenInForeground = (id: AnyScreenId, params?: Params) =>
  front()?.name === id && (!params || isOpenedWith(params))
/** Whether one of them is open, in front or covered: by the screen's id, or by the key of its route. */
const isScreenOpen = (...ids: readonly string[]) =>
  !!rootState()?.routes.some(({name, key}) => ids.includes(name) || ids.includes(key))
const inForeground = (id: AnyScreenId) => () => isScreenInForeground(id)
/**
 * For work that leads elsewhere when its answer comes. Whoever has gone on meanwhile stays there:
 * `const isStillHere = NavigationService.rememberPlace()`, and after the wait `if (isStillHere()) …`.
 * The screen of an alert does not count: it leaves by itself.
 */
function rememberPlace() {
  const before = place()?.key
  return () => place()?.key === before
}
/** Before home: at the sign-in, the terms or a notice of the start, or before anything is shown. */
const isAtStart = () => isStartScreen(place()?.name ?? SCREEN_SPLASH)

function setTopLevelNavigator(next: Navigator | undefined) {
  navigator = next
  lastMove = Promise.resolve()
}
async function awaitNavigationInit() {
  while (!rootState()) await timeout(100)
}

/** Moves reach the navigator in the order of the calls, whether or not the caller awaits them. */
function enqueue(move: () => void | Promise<void>) {
  const done = lastMove.then(awaitNavigationInit).then(move)
  lastMove = done.catch(() => undefined)
  return done
}

/** Once, when a slow device gets a second tap before it shows the screen. */
const push = <P extends Params | undefined>(id: ScreenId<P>, ...[params]: ParamsArgument<P>) =>
  enqueue(() => {
    if (front()?.name === id && isOpenedWith(params)) return
    navigator?.resetRoot(routes.pushed(rootState()!, {name: id, ...(params && {params})}))
  })
const resetNavigationActions = (entries: readonly Entry[]) =>
  enqueue(async () => {
    await timeout(0)
    navigator?.resetRoot(
      routes.replaced(
        rootState()!,
        entries.map(entry => (typeof entry === 'string' ? {name: entry} : entry)),
      ),
    )
  })
const resetRoutes = (ids: readonly AnyScreenId[]) => resetNavigationActions(ids)
const reset = <P extends Params | undefined>(id: ScreenId<P>, ...[params]: ParamsArgument<P>) =>
  resetNavigationActions([{name: id, params}])

function back() {
  const state = rootState()
  const next = state && routes.popped(state)
  if (next) navigator!.resetRoot(next)
}
/** Back to the newest of these screens, whatever lies over it. False when none of them is open. */
function backTo(...ids: readonly AnyScreenId[]) {
  const state = rootState()
  const next = state && routes.poppedTo(state, ids)
  if (next) navigator!.resetRoot(next)
  return isScreenOpen(...ids)
}
const canGoBack = () => {
  const state = rootState()
  return !!state && !!routes.popped(state)
}
const getCurrentScreenId = (): string | undefined => front()?.name

export const NavigationService = {
  setTopLevelNavigator,
  push,
  back,
  backTo,
  reset,
  resetRoutes,
  resetNavigationActions,
  canGoBack,
  getCurrentScreenId,
  isScreenInForeground,
  isScreenOpen,
  rememberPlace,
  isAtStart,
  /** In a game or its lobby, whatever lies over it: a screen that is opened anew would end it. */
  isPlaying: () => isScreenOpen(SCREEN_GAME, SCREEN_LOBBY),
  /** Not so in the shop, say, while a lobby waits beneath it. */
  isPlayingInForeground: () => isScreenInForeground(SCREEN_GAME) || isScreenInForeground(SCREEN_LOBBY),
  isDashboardInForeground: inForeground(SCREEN_HOME),
  isGameInForeground: inForeground(SCREEN_GAME),
  isInventoryInForeground: inForeground(SCREEN_INVENTORY),
  isShopInForeground: inForeground(SCREEN_SHOP),
  isPrivateChatInForeground: inForeground(SCREEN_PRIVATE_CHAT),
  isClanChatInForeground: inForeground(SCREEN_CLAN_CHAT),
  isGuardianTicketChatInForeground: inForeground(SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET),
}
