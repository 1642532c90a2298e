/** The signed-in player, whom every feature asks for: `useQuery(playerSelectors.username)`. */
import {config, type Config} from '~/base/config'
import {set, slice, update, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import {reuseEqual} from '~/base/reuseEqual'
import type {Avatar} from '~/inventory/records/avatar'
import {featureFlag} from '~/settings/featureFlags/state'

const own = slice('own-player')
export const KEY_PLAYER = own.key<Player>('player')
const KEY_LAST_FETCHED = own.key<number>('last-fetched')
const NO_AVATARS: Readonly<Record<string, Avatar>> = {}
const KEY_AVATARS = own.key('avatars', NO_AVATARS)
const KEY_PLAYERS_ONLINE = own.key<number>('players-online')
const NO_ROLES: readonly string[] = []
const KEY_AUTO_ADVANCED_ROLES = own.key('auto-advanced-roles', NO_ROLES)
const KEY_NOTIFICATIONS_INITIALIZED = own.key('notifications-initialized', false)
const KEY_NOTIFICATION_PROMPT = own.key('notification-prompt', false)

/** `fetched`: when, in ms; the player is not fetched again right after. */
export const ownPlayerSet = own.on<{player: Player | undefined; fetched?: number}>(
  'OWN_PLAYER_SET',
  (state, {player, fetched}) =>
    set(
      update(state, KEY_PLAYER, old => reuseEqual(old, player)),
      KEY_LAST_FETCHED,
      fetched,
    ),
)
export const setPlayerAvatar = (playerId: string, avatar: Avatar) => avatarSet({playerId, avatar})
const avatarSet = own.on<{playerId: string; avatar: Avatar}>('SET_PLAYER_AVATAR', (state, {playerId, avatar}) =>
  update(state, KEY_AVATARS, avatars => ({...avatars, [playerId]: avatar})),
)
export const playersOnlineSet = own.sets('SET_PLAYERS_ONLINE', {count: KEY_PLAYERS_ONLINE})
const autoAdvancedRolesSet = own.sets('SET_AUTO_ADVANCED_ROLES', {roles: KEY_AUTO_ADVANCED_ROLES})
export const setAutoAdvancedRoles = (roles: readonly string[]) => autoAdvancedRolesSet({roles})
export const setNotificationsInitialized = own.on('NOTIFICATIONS_INITIALIZED', state =>
  set(state, KEY_NOTIFICATIONS_INITIALIZED, true),
)
const notificationPromptSet = own.sets('SET_REQUEST_NOTIFICATION_PERMISSION', {isOpen: KEY_NOTIFICATION_PROMPT})
export const setRequestNotificationPermission = (isOpen: boolean) => notificationPromptSet({isOpen})

export const ownId: Query<string | undefined> = state => KEY_PLAYER(state)?.id
const of =
  <K extends keyof Player>(name: K): Query<Player[K] | undefined> =>
  state =>
    KEY_PLAYER(state)?.[name]
const is =
  (name: keyof Player): Query<boolean> =>
  state =>
    !!KEY_PLAYER(state)?.[name]

const level: Query<number> = state => KEY_PLAYER(state)?.level ?? 0
type MinLevel = Extract<keyof Config, `minLevel${string}`>
const hasLevel =
  (minimum: MinLevel): Query<boolean> =>
  state =>
    level(state) >= config[minimum]

export const playerSelectors = {
  ownId,
  level,
  player: KEY_PLAYER,
  playerLastFetchedTimestamp: KEY_LAST_FETCHED,
  username: of('username'),
  gender: of('gender'),
  playerStatus: of('playerStatus'),
  /** Nothing until the inventory has drawn it. */
  ownAvatar: (state => KEY_AVATARS(state)[ownId(state) ?? '']) satisfies Query<Avatar | undefined>,
  playerHideClanTag: is('hideClanTag'),
  playerNoClanInvite: is('noClanInvite'),
  notificationsDisabledClanChat: is('notificationsDisabledClanChat'),
  notificationsDisabledClanActions: is('notificationsDisabledClanActions'),
  notificationsDisabledClanAnnouncements: is('notificationsDisabledClanAnnouncements'),
  notificationsDisabledClanChatMentions: is('notificationsDisabledClanChatMentions'),
  /** Each saved outfit has a background of its own. */
  hasSlotBackgroundsEnabled: is('avatarSlotBackgroundEnabled'),
  showHonor: featureFlag('honorEnabled'),
  /** The base roles that the player lets turn into their advanced roles, by id. */
  autoPickAdvancedEnabledBaseRoles: KEY_AUTO_ADVANCED_ROLES,
  /** Nothing until the server has told. */
  playersOnline: KEY_PLAYERS_ONLINE,
  notificationsInitialized: KEY_NOTIFICATIONS_INITIALIZED,
  /** The browser asks the player at the moment. */
  requestNotificationPermission: KEY_NOTIFICATION_PROMPT,

  /** False for a newcomer. */
  playerHasAnyLevel: (state => level(state) > 0) satisfies Query<boolean>,
  playerHasLevelForBattlePass: hasLevel('minLevelForBattlePass'),
  playerHasLevelForClans: hasLevel('minLevelForClans'),
  playerHasLevelForFeedbackVoting: hasLevel('minLevelForFeedbackVoting'),
  playerHasLevelForPlayersMenu: hasLevel('minLevelForPlayersMenu'),
  playerHasLevelForRankedGamesButton: hasLevel('minLevelToDisplayRankedGames'),
  playerHasLevelForShop: hasLevel('minLevelForShop'),
  playerHasLevelForStatsButton: hasLevel('minLevelForStatisticsButton'),
  playerHasLevelForTalismansInLobby: hasLevel('minLevelForTalismansInLobby'),
  playerHasLevelToShare: hasLevel('minLevelForSharing'),
}
