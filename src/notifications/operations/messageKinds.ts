/** What each message means to the app. A feature that receives messages adds its rows to these two tables. */
import {isGameServer} from '~/base/http/serverUrls'
import {timeout} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CLAN_CHAT,
  SCREEN_GAME,
  SCREEN_GAME_OVER_HONOR,
  SCREEN_GAME_OVER_REWARDS,
  SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
  SCREEN_LOBBY,
  SCREEN_PLAY,
  SCREEN_PRIVATE_CHAT,
  SCREEN_SPLASH,
  type AnyScreenId,
  type Params,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {clanUpdate, refreshClan} from '~/clans/operations/deferred'
import {getDailyRewards} from '~/dailyrewards/operations'
import {loadGameInvitations} from '~/friends/operations/friendGames'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {loadNewPrivateMessages} from '~/friends/operations/deferred'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {KEY_GAME_INVITATIONS} from '~/friends/state/friends'
import {loadInventory} from '~/inventory/operations/inventory'
import {DAILY_REWARD, type MessageAction, type MessageData, type RefreshFlag} from '~/notifications/records'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {GameMode} from '~/play/records/gameModes'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/deferred'

export interface Target {
  readonly name: AnyScreenId
  readonly params?: Params
}
interface MessageKind {
  /** Runs when the message arrives while the app is running, and on a tap that opens no screen. */
  readonly load?: (data: MessageData) => Operation<unknown>
  /** Where a tap leads, with what lies between it and home if they must be opened, too. None when there is nothing to show. */
  readonly screens?: (data: MessageData) => Operation<Promise<readonly Target[]>>
}
const NOWHERE: readonly Target[] = []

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

const lobby: MessageKind['screens'] =
  ({gameId, serverUrl, gameMode}) =>
  async dispatch => {
    // The lobby sends the account's token to this address.
    if (gameId && !isGameServer(serverUrl)) return NOWHERE
    const password = gameId && gameMode === GameMode.CUSTOM ? await dispatch(invitedWithPassword(gameId)) : undefined
    // Another lobby would end the one that waits beneath the shop, say. After a game there is nothing to end.
    const isAfterGame = NavigationService.isScreenOpen(SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS)
    if (NavigationService.isScreenOpen(SCREEN_LOBBY, SCREEN_GAME) && !isAfterGame) return NOWHERE
    const params = {
      gameIdAndServerUrl: gameId ? new GameIdAndServerUrl({gameId, serverUrl}) : undefined,
      gameMode,
      password,
      ...(NavigationService.isScreenOpen(SCREEN_SPLASH) && {coldStart: true}),
    }
    return [{name: SCREEN_PLAY}, {name: SCREEN_LOBBY, params}]
  }

const chatWithFriend: MessageKind['screens'] =
  ({friendId}) =>
  async () =>
    friendId ? [{name: SCREEN_PRIVATE_CHAT, params: {friendId}}] : NOWHERE

const clanChat: MessageKind = {
  load: clanUpdate('chatMessageArrived'),
  screens: () => async () => [{name: SCREEN_CLAN_CHAT}],
}

const ticketOperations = () => import('~/support/tickets/operations')
const ticketChat: MessageKind = {
  load:
    ({ticketId}) =>
    async dispatch =>
      dispatch((await ticketOperations()).onTicketChanged(ticketId)),
  screens:
    ({ticketId}) =>
    async dispatch =>
      ticketId && (await dispatch((await ticketOperations()).isOwnTicket(ticketId)))
        ? [{name: SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET, params: {ticketId}}]
        : NOWHERE,
}

const messageKinds: {readonly [action in MessageAction]?: MessageKind} = {
  'friends-invited-to-game': {load: loadGameInvitations, screens: lobby},
  'private-chat-message': {load: loadNewPrivateMessages, screens: chatWithFriend},
  'old-pals-new-howls-invitation': {
    load: () => async dispatch => {
      void dispatch(loadNewPrivateMessages())
      await dispatch((await import('~/friends/oldPals/operations')).loadEventAndInvitations())
    },
    screens: chatWithFriend,
  },
  'clan-chat-new-message': clanChat,
  'clan-chat-mention': clanChat,
  'guardian-ticket-new-chat-message': ticketChat,
  'guardian-ticket-closed': ticketChat,
  [DAILY_REWARD]: {load: getDailyRewards},
}

/** They are given the notification's text. */
export const refreshes: {readonly [flag in RefreshFlag]?: (message?: string) => Operation<unknown>} = {
  refreshInventory: loadInventory,
  refreshClan,
  refreshClanOpenRequests: clanUpdate('refreshOpenRequests'),
  refreshClanAvailableQuests: clanUpdate('refreshAvailableQuests'),
  refreshClanActiveQuest: clanUpdate('refreshActiveQuest'),
  refreshFriends: () => getFriendsAndFriendRequests(true),
  refreshBattlePass: getCurrentBattlePassAndSeason,
  refreshGifts: () => async dispatch => dispatch((await import('~/gifts/operations/received')).getUnreadGifts()),
  refreshQuickGameRoles: getActiveGameModes,
}

export const kindOf = ({action = ''}: MessageData): MessageKind | undefined =>
  Object.hasOwn(messageKinds, action) ? messageKinds[action as MessageAction] : undefined
