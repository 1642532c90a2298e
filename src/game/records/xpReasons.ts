/** What players get experience for. The first table names the game's result; the rest comes on top of it. */
import type {TextKey} from '~/base/texts/strings'

/**
 * Loose on purpose: `titleIn` can look up a reason that is only known as a string. With
 * `satisfies`, each table below keeps its own exact keys, and a title that is no `TextKey` fails
 * to compile.
 */
type Titles = {readonly [reason: string]: TextKey}

/**
 * Not each key here begins with `GAME_RESULT_`: `CUSTOM_PLAY_GAME` and `CRAZY_FUN_PLAY_GAME` stand
 * here as well, so a test for the prefix cannot replace the lookup.
 */
const results = {
  GAME_RESULT_WIN_VILLAGE: 'game_over_xp_village',
  GAME_RESULT_WIN_WEREWOLVES: 'game_over_xp_werewolves',
  GAME_RESULT_WIN_FOOL: 'game_over_xp_fool',
  GAME_RESULT_WIN_SERIAL_KILLER: 'game_over_xp_serial_killer',
  GAME_RESULT_WIN_HEADHUNTER: 'game_over_xp_headhunter',
  GAME_RESULT_WIN_ARSONIST: 'game_over_xp_arsonist',
  GAME_RESULT_WIN_SECT_LEADER: 'game_over_xp_sect_leader',
  GAME_RESULT_WIN_SECT_MEMBER: 'game_over_xp_sect',
  GAME_RESULT_WIN_CUPID: 'game_over_xp_cupid',
  GAME_RESULT_WIN_LOVER: 'game_over_xp_lover',
  GAME_RESULT_WIN_ROW: 'game_over_xp_row',
  GAME_RESULT_WIN_INSTIGATOR: 'game_over_instigators_win',
  GAME_RESULT_WIN_BY_KILL_PRESIDENT: 'game_over_president_killed',
  GAME_RESULT_TIE: 'game_over_xp_tie',
  CUSTOM_PLAY_GAME: 'game_over_xp_custom_game',
  CRAZY_FUN_PLAY_GAME: 'game_over_xp_crazy_fun_game',
  GAME_RESULT_WIN_ZOMBIE: 'game_over_xp_zombie',
  GAME_RESULT_WIN_BOMBER: 'game_over_xp_bomber',
  GAME_RESULT_WIN_CORRUPTOR: 'game_over_xp_corruptor',
  GAME_RESULT_WIN_CANNIBAL: 'game_over_xp_cannibal',
  GAME_RESULT_WIN_ILLUSIONIST: 'game_over_xp_illusionist',
  GAME_RESULT_WIN_ASSASSIN: 'game_over_xp_assassin',
  GAME_RESULT_WIN_BANDIT: 'game_over_xp_bandit',
  GAME_RESULT_WIN_ALCHEMIST: 'game_over_xp_alchemist',
  GAME_RESULT_WIN_EVIL_DETECTIVE: 'game_over_xp_evil_detective',
  GAME_RESULT_WIN_SIREN: 'game_over_xp_siren',
  GAME_RESULT_WIN_ANARCHIST: 'game_over_xp_anarchist',
  GAME_RESULT_WIN_BLIGHT: 'game_over_xp_blight',
  GAME_RESULT_WIN_SHAPESHIFTER: 'game_over_xp_shapeshifter',
  GAME_RESULT_WIN_HEADLESS_HORSEMAN: 'game_over_xp_headless_horseman',
  GAME_RESULT_WIN_EVIL_SANTA: 'game_over_xp_evil_santa',
} as const satisfies Titles

/**
 * Shares no key with `results`, so a reason has its title in one of the two at most. The text keys
 * follow no pattern, as in `CHALLENGE_COMPLETED_DAILY` with `game_over_challenge_xp`, so a new
 * reason needs its entry written out.
 */
const extras = {
  GAME_FINISHED: 'game_over_xp_finished',
  FIRST_GAMES: 'game_over_xp_first_games',
  FIRST_WIN_OF_THE_DAY: 'game_over_xp_first_win_of_the_day',
  FIRST_WIN: 'game_over_xp_first_win',
  CONSECUTIVE_GAMES: 'game_over_xp_consecutive_games',
  GAME_WITH_FRIENDS: 'game_over_xp_game_with_friends',
  CUSTOM_GAMES_WIN: 'game_over_xp_custom_game_win',
  CRAZY_FUN_GAME_WIN: 'game_over_xp_crazy_fun_game_win',
  WIN_STREAK: 'game_over_win_streak',
  SPECTATE: 'game_over_xp_spectated',
  CHALLENGE_COMPLETED_DAILY: 'game_over_challenge_xp',
  HERO_JOINED: 'game_over_xp_hero',
  ROLE_CARD_BONUS_WIN: 'game_ability_bonus_xp_win',
  ROLE_CARD_BONUS_FRIENDS: 'game_ability_bonus_xp_friends',
  ROLE_CARD_BONUS_CLAN: 'game_ability_bonus_xp_clan',
  ROLE_CARD_BONUS_TALISMAN: 'game_ability_bonus_xp_talisman',
  GAME_EVIL_ALLIANCE_WIN: 'game_over_xp_evil_alliance',
  VIP_SUBSCRIPTION_BONUS: 'game_over_xp_subscription',
} as const satisfies Titles

/**
 * Its role card reason has another key than the one in `battlePass`, though both show the same
 * text.
 */
const clanQuest = {
  ROLE_CARD_BONUS_QUEST: 'common_role_card',
  DOUBLE_XP: 'game_over_xp_double_xp',
} as const satisfies Titles
/**
 * `DOUBLE_XP_EVENT_BP` and `DOUBLE_XP` are two reasons with a title each; neither stands in for
 * the other.
 */
const battlePass = {
  ROLE_CARD_BONUS_BP: 'common_role_card',
  DOUBLE_XP_EVENT_BP: 'game_over_xp_double_xp_event',
  DOUBLE_XP: 'game_over_xp_double_xp',
} as const satisfies Titles
/**
 * The text for `DOUBLE_XP` is the same in each group that has it, so the title does not tell which
 * group an amount belongs to. Whoever looks it up has to keep the group.
 */
const bonuses = {DOUBLE_XP: 'game_over_xp_double_xp', XP_BOOSTER: 'common_xp_booster'} as const satisfies Titles

/** The names, and for each group its titles. `DOUBLE_XP` stands in three of them, each with an amount of its own. */
export const AwardedXpReason = {results, extras, clanQuest, battlePass, bonuses}
/**
 * Looks at the table's own keys only; a plain index would find inherited members for a reason such
 * as `constructor`. `FIRST_WIN` gives `game_over_xp_first_win` in `extras` but undefined in
 * `results`. A reason that is unknown or left out gives undefined too, and the caller has to deal
 * with that.
 */
export const titleIn = (titles: Titles, reason = ''): TextKey | undefined =>
  Object.hasOwn(titles, reason) ? titles[reason] : undefined
