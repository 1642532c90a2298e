/** What each message means to the app. A feature that receives messages adds its rows to these two tables. */
import {isGameServer} from '~/base/http/serverUrls'
import {timeout} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CLAN_CHAT,
  SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_PLAY,
  SCREEN_PRIVATE_CHAT,
  type AnyScreenId,
  type Params,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {clanUpdate} from '~/clans/operations/deferred'
import {getDailyRewards} from '~/dailyrewards/operations'
import {loadGameInvitations} from '~/friends/operations/friendGames'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {loadPrivateChatMessages} from '~/friends/operations/privateChat'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {KEY_FRIENDS, KEY_GAME_INVITATIONS} from '~/friends/state/friends'
import {loadInventory} from '~/inventory/operations/inventory'
import {DAILY_REWARD, type MessageAction, type MessageData, type RefreshFlag} from '~/notifications/records'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {GameMode} from '~/play/records/gameModes'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'

interface MessageKind {
  /** Runs when the message arrives while the app is running. */
  readonly load?: (data: MessageData) => Operation<unknown>
  /** Runs on a tap; true when it has navigated to what the message is about. */
  readonly open: (data: MessageData) => Operation<Promise<boolean>>
}

const {back, canGoBack, push, reset, resetNavigationActions} = NavigationService

async function goHome() {
  await reset(SCREEN_HOME)
  return false
}

/** Over the current screen, or over home when the app has only just started. */
async function openScreen(name: AnyScreenId, params?: Params) {
  if (canGoBack()) await push(name, params)
  else await resetNavigationActions([SCREEN_HOME, {name, params}])
  return true
}

/** One game server may hang while the other has answered already. */
const LONGEST_WAIT = 3000
/** The message does not hold the password of a custom game, but the invitation that it is about does. */
const invitedWithPassword =
  (gameId: string): Operation<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    const find = () => KEY_GAME_INVITATIONS(getState()).find(each => each.gameIdAndServerUrl?.gameId === gameId)
    if (!find()) await Promise.race([dispatch(loadGameInvitations()), timeout(LONGEST_WAIT)])
    return find()?.password
  }

const openLobby: MessageKind['open'] =
  ({gameId, serverUrl, gameMode}) =>
  async dispatch => {
    // The lobby sends the account's token to this address.
    if (gameId && !isGameServer(serverUrl)) return goHome()
    const params = {
      gameIdAndServerUrl: gameId ? new GameIdAndServerUrl({gameId, serverUrl}) : undefined,
      gameMode,
      password: gameId && gameMode === GameMode.CUSTOM ? await dispatch(invitedWithPassword(gameId)) : undefined,
    }
    // Somebody may have begun a game during the wait.
    if (NavigationService.isGameInForeground() || NavigationService.isGameLobbyInForeground()) return false
    if (canGoBack()) return openScreen(SCREEN_LOBBY, params)
    await resetNavigationActions([SCREEN_HOME, SCREEN_PLAY, {name: SCREEN_LOBBY, params: {...params, coldStart: true}}])
    return true
  }

const openChatWithFriend: MessageKind['open'] =
  ({friendId}) =>
  (_, getState) => {
    if (!friendId) return goHome()
    const friend = KEY_FRIENDS(getState()).find(({id}) => id === friendId)
    return openScreen(SCREEN_PRIVATE_CHAT, friend ? {friend} : {friendId})
  }

const clanChat: MessageKind = {
  load: clanUpdate('chatMessageArrived'),
  open: () => async () => {
    if (!NavigationService.isDashboardInForeground()) return openScreen(SCREEN_CLAN_CHAT)
    await push(SCREEN_CLAN_CHAT)
    return true
  },
}

const ticketOperations = () => import('~/support/tickets/operations')
const ticketChat: MessageKind = {
  load:
    ({ticketId}) =>
    async dispatch =>
      dispatch((await ticketOperations()).onTicketChanged(ticketId)),
  open:
    ({ticketId}) =>
    async dispatch => {
      if (NavigationService.isGuardianTicketChatInForeground()) back()
      if (!ticketId || !(await dispatch((await ticketOperations()).isOwnTicket(ticketId)))) return goHome()
      return openScreen(SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET, {ticketId})
    },
}

const messageKinds: {readonly [action in MessageAction]?: MessageKind} = {
  'friends-invited-to-game': {load: loadGameInvitations, open: openLobby},
  'private-chat-message': {
    load: () => loadPrivateChatMessages(undefined),
    open: data => dispatch => {
      if (NavigationService.isPrivateChatInForeground()) back()
      return dispatch(openChatWithFriend(data))
    },
  },
  'old-pals-new-howls-invitation': {
    load: () => async dispatch => {
      void dispatch(loadPrivateChatMessages(undefined))
      await dispatch((await import('~/friends/oldPals/operations')).loadEventAndInvitations())
    },
    open: openChatWithFriend,
  },
  'clan-chat-new-message': clanChat,
  'clan-chat-mention': clanChat,
  'guardian-ticket-new-chat-message': ticketChat,
  'guardian-ticket-closed': ticketChat,
  [DAILY_REWARD]: {
    load: getDailyRewards,
    open: () => async dispatch => {
      if (!canGoBack()) return goHome()
      void dispatch(getDailyRewards())
      return false
    },
  },
}

export const refreshes: {readonly [flag in RefreshFlag]?: () => Operation<unknown>} = {
  refreshInventory: loadInventory,
  refreshClan: clanUpdate('refreshClan'),
  refreshClanOpenRequests: clanUpdate('refreshOpenRequests'),
  refreshClanAvailableQuests: clanUpdate('refreshAvailableQuests'),
  refreshClanActiveQuest: clanUpdate('refreshActiveQuest'),
  refreshFriends: getFriendsAndFriendRequests,
  refreshBattlePass: getCurrentBattlePassAndSeason,
  refreshGifts: () => async dispatch => dispatch((await import('~/gifts/operations/received')).getUnreadGifts()),
  refreshQuickGameRoles: getActiveGameModes,
}

export const kindOf = ({action = ''}: MessageData): MessageKind | undefined =>
  Object.hasOwn(messageKinds, action) ? messageKinds[action as MessageAction] : undefined

export const openerOf = (data: MessageData) => kindOf(data)?.open
