/** Every way in which a game can end, by the status that the server sends. */
import type {TextKey} from '~/base/texts/strings'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import type {PictureName} from '~assets/out/pictures'

/**
 * What the end of a game shows for one status. `text` is a key and not the wording:
 * `GameResult.getWinnerText` looks it up in `strings` when it is called. `role` is what
 * `getWinnerRole` hands on, so an entry without it, such as the one for the lovers, gives
 * undefined there, and callers must expect that.
 */
interface Ending {
  readonly text: TextKey
  /**
   * Required like `text`, so an entry that lacks a picture, or names one outside `PictureName`,
   * fails the type check and not the running game.
   */
  readonly picture: PictureName
  /** What the winners needed, where it is not to be the last ones alive. */
  readonly why?: TextKey
  /** Who has won alone. */
  readonly role?: Role
}
/**
 * These five statuses have names because `GameResult` compares against them as well. The table
 * below uses the same constants as its keys, so a comparison and its entry cannot drift apart. The
 * other statuses occur only as keys. The spelling has to match the server's exactly, since both
 * the comparison and the lookup are by the whole string.
 */
export const WON_BY_VILLAGE = 'STATUS_GAME_OVER_WINNER_VILLAGERS'
export const WON_BY_WEREWOLVES = 'STATUS_GAME_OVER_WINNER_WEREWOLVES'
export const WON_BY_LOVERS = 'STATUS_GAME_OVER_WINNER_LOVERS'
/**
 * `getWinnerText` puts the first winner's name into a separate sentence for this status. The
 * entry's own text is used only when the list of names is absent or empty.
 */
export const WON_BY_ASSASSIN = 'STATUS_GAME_OVER_WINNER_ASSASSIN'
/**
 * Here the names are joined into one sentence, as in "Ada, Ben and Cleo share the victory".
 * Without a list the entry's text stands in: "The assassins share the victory".
 */
export const ASSASSIN_TIE = 'STATUS_GAME_OVER_ASSASSIN_TIE'

/**
 * Read it through `endingOf`, which accepts own keys only: a plain object also inherits members
 * such as `toString`, and a bare lookup would return those as if they were endings. The keys are
 * typed as any string, so a misspelt status compiles and its game then shows "getWinnerText
 * unknown". The order of entries has no effect. The blank lines part three groups: endings without
 * a `role`, those won by one role, and rows and columns, again without a `role`. A new role ending
 * needs its `role` here, or `getWinnerRole` finds none.
 */
const endings: {readonly [status: string]: Ending} = {
  [WON_BY_VILLAGE]: {text: 'game_over_win_villagers', picture: 'winner_villagers', why: 'game_over_why_villagers'},
  [WON_BY_WEREWOLVES]: {
    text: 'game_over_win_werewolves',
    picture: 'winner_werewolves',
    why: 'game_over_why_werewolves',
  },
  [WON_BY_LOVERS]: {text: 'game_over_win_lovers', picture: 'winner_lovers', why: 'game_over_why_lovers'},
  [WON_BY_ASSASSIN]: {text: 'game_over_winner_assassin', picture: 'winner_assassin'},
  [ASSASSIN_TIE]: {text: 'game_over_assassin_tie', picture: 'winner_assassin_tie'},
  STATUS_GAME_OVER_TIE: {text: 'game_over_win_tie', picture: 'winner_tie', why: 'game_over_why_nobody'},
  STATUS_GAME_OVER_WINNER_INSTIGATORS: {text: 'game_over_instigators_win', picture: 'winner_instigators'},
  STATUS_GAME_OVER_PRESIDENT_KILLED: {
    text: 'game_over_president_killed',
    picture: 'winner_president_killed',
    why: 'game_over_why_president',
  },
  STATUS_GAME_OVER_WINNER_BANDIT: {text: 'game_over_bandits_wins', picture: 'winner_bandits'},

  STATUS_GAME_OVER_WINNER_FOOL: {
    text: 'game_over_win_fool',
    picture: 'winner_fool',
    why: 'game_over_why_fool',
    role: Roles.FOOL,
  },
  STATUS_GAME_OVER_WINNER_ANARCHIST: {
    text: 'game_over_winner_anarchist',
    picture: 'winner_anarchist',
    why: 'game_over_why_anarchist',
    role: Roles.ANARCHIST,
  },
  STATUS_GAME_OVER_WINNER_SERIAL_KILLER: {
    text: 'game_over_win_serial_killer',
    picture: 'winner_serial_killer',
    role: Roles.SERIAL_KILLER,
  },
  STATUS_GAME_OVER_WINNER_HEADHUNTER: {
    text: 'game_over_win_headhunter',
    picture: 'winner_headhunter',
    why: 'game_over_why_headhunter',
    role: Roles.HEADHUNTER,
  },
  STATUS_GAME_OVER_WINNER_ARSONIST: {text: 'game_over_win_arsonist', picture: 'winner_arsonist', role: Roles.ARSONIST},
  STATUS_GAME_OVER_WINNER_SECT_LEADER: {
    text: 'game_over_win_sect_leader',
    picture: 'winner_sect_leader',
    role: Roles.SECT_LEADER,
  },
  STATUS_GAME_OVER_WINNER_ZOMBIES: {text: 'game_over_winner_zombies', picture: 'winner_zombies', role: Roles.ZOMBIE},
  STATUS_GAME_OVER_WINNER_BOMBER: {text: 'game_over_winner_bomber', picture: 'winner_bomber', role: Roles.BOMBER},
  STATUS_GAME_OVER_WINNER_CORRUPTOR: {
    text: 'game_over_win_corruptor',
    picture: 'winner_corruptor',
    role: Roles.CORRUPTOR,
  },
  STATUS_GAME_OVER_WINNER_CANNIBAL: {text: 'game_over_win_cannibal', picture: 'winner_cannibal', role: Roles.CANNIBAL},
  STATUS_GAME_OVER_WINNER_ILLUSIONIST: {
    text: 'game_over_win_illusionist',
    picture: 'winner_illusionist',
    role: Roles.ILLUSIONIST,
  },
  STATUS_GAME_OVER_WINNER_ALCHEMIST: {
    text: 'game_over_win_alchemist',
    picture: 'winner_alchemist',
    role: Roles.ALCHEMIST,
  },
  STATUS_GAME_OVER_WINNER_EVIL_DETECTIVE: {
    text: 'game_over_win_evil_detective',
    picture: 'winner_evil_detective',
    role: Roles.EVIL_DETECTIVE,
  },
  STATUS_GAME_OVER_WINNER_SIREN: {text: 'game_over_win_siren', picture: 'winner_siren', role: Roles.SIREN},
  STATUS_GAME_OVER_WINNER_BLIGHT: {text: 'game_over_win_blight', picture: 'winner_blight', role: Roles.BLIGHT},
  STATUS_GAME_OVER_WINNER_SHAPESHIFTER: {
    text: 'game_over_win_shapeshifter',
    picture: 'winner_shapeshifter',
    role: Roles.SHAPESHIFTER,
  },
  STATUS_GAME_OVER_WINNER_HEADLESS_HORSEMAN: {
    text: 'game_over_win_headless_horseman',
    picture: 'winner_headless_horseman',
    role: Roles.HEADLESS_HORSEMAN,
  },
  STATUS_GAME_OVER_EVIL_SANTA: {text: 'game_over_win_evil_santa', picture: 'winner_evil_santa', role: Roles.EVIL_SANTA},

  STATUS_GAME_OVER_WINNER_FIRST_ROW: {text: 'game_over_win_first_row', picture: 'winner_row_1'},
  STATUS_GAME_OVER_WINNER_SECOND_ROW: {text: 'game_over_win_second_row', picture: 'winner_row_2'},
  STATUS_GAME_OVER_WINNER_THIRD_ROW: {text: 'game_over_win_third_row', picture: 'winner_row_3'},
  STATUS_GAME_OVER_WINNER_FOURTH_ROW: {text: 'game_over_win_fourth_row', picture: 'winner_row_4'},
  STATUS_GAME_OVER_WINNER_FIFTH_ROW: {text: 'game_over_win_fifth_row', picture: 'winner_row_5'},
  STATUS_GAME_OVER_WINNER_FIRST_COLUMN: {text: 'game_over_win_first_column', picture: 'winner_column_1'},
  STATUS_GAME_OVER_WINNER_SECOND_COLUMN: {text: 'game_over_win_second_column', picture: 'winner_column_2'},
  STATUS_GAME_OVER_WINNER_THIRD_COLUMN: {text: 'game_over_win_third_column', picture: 'winner_column_3'},
  STATUS_GAME_OVER_WINNER_FOURTH_COLUMN: {text: 'game_over_win_fourth_column', picture: 'winner_column_4'},
  STATUS_GAME_OVER_WINNER_FIFTH_COLUMN: {text: 'game_over_win_fifth_column', picture: 'winner_column_5'},
}
/** Nothing for a game that everybody has left, and for statuses that this version does not know. */
export const endingOf = (status = ''): Ending | undefined =>
  Object.hasOwn(endings, status) ? endings[status] : undefined
