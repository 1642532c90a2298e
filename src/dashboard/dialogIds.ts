import {modalId} from '~/base/modals'
import type {ActiveXpBooster} from '~/inventory/records/ownedItems'

/** Any of home's questions that is a message with buttons. */
export const MODAL_QUESTION = modalId('MODAL_QUESTION')
/** Home's small buttons that have no place of their own. */
export const MODAL_HOME_MORE = modalId('MODAL_HOME_MORE')
export const MODAL_VETERAN_BADGE = modalId('MODAL_VETERAN_BADGE')
export const MODAL_FREE_DARK_MODE = modalId('MODAL_FREE_DARK_MODE')
export const MODAL_FEEDBACK_VOTING = modalId('MODAL_FEEDBACK_VOTING')
export const MODAL_XP_BOOSTER_PURCHASE = modalId<{readonly activeXpBooster: ActiveXpBooster}>(
  'MODAL_XP_BOOSTER_PURCHASE',
)
