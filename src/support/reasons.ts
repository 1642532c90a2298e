/** Why players are reported and why accounts are banned, in the codes of the servers. Some codes stand in both lists; they are still two lists. */
const codes = <const Code extends string>(...all: Code[]) =>
  Object.freeze(Object.fromEntries(all.map(code => [code, code]))) as {readonly [Each in Code]: Each}

export const ReportPlayerReason = codes(
  'CHAT_HATE',
  'CHAT_SPAM',
  'CHAT_RACISM',
  'GAME_REVEAL_TEAMMATES',
  'GAME_REVEAL_TEAM_WEREWOLVES',
  'GAME_REVEAL_TEAM_SOLO',
  'GAME_REVEAL_TEAM_LOVERS',
  'GAME_KILL_CONFIRMED_TEAMMATES',
  'GAME_KILL_RANDOM',
  'GAME_FALSE_INFO',
  'GAME_TEAMING',
  'GAME_ROLE_ABANDONMENT_FLEE',
  'GAME_ROLE_ABANDONMENT_AFK',
  'GAME_ROLE_ABANDONMENT_ABILITIES',
  'RANDOM_KILLING_CONFIRMED_TEAMMATES',
  'RANDOM_KILLING_RANDOM',
  'CHEATING_MULTIPLE_ACCOUNTS',
  'CHEATING_ROSE_CODING',
  'CHEATING_EMOJI_CODING',
  'USERNAME',
  'PROFILE_MSG',
  'ROSE_ABUSE',
  'OTHER',
)
export type ReportPlayerReason = keyof typeof ReportPlayerReason

export const BanReason = codes(
  'CHAT_HATE',
  'CHAT_SPAM',
  'CHAT_SPAM_NOT_REDUCIBLE',
  'CHAT_RACISM',
  'GAME',
  'USERNAME',
  'EMOJI',
  'ROSE_ABUSE',
  'PROFILE_MSG',
  /** `SUICIDE` is leaving a running game; it is the one ban that the player can shorten. */
  'LOBBY_EXIT',
  'SUICIDE',
  'SUICIDE_NOT_REDUCIBLE',
  'PURCHASE_FRAUD',
  'XP_CHEATING',
  'LINKED_ACCOUNT_BANNED',
  'OTHER',
  'DISCRIMINATION',
)
export type BanReason = keyof typeof BanReason
