/** Two ways to learn the game. */
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, SCREEN_TUTORIAL_INTRO} from '~/base/screenIds'
import type {Operation} from '~/base/store'

/** The idea of the game in three pictures. */
export const startV1Tutorial = (): Operation<Promise<void>> => () => NavigationService.push(SCREEN_TUTORIAL_INTRO)
/** A game against bots that explains itself. */
export const startV2Tutorial = (): Operation<Promise<void>> => () =>
  NavigationService.reset(SCREEN_GAME, {tutorial: true})
