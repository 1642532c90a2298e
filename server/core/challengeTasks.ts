/** What challenges ask for, and how much a finished game counts for each. */
export interface PlayedGame {
  readonly team: string
  readonly gridIdx: number
  readonly hasWon: boolean
  readonly survived: boolean
  readonly days: number
}

export interface Task {
  /**
   * Gets the target and not the progress, so the text stays the same while the count grows.
   */
  readonly describe: (target: number) => string
  readonly iconName: string
  readonly icon2Name?: string
  /**
   * `advanceChallenges` turns the result into a number: true is 1, false is 0, and 0 leaves the
   * challenge as it was. A number is added whole, so one game of 5 days brings `nights` 5 steps
   * further.
   */
  readonly count: (game: PlayedGame) => number | boolean
  /** The types of the talismans that help. */
  readonly talismanTypes?: readonly string[]
  /** Each seat counts once. */
  readonly perSeat?: boolean
}

const games = (count: number) => (count === 1 ? 'a game' : `${count} games`)

/**
 * `satisfies` checks the entries against `Task` but keeps their literal keys, so `TaskId` is a
 * union of these names and a row with a misspelt task does not compile.
 */
export const tasks = {
  finish: {describe: n => `Finish ${games(n)}`, iconName: 'challenge_play', count: () => 1},
  win: {describe: n => `Win ${games(n)}`, iconName: 'challenge_win', count: ({hasWon}) => hasWon},
  survive: {describe: n => `Survive ${games(n)}`, iconName: 'challenge_survive', count: ({survived}) => survived},
  nights: {describe: n => `Play through ${n} nights`, iconName: 'challenge_nights', count: ({days}) => days},
  village: {
    describe: n => `Play ${games(n)} for the village`,
    iconName: 'icon_villager_filled',
    count: ({team}) => team === 'VILLAGER',
    talismanTypes: ['TEAM_VILLAGER', 'SEER', 'DOCTOR'],
  },
  wolves: {
    describe: n => `Play ${games(n)} as a werewolf`,
    iconName: 'icon_werewolf_filled',
    count: ({team}) => team === 'WEREWOLF',
    talismanTypes: ['TEAM_WEREWOLF', 'WEREWOLF'],
  },
  villageWins: {
    describe: n => `Win ${games(n)} with the village`,
    iconName: 'icon_villager_filled',
    icon2Name: 'challenge_win',
    count: ({team, hasWon}) => hasWon && team === 'VILLAGER',
    talismanTypes: ['TEAM_VILLAGER', 'SEER', 'DOCTOR'],
  },
  wolfWins: {
    describe: n => `Win ${games(n)} with the werewolves`,
    iconName: 'icon_werewolf_filled',
    icon2Name: 'challenge_win',
    count: ({team, hasWon}) => hasWon && team === 'WEREWOLF',
    talismanTypes: ['TEAM_WEREWOLF', 'WEREWOLF'],
  },
  seats: {
    describe: n => `Play from ${n} different seats`,
    iconName: 'challenge_seats',
    // Seats 0 to 15 count; seat 16 gives false and brings no progress.
    count: ({gridIdx}) => gridIdx < 16,
    perSeat: true,
  },
  // Games do not count; see `countCardUpgrade`.
  upgrade: {describe: n => `Upgrade ${n} role cards`, iconName: 'icon_cards', count: () => 0},
  withOldPal: {
    describe: n => `Old pals: finish ${games(n)}`,
    iconName: 'challenge_pals',
    // Counts like `finish`; the difference is that `challengesOf` adds this task only for a player
    // with an old pal.
    count: () => 1,
  },
} satisfies Record<string, Task>
export type TaskId = keyof typeof tasks
