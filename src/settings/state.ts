/** The settings, and the language that the player plays each kind of game in. They belong to the device. */
import {slice, type Query} from '~/base/store'
import {withoutRegion, type Settings} from '~/settings/records/settings'

const settings = slice('settings', {ofDevice: true})
/** Nothing until the start-up has read them. */
export const KEY_SETTINGS = settings.key<Settings>('settings')
export const KEY_GAME_LANGUAGE = settings.key<string>('game-language')
export const KEY_ADVANCED_LANGUAGE = settings.key<string>('advanced-game-language')
export const KEY_CRAZY_LANGUAGE = settings.key<string>('crazy-game-mode-language')
export const KEY_CUSTOM_LANGUAGE = settings.key<string>('custom-game-language')
export const KEY_RANKED_LANGUAGE = settings.key<string>('ranked-game-language')

export const settingsSet = settings.sets('SET_SETTINGS', {settings: KEY_SETTINGS})
export const gameLanguagesSet = settings.sets('SET_LANGUAGES', {
  gameLanguage: KEY_GAME_LANGUAGE,
  advancedLanguage: KEY_ADVANCED_LANGUAGE,
  crazyLanguage: KEY_CRAZY_LANGUAGE,
  customLanguage: KEY_CUSTOM_LANGUAGE,
  rankedLanguage: KEY_RANKED_LANGUAGE,
})
/** The name is older than the choice of a language for the app itself. */
export const gameLanguageSet = settings.sets('SET_APP_LANGUAGE', {language: KEY_GAME_LANGUAGE})
export const advancedLanguageSet = settings.sets('SET_ADVANCED_LANGUAGE', {language: KEY_ADVANCED_LANGUAGE})
export const crazyLanguageSet = settings.sets('SET_CRAZY_LANGUAGE', {language: KEY_CRAZY_LANGUAGE})
export const customLanguageSet = settings.sets('SET_CUSTOM_LANGUAGE', {language: KEY_CUSTOM_LANGUAGE})
export const rankedLanguageSet = settings.sets('SET_RANKED_LANGUAGE', {language: KEY_RANKED_LANGUAGE})

/** One setting, so that a view is drawn again only when this one changes: `useQuery(setting('showDeadOverlay'))`. */
export const setting =
  <Name extends keyof Settings>(name: Name): Query<Settings[Name] | undefined> =>
  state =>
    KEY_SETTINGS(state)?.[name]

/** The app's language as games name it. */
export const appGameLanguage: Query<string | undefined> = state => withoutRegion(KEY_SETTINGS(state)?.appLanguage)
