/*
 * Maps each help screen to a loader, so that its code is imported only when asked for.
 */
import {SCREEN_HELP, SCREEN_TUTORIAL_INTRO} from '~/base/screenIds'

export const helpScreens = {
  [SCREEN_HELP]: () => import('~/app/help/HelpScreen').then(file => file.HelpScreen),
  [SCREEN_TUTORIAL_INTRO]: () => import('~/app/help/TutorialIntroScreen').then(file => file.TutorialIntroScreen),
}
