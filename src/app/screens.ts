/** Every screen of the app: each feature tells where its components are. */
import type {ComponentType} from 'react'
import {SplashScreen} from '~/app/start/SplashScreen'
import {SCREEN_ALERT_MODAL_DISPATCHER, SCREEN_SPLASH} from '~/base/screenIds'
import {settingsScreens} from '~/settings/screens'

export type Load = () => Promise<ComponentType<any>>
export const screens: {readonly [id: string]: Load} = {
  // Shown at once: it comes with the first script.
  [SCREEN_SPLASH]: async () => SplashScreen,
  [SCREEN_ALERT_MODAL_DISPATCHER]: () => import('~/app/dialogs/AlertModalDispatcherScreen').then(file => file.AlertModalDispatcherScreen),
  ...settingsScreens,
}
