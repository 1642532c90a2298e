/** The settings, and the language that the player plays each kind of game in. They belong to the device. */
import {slice, type Query} from '~/base/store'
import type {Settings} from '~/settings/records/settings'

const settings = slice('settings', {ofDevice: true})
export const KEY_SETTINGS = settings.key<Settings>('settings')
const KEY_GAME_LANGUAGE = settings.key<string>('game-language')
const KEY_ADVANCED_LANGUAGE = settings.key<string>('advanced-game-language')
const KEY_CRAZY_LANGUAGE = settings.key<string>('crazy-game-mode-language')
const KEY_CUSTOM_LANGUAGE = settings.key<string>('custom-game-language')
const KEY_RANKED_LANGUAGE = settings.key<string>('ranked-game-language')

export const SET_SETTINGS = settings.sets('SET_SETTINGS', {settings: KEY_SETTINGS})
export const SET_LANGUAGES = settings.sets('SET_LANGUAGES', {
  gameLanguage: KEY_GAME_LANGUAGE, advancedLanguage: KEY_ADVANCED_LANGUAGE, crazyLanguage: KEY_CRAZY_LANGUAGE,
  customLanguage: KEY_CUSTOM_LANGUAGE, rankedLanguage: KEY_RANKED_LANGUAGE,
})

export const settingsSelectors = {
  settings: KEY_SETTINGS,
  appLanguage: (state => KEY_SETTINGS(state)?.appLanguage) satisfies Query<string | undefined>,
  gameLanguage: KEY_GAME_LANGUAGE, advancedLanguage: KEY_ADVANCED_LANGUAGE, crazyLanguage: KEY_CRAZY_LANGUAGE,
  customLanguage: KEY_CUSTOM_LANGUAGE, rankedLanguage: KEY_RANKED_LANGUAGE,
}
