/** A message arrives, or the player taps its notification. */
import {latest} from '~/base/answers'
import {dataChanged} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import {untilLoaded} from '~/base/resend'
import {SCREEN_GAME, SCREEN_HOME, SCREEN_LOBBY, SCREEN_SPLASH} from '~/base/screenIds'
import type {Dispatch, Operation} from '~/base/store'
import {showNotification} from '~/notifications/operations/local'
import {kindOf, refreshes, type Target} from '~/notifications/operations/messageKinds'
import {REFRESH_FLAGS, type MessageData} from '~/notifications/records'
import type {PushMessage} from '~/platform/services'

/** Starts the reloads that the message's flags ask for. */
const _handleNotificationActions =
  (data: MessageData, message?: string): Operation =>
  dispatch => {
    dataChanged()
    for (const flag of REFRESH_FLAGS) {
      const refresh = refreshes[flag]
      if (data[flag] && refresh) void dispatch(untilLoaded(refresh(message)))
    }
  }

/** The lobby cancels an invitation by its game's id; of one conversation only the newest line stays. */
const notificationId = ({gameId, action, friendId, ticketId}: MessageData, title: string) =>
  gameId ?? `${action ?? title}:${friendId ?? ticketId ?? ''}`

/** In the foreground it loads what the message names. In the background, where there is no state, it shows it. */
export const dispatchMessage =
  ({data, notification}: PushMessage, isForeground: boolean): Operation<Promise<void>> =>
  async dispatch => {
    const kind = kindOf(data)
    if (isForeground) {
      dispatch(_handleNotificationActions(data, notification?.body))
      if (kind?.load) await dispatch(untilLoaded(kind.load(data)))
    } else if (notification && (kind || !data.action)) {
      const {title, body} = notification
      await dispatch(showNotification(notificationId(data, title), title, body, data))
    }
  }

/** Or at another step before home. The account's forms are also opened from the settings. */
const isSigningIn = () => NavigationService.isAtStart() && !NavigationService.isScreenOpen(SCREEN_SPLASH, SCREEN_HOME)

const lookups = latest()
/**
 * True when it leads to a screen. That lies over whatever is open, so nobody loses what they are writing; what is in
 * front already is only loaded again. Nobody is pulled out of a game or a lobby, nor out of signing in.
 */
export const dispatchNotificationOpened =
  (data: MessageData): Operation<Promise<boolean>> =>
  async dispatch => {
    dispatch(_handleNotificationActions(data))
    const kind = kindOf(data)
    if (!kind || NavigationService.isPlayingInForeground() || isSigningIn()) return false
    const isStillHere = NavigationService.rememberPlace()
    let screens: readonly Target[] = []
    // Another notification may be tapped during the wait: then only that one leads on.
    if (kind.screens)
      await lookups(dispatch(kind.screens(data)), found => {
        screens = found
      })
    const target = screens.at(-1)
    // A game may have begun during the wait.
    if (NavigationService.isPlayingInForeground()) return false
    // After hours in the background, the app itself goes home at this moment.
    const hasGoneElsewhere = !isStillHere() && !NavigationService.isDashboardInForeground()
    if (!target || hasGoneElsewhere || NavigationService.isScreenInForeground(target.name, target.params)) {
      if (kind.load) void dispatch(untilLoaded(kind.load(data)))
      return !!target
    }
    const isLaunch = NavigationService.isScreenOpen(SCREEN_SPLASH)
    // A lobby takes the place of a game that has ended.
    if (isLaunch || (target.name === SCREEN_LOBBY && NavigationService.isScreenOpen(SCREEN_GAME)))
      await NavigationService.resetNavigationActions([SCREEN_HOME, ...screens])
    else await NavigationService.push(target.name, target.params)
    return true
  }

/** Runs operations without a store: there is no state to read, and plain actions are dropped. */
const dispatchWithoutStore = ((action: unknown): unknown =>
  typeof action === 'function' ? action(dispatchWithoutStore, () => undefined) : undefined) as Dispatch

export const backgroundMessageHandler = (message: PushMessage): Promise<void> =>
  dispatchWithoutStore(dispatchMessage(message, false))
