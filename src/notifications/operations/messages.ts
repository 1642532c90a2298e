/** A message arrives, or the player taps its notification. */
import {succeeds} from '~/base/answers'
import {NavigationService} from '~/base/navigation'
import type {Dispatch, Operation} from '~/base/store'
import {showNotification} from '~/notifications/operations/local'
import {kindOf, openerOf, refreshes} from '~/notifications/operations/messageKinds'
import {REFRESH_FLAGS, type MessageData} from '~/notifications/records'
import type {PushMessage} from '~/platform/services'

/** Starts the reloads that the message's flags ask for. */
const _handleNotificationActions =
  (data: MessageData): Operation =>
  dispatch => {
    for (const flag of REFRESH_FLAGS) {
      const refresh = refreshes[flag]
      if (data[flag] && refresh) void succeeds(async () => dispatch(refresh()))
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
      dispatch(_handleNotificationActions(data))
      await succeeds(async () => kind?.load && dispatch(kind.load(data)))
    } else if (notification && (kind || !data.action)) {
      const {title, body} = notification
      await dispatch(showNotification(notificationId(data, title), title, body, data))
    }
  }

/** True when it has navigated to what the notification is about. Nobody is pulled out of a game. */
export const dispatchNotificationOpened =
  (data: MessageData): Operation<Promise<boolean>> =>
  async dispatch => {
    dispatch(_handleNotificationActions(data))
    if (NavigationService.isGameInForeground() || NavigationService.isGameLobbyInForeground()) return false
    const open = openerOf(data)
    return open ? dispatch(open(data)) : false
  }

/** Runs operations without a store: there is no state to read, and plain actions are dropped. */
const dispatchWithoutStore = ((action: unknown): unknown =>
  typeof action === 'function' ? action(dispatchWithoutStore, () => undefined) : undefined) as Dispatch

export const backgroundMessageHandler = (message: PushMessage): Promise<void> =>
  dispatchWithoutStore(dispatchMessage(message, false))
