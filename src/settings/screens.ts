/*
 * Loads the settings screen's module only when its id is asked for.
 */
import {SCREEN_SETTINGS} from '~/base/screenIds'

export const settingsScreens = {
  [SCREEN_SETTINGS]: () => import('~/settings/screens/SettingsScreen').then(file => file.SettingsScreen),
}
