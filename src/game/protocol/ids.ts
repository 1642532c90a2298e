/** The words that both sides of a game use: phases, statuses, votings and ways to die. */

export const gamePhases = {NIGHT: 'night', DAY_DISCUSSION: 'day-discussion', DAY_VOTING: 'day-voting'} as const
export type GamePhase = (typeof gamePhases)[keyof typeof gamePhases]

export const gameStatuses = {
  /** Friends or the host of a custom game are still choosing. */
  LOBBY_SETUP: 'lobby-setup',
  /** The waiting room of a game that starts by itself. */
  LOBBY_INTRO: 'lobby',
  DRAFTING: 'drafting',
  STARTING: 'starting',
  RUNNING: 'running',
  GAME_OVER: 'game-over',
} as const
export type GameStatus = (typeof gameStatuses)[keyof typeof gameStatuses]

export const votingIds = {
  VOTING_WEREWOLVES: 'werewolves',
  VOTING_ZOMBIE: 'zombies',
  VOTING_DAY_VILLAGE: 'day-village',
  VOTING_SERIAL_KILLER: 'serial-killer',
  VOTING_INSTIGATOR: 'instigator',
} as const
export type VotingId = (typeof votingIds)[keyof typeof votingIds]

const causes = [
  'WEREWOLVES_VOTE',
  'WEREWOLVES_VOTE_TOXIC',
  'WEREWOLF_FRENZY',
  'JUNIOR_WEREWOLF',
  'VILLAGE_VOTE',
  'SUICIDE',
  'SERIAL_KILLER',
  'BANDIT_KILL',
  'MARKSMAN_SHOT',
  'MARKSMAN_BACKFIRE',
  'BOMBER',
  'HOT_POTATO',
  'ARSONIST_IGNITE',
  'GUNNER',
  'JAILER',
  'VIGILANTE',
  'LOVER',
  'SECT_LEADER_SUICIDE',
  'SECT_LEADER_SACRIFICE_TARGET',
  'SECT_LEADER_SACRIFICE_MEMBER',
  'WEATHER_THUNDERSTORM',
  'INSTIGATOR',
  'ALCHEMIST_KILL',
  'ASTRONOMER_KILLED_VILLAGER',
  'ASTRONOMER_METEOR_SHOWER',
  'BULLY_ROCK',
  'EVIL_DETECTIVE',
  'JUDGE_HAS_WRONGFULLY_CONVICTED',
  'JUDGE_HAS_RIGHTFULLY_CONVICTED',
  'SPLIT_WOLF',
  'SPLIT_WOLF_TARGET',
  'WARDEN',
  'WARDEN_SUICIDE',
  'CANNIBAL_EAT',
  'PRIEST_KILL',
  'PRIEST_SUICIDE',
  'FORGER_SWORD_KILL',
  'BEAST_HUNTER_TRAP',
  'TRAPPER_TRAP',
  'WITCH',
  'EVENT_EASTER_BUNNY',
  'PARTY_WOLF_KILL',
  'AVENGER',
  'CORRUPTOR',
  'ILLUSIONIST',
  'SIREN',
  'BLIGHT',
  'SHAPESHIFTER',
  'HEADLESS_HORSEMAN',
  'EVIL_SANTA',
  'PRAYER_KILL',
  'PUMPKIN_DEALER_BULLET',
  'PUMPKIN_DEALER_PRICE',
  'YULE_WOLF_SACRIFICE',
  'CANDY_WOLF',
  'HARLOT_VISIT',
  'GHOST_LADY',
  'WOUNDS',
] as const
export type KilledCause = (typeof causes)[number]
/** Why a player died. `SUICIDE` is also the cause of one who left a running game. */
export const killedCauses = Object.fromEntries(causes.map(cause => [cause, cause])) as {readonly [Cause in KilledCause]: Cause}
