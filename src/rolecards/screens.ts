/*
 * Maps the hub's screen id to a loader that imports its module when called.
 */
import {SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'

export const roleCardScreens = {
  [SCREEN_ROLE_CARDS_HUB]: () => import('~/rolecards/hub/RoleCardsHubScreen').then(file => file.RoleCardsHubScreen),
}
