/*
 * Ties home's id to a loader that imports the screen when called.
 */
import {SCREEN_HOME} from '~/base/screenIds'

export const dashboardScreens = {
  [SCREEN_HOME]: () => import('~/dashboard/screens/DashboardScreen').then(file => file.DashboardScreen),
}
