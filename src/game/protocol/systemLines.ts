/**
 * Chat lines that the server does not write out: it sends a key with arguments, and the app says them in the player's language.
 * `stringKeys` names those keys and arguments that other code asks for.
 */

export const stringKeys = {
  STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_TO: 'game-role-card-ability-whisper-used-to',
  STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_FROM: 'game-role-card-ability-whisper-used-from',
  STRING_GAME_PRIVATE_MESSAGE_TO: 'game-private-message-to',
  STRING_GAME_PRIVATE_MESSAGE_FROM: 'game-private-message-from',
  STRING_GAME_DAY_DISCUSSION_INTRO: 'game-day-discussion-intro',
  STRING_GAME_WEREWOLVES_CHAT_NIGHT_INTRO: 'game-werewolves-chat-night-intro',
  STRING_GAME_ZOMBIE_CHAT_NIGHT_INTRO: 'game-zombie-chat-night-intro',
  STRING_GAME_ROSE_FROM_PLAYER: 'game-rose-from-player',
  STRING_GAME_ROSE_TO_PLAYER: 'game-rose-to-player',
  PARAM_PLAYER: 'player',
  PARAM_PLAYER_USERNAME: 'player-username',
  PARAM_PLAYER_ROLE: 'player-role',
  PARAM_PLAYER_AURA: 'player-aura',
  PARAM_TEAM: 'team',
  PARAM_DAY: 'day',
  PARAM_REQUIRED_VOTE_COUNT: 'required-vote-count',
  PARAM_COUNT: 'count',
} as const

/** The name comes with the seat's number: "5 Robin". */
interface Named {
  readonly 'player-id': string
  readonly 'player-username': string
}
interface Unmasked extends Named {
  readonly 'player-role'?: string | undefined
}
interface OfDay {
  readonly day: number
}
/** The app writes these itself, for the player who gives or gets them before a game. */
interface Roses {
  readonly player: {readonly 'player-username': string}
  readonly count: number
}

/** Fills one gap of a text: a word, a number, a player (with a role or an aura), a team, or a list of names. */
export type ResultArgument = string | number | Unmasked | (Named & {readonly 'player-aura': string}) | {readonly team: string} | readonly string[]

/** Each line by its key, with its arguments. */
export interface SystemLines {
  'lobby-welcome': {readonly 'game-mode': string}
  'lobby-player-joined': Named
  'lobby-player-left': Named
  /** Counts in one line: each second takes the place of the one before. */
  'game-start-countdown': {readonly 'remaining-seconds': number; readonly 'total-seconds': number}

  'game-day-discussion-intro': OfDay & {readonly weather?: string | undefined}
  'game-werewolves-chat-night-intro': OfDay
  'game-zombie-chat-night-intro': OfDay
  'game-day-voting-intro': {readonly 'required-vote-count': number}
  'game-discussion-skipped': {}
  'game-night-without-victims': OfDay

  /** The cause is one of `killedCauses`; the role is missing when it stays hidden. */
  'game-player-died': Unmasked & {readonly cause: string}
  'game-day-vote-result-kill': Unmasked
  'game-day-vote-result-nobody': {}
  /** As in the event of this name: whose power it was. */
  'game-player-revived': Named & {readonly medium?: boolean; readonly ritualist?: boolean; readonly wolf_summoner?: boolean}
  'game-player-took-seat': Named
  'game-role-shown': Unmasked

  /** For the seeker alone. */
  'game-seer-result': Unmasked
  'game-aura-seer-result': Named & {readonly 'player-aura': string}
  /** Any role's own line, so that roles need no keys here: `text` is the key of one of the app's texts. */
  'game-role-result': {readonly role: string; readonly text: string; readonly args: readonly ResultArgument[]}

  'game-rose-from-player': Roses
  'game-rose-to-player': Roses

  /** `players` are those who have won. */
  'game-over-winners': {readonly status: string; readonly players: readonly string[]}
}
export type SystemLine = keyof SystemLines
