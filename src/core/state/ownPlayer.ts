/** The signed-in player, whom every feature asks for: `useQuery(ownUsername)`. */
import {config, type Config} from '~/base/config'
import {optimistic} from '~/base/optimistic'
import {set, slice, update, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import {reuseEqual} from '~/base/reuseEqual'
import type {Avatar} from '~/inventory/records/avatar'

const own = slice('own-player')
export const KEY_PLAYER = own.key<Player>('player')
/** With what is being saved, for what is shown at once. */
export const optimisticPlayer = optimistic(own, KEY_PLAYER)
export const KEY_PLAYER_LAST_FETCHED = own.key<number>('last-fetched')
const NO_AVATARS: Readonly<Record<string, Avatar>> = {}
const KEY_AVATARS = own.key('avatars', NO_AVATARS)
const NO_ROLES: readonly string[] = []
/** The base roles that the player lets turn into their advanced roles, by id. Absent until loaded. */
export const KEY_AUTO_ADVANCED_ROLES = own.key<readonly string[]>('auto-advanced-roles')
export const autoAdvancedRoles: Query<readonly string[]> = state => KEY_AUTO_ADVANCED_ROLES(state) ?? NO_ROLES
export const KEY_NOTIFICATIONS_INITIALIZED = own.key('notifications-initialized', false)
/** The browser asks the player at the moment. */
export const KEY_NOTIFICATION_PROMPT = own.key('notification-prompt', false)

/** `fetched`: when, in ms; the player is not fetched again right after. */
export const ownPlayerSet = own.on<{player: Player | undefined; fetched?: number}>(
  'OWN_PLAYER_SET',
  (state, {player, fetched}) =>
    set(
      update(state, KEY_PLAYER, old => reuseEqual(old, player)),
      KEY_PLAYER_LAST_FETCHED,
      fetched,
    ),
)
export const setPlayerAvatar = (playerId: string, avatar: Avatar) => avatarSet({playerId, avatar})
const avatarSet = own.on<{playerId: string; avatar: Avatar}>('SET_PLAYER_AVATAR', (state, {playerId, avatar}) =>
  update(state, KEY_AVATARS, avatars => ({...avatars, [playerId]: avatar})),
)
const autoAdvancedRolesSet = own.sets('SET_AUTO_ADVANCED_ROLES', {roles: KEY_AUTO_ADVANCED_ROLES})
export const setAutoAdvancedRoles = (roles: readonly string[]) => autoAdvancedRolesSet({roles})
export const setNotificationsInitialized = own.on('NOTIFICATIONS_INITIALIZED', state =>
  set(state, KEY_NOTIFICATIONS_INITIALIZED, true),
)
const notificationPromptSet = own.sets('SET_REQUEST_NOTIFICATION_PERMISSION', {isOpen: KEY_NOTIFICATION_PROMPT})
export const setRequestNotificationPermission = (isOpen: boolean) => notificationPromptSet({isOpen})

export const ownPlayerId: Query<string | undefined> = state => KEY_PLAYER(state)?.id
const of =
  <K extends keyof Player>(name: K): Query<Player[K] | undefined> =>
  state =>
    KEY_PLAYER(state)?.[name]
/** What the player has switched on or off: `useQuery(playerFlag('hideClanTag'))`. */
export const playerFlag =
  (name: keyof Player): Query<boolean> =>
  state =>
    !!KEY_PLAYER(state)?.[name]

export const ownLevel: Query<number> = state => KEY_PLAYER(state)?.level ?? 0
type MinLevel = Extract<keyof Config, `minLevel${string}`>
const hasLevel =
  (minimum: MinLevel): Query<boolean> =>
  state =>
    ownLevel(state) >= config[minimum]

export const ownUsername = of('username')
export const ownGender = of('gender')

/** Nothing until the inventory has drawn it. */
export const ownPlayerAvatar: Query<Avatar | undefined> = state => KEY_AVATARS(state)[ownPlayerId(state) ?? '']

/** False for a newcomer. */
export const playerHasAnyLevel: Query<boolean> = state => ownLevel(state) > 0
export const playerHasLevelForBattlePass = hasLevel('minLevelForBattlePass')
export const playerHasLevelForClans = hasLevel('minLevelForClans')
export const playerHasLevelForFeedbackVoting = hasLevel('minLevelForFeedbackVoting')
export const playerHasLevelForPlayersMenu = hasLevel('minLevelForPlayersMenu')
export const playerHasLevelForRankedGamesButton = hasLevel('minLevelToDisplayRankedGames')
export const playerHasLevelForShop = hasLevel('minLevelForShop')
export const playerHasLevelForStatsButton = hasLevel('minLevelForStatisticsButton')
export const playerHasLevelForTalismansInLobby = hasLevel('minLevelForTalismansInLobby')
export const playerHasLevelToShare = hasLevel('minLevelForSharing')
