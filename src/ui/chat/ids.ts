/** Which chat a view or a bar for writing serves, and the two looks that chats have. */
export const chatTypes = {
  LOBBY: 'LOBBY',
  PUBLIC: 'PUBLIC',
  WEREWOLF: 'WEREWOLF',
  ZOMBIE: 'ZOMBIE',
  BANDIT: 'BANDIT',
  MEDIUM: 'MEDIUM',
  RITUALIST: 'RITUALIST',
  CONJUROR: 'CONJUROR',
  FERRYMAN: 'FERRYMAN',
  JAILER: 'JAILER',
  WARDEN: 'WARDEN',
} as const
export type ChatType = keyof typeof chatTypes

/** By day a chat has the theme of the app; at night it is dark. */
export const chatThemes = {DEFAULT: 'DEFAULT', WEREWOLF: 'WEREWOLF'} as const
export type ChatTheme = keyof typeof chatThemes
