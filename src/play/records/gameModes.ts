/**
 * A game is joined under a game mode id, which says the kind of game and its language: "en", "advanced-de", "en-ranked".
 * The kinds are the categories; which of them are open, and in which languages, the game servers say.
 */
import type {TextKey} from '~/base/texts/strings'

/** The game mode ids that the app spells itself. */
export const GameMode = {
  DEFAULT: 'en',
  DEFAULT_EN: 'en',
  EN_RANKED: 'en-ranked',
  EARLY_BIRD: 'sandbox',
  SANDBOX: 'sandbox-2',
  CUSTOM: 'custom',
  /** The server's spelling; the category has a hyphen. */
  CRAZY_FUN: 'crazy_fun',
} as const

const QUICK = 'quick'
const ADVANCED = 'advanced'
const RANKED = 'ranked'
const SANDBOX = 'sandbox'
const SANDBOX_2 = 'sandbox-2'
const CUSTOM = 'custom'
const CRAZY_FUN = 'crazy-fun'

const categoryNameMap: {readonly [category: string]: TextKey | undefined} = {
  [QUICK]: 'dashboard_quick_game',
  [ADVANCED]: 'dashboard_advanced_game',
  [SANDBOX_2]: 'dashboard_sandbox',
  [CUSTOM]: 'common_custom_game',
  [CRAZY_FUN]: 'game_mode_fun_crazy',
  [RANKED]: 'common_ranked_games',
}

export const GameModeCategory = {
  QUICK,
  ADVANCED,
  RANKED,
  SANDBOX,
  SANDBOX_2,
  CUSTOM,
  CRAZY_FUN,
  /** The early test mode has no name of its own. */
  categoryNameMap,
  /** What a game with friends can be set to. */
  FRIEND_MODES: [ADVANCED, QUICK, SANDBOX_2, CRAZY_FUN],
  ALL_CATEGORIES_ORDER_DASHBOARD: [QUICK, ADVANCED, RANKED, SANDBOX, SANDBOX_2, CUSTOM, CRAZY_FUN],
} as const

/** In the order in which they are shown; kinds the app does not know come first. */
export const sortedCategories = (categories: readonly string[]) => {
  const order: readonly string[] = GameModeCategory.ALL_CATEGORIES_ORDER_DASHBOARD
  return [...categories].sort((a, b) => order.indexOf(a) - order.indexOf(b))
}

export function gameModeToGameModeCategory(gameMode: string | undefined) {
  if (!gameMode) return undefined
  if (gameMode.length === 2) return QUICK
  return (
    [CRAZY_FUN, ADVANCED, RANKED].find(category => gameMode.includes(category)) ??
    [SANDBOX_2, CUSTOM].find(category => gameMode === category)
  )
}

/** How the ids are spelled as long as the servers have listed none. */
export function usualGameMode(language: string, category: string) {
  if (category === ADVANCED || category === CRAZY_FUN) return `${category}-${language}`
  if (category === RANKED) return `${language}-${category}`
  return category === SANDBOX || category === SANDBOX_2 ? category : language
}

/** The id without its category, wherever that stands, and the category's number. A language and the sandbox give themselves. */
export const gameModeToLanguage = (gameMode: string | undefined) =>
  gameMode?.replace(/-?(advanced|crazy-fun|ranked)(-\d+)?-?/, '') || undefined

/** The id of the category's game in that language, as it stands in the category's `languageGameModes`. */
export const languageToGameMode = (language: string, category: string, languageGameModes: readonly string[]) =>
  languageGameModes.find(gameMode => gameModeToLanguage(gameMode) === language) ?? usualGameMode(language, category)
