/** The `data` of a push message or a local notification. Every field is a text. */
export type MessageData = {
  readonly action?: string
  readonly gameId?: string
  readonly serverUrl?: string
  readonly gameMode?: string
  readonly friendId?: string
  readonly ticketId?: string
} & {readonly [flag in RefreshFlag]?: string}

/** Any text sets a flag, also "false". Reloads start in this order. */
export const REFRESH_FLAGS = [
  'refreshInventory',
  'refreshClan',
  'refreshClanOpenRequests',
  'refreshClanAvailableQuests',
  'refreshClanActiveQuest',
  'refreshFriends',
  'refreshBattlePass',
  'refreshGifts',
  'refreshQuickGameRoles',
] as const
export type RefreshFlag = (typeof REFRESH_FLAGS)[number]

export const DAILY_REWARD = 'daily-reward'
export const PLAY_REMINDER = 'play-zaq-reminder'

export type MessageAction =
  | 'friends-invited-to-game'
  | 'private-chat-message'
  | 'old-pals-new-howls-invitation'
  | 'clan-chat-new-message'
  | 'clan-chat-mention'
  | 'guardian-ticket-new-chat-message'
  | 'guardian-ticket-closed'
  | typeof DAILY_REWARD
