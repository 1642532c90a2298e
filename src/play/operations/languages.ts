/** Each kind of game is played in one of several languages, and the player's choice is remembered for each kind. */
import type {Operation, Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {activeGameModes} from '~/play/state/modes'
import {GameMode, GameModeCategory, gameModeToLanguage, languageToGameMode} from '~/play/records/gameModes'
import {
  setAdvancedLanguage,
  setCrazyLanguage,
  setCustomLanguage,
  setGameLanguage,
  setRankedLanguage,
} from '~/settings/operations'
import {
  appGameLanguage,
  KEY_ADVANCED_LANGUAGE,
  KEY_CRAZY_LANGUAGE,
  KEY_CUSTOM_LANGUAGE,
  KEY_GAME_LANGUAGE,
  KEY_RANKED_LANGUAGE,
} from '~/settings/state'

const {QUICK, ADVANCED, CRAZY_FUN, CUSTOM, RANKED} = GameModeCategory

/** A language without a name here is not offered. */
export const languageNames: {readonly [language: string]: TextKey} = {
  [GameMode.EARLY_BIRD]: 'dashboard_sandbox',
  [GameMode.SANDBOX]: 'dashboard_sandbox',
  en: 'settings_lang_english',
  tr: 'settings_lang_turkish',
  de: 'settings_lang_german',
  fr: 'settings_lang_french',
  pt: 'settings_lang_portuguese',
  th: 'settings_lang_thai',
  ru: 'settings_lang_russian',
  es: 'settings_lang_spanish',
  nl: 'settings_lang_dutch',
  vi: 'settings_lang_vietnamese',
  it: 'settings_lang_italian',
  ms: 'settings_lang_malay',
  ro: 'settings_lang_romanian',
  cs: 'settings_lang_czech',
}

const remembered: {
  readonly [category: string]:
    | {readonly read: Query<string | undefined>; readonly keep: (language: string) => Operation<Promise<void>>}
    | undefined
} = {
  [QUICK]: {read: KEY_GAME_LANGUAGE, keep: setGameLanguage},
  [ADVANCED]: {read: KEY_ADVANCED_LANGUAGE, keep: setAdvancedLanguage},
  [CRAZY_FUN]: {read: KEY_CRAZY_LANGUAGE, keep: setCrazyLanguage},
  [CUSTOM]: {read: KEY_CUSTOM_LANGUAGE, keep: setCustomLanguage},
  [RANKED]: {read: KEY_RANKED_LANGUAGE, keep: setRankedLanguage},
}
const NONE: readonly string[] = []
/** The game modes of a kind, one for each language, in the servers' order. */
export const offeredGameModes =
  (category: string): Query<readonly string[]> =>
  state =>
    activeGameModes(state)[category]?.languageGameModes ?? NONE

export const keptLanguage =
  (category: string): Query<string | undefined> =>
  state =>
    remembered[category]?.read(state)
export const keepLanguage =
  (category: string, language: string): Operation<Promise<void>> =>
  async dispatch => {
    await dispatch(remembered[category]?.keep(language) ?? (async () => {}))
  }

export const keepIfOffered =
  (category: string, language: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const languages = offeredGameModes(category)(getState()).map(gameMode => gameModeToLanguage(gameMode))
    if (languages.includes(language)) await dispatch(keepLanguage(category, language))
  }

/** Whether one choice can stand for all of these. */
export const haveSameLanguage =
  (categories: readonly string[]): Query<boolean> =>
  state =>
    new Set(categories.map(category => keptLanguage(category)(state))).size === 1

/** The game mode id under which the player joins a game of that kind. */
export const gameModeToJoin =
  (category: string): Query<string> =>
  state =>
    languageToGameMode(keptLanguage(category)(state) ?? GameMode.DEFAULT, category, offeredGameModes(category)(state))

/**
 * Sees to it that the player's choice is one that is offered: otherwise the app's language takes its place, or else the
 * first one. True when it had to choose.
 */
export const settleLanguage =
  (category: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const state = getState()
    const offered = offeredGameModes(category)(state)
    const kept = keptLanguage(category)(state)
    const isOffered = (language: string | undefined) =>
      !!language && offered.some(gameMode => gameModeToLanguage(gameMode) === language)
    if (!remembered[category] || isOffered(kept)) return false
    const own = appGameLanguage(state)
    const language = isOffered(own) ? own : gameModeToLanguage(offered[0])
    // While nothing is offered the choice stays as it is.
    if (!language) return false
    await dispatch(keepLanguage(category, language))
    return true
  }

/** As the list shows them: the app's own language first. */
export const languagesToChoose = (offered: readonly string[], appLanguage: string | undefined): readonly string[] => {
  const languages = offered
    .toSorted()
    .map(gameMode => gameModeToLanguage(gameMode))
    .filter(language => language !== undefined && language in languageNames) as string[]
  return appLanguage && languages.includes(appLanguage)
    ? [appLanguage, ...languages.filter(language => language !== appLanguage)]
    : languages
}
