import {Appearance} from 'react-native'

/** A phone has no page around the app, but keyboards and the system's own dialogs. */
export const paintPage = (isDark: boolean, _color: string) => Appearance.setColorScheme(isDark ? 'dark' : 'light')
