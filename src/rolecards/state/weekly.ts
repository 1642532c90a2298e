import type {Query} from '~/base/store'
import {hintIds} from '~/intros/ids'
import {hintEnabled} from '~/intros/state'
import {KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT} from '~/rolecards/state/keys'
import {featureFlag} from '~/settings/featureFlags/state'

export const weeklyCardsAreClaimable: Query<boolean> = state =>
  KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT(state) > 0
/** Whoever has had lent cards before gets the new ones without the explanation. */
export const quickClaimCards: Query<boolean> = state =>
  !hintEnabled(hintIds.WEEKLY_FREE_ROLE_CARDS_HIND)(state) && featureFlag('season42QOLEnabled')(state)
