import {modalId} from '~/base/modals'
import type {ActiveXpBooster} from '~/inventory/records/ownedItems'

export const MODAL_VETERAN_BADGE = modalId.single('MODAL_VETERAN_BADGE')
export const MODAL_FREE_DARK_MODE = modalId.single('MODAL_FREE_DARK_MODE')
export const MODAL_FEEDBACK_VOTING = modalId.single('MODAL_FEEDBACK_VOTING')
export const MODAL_XP_BOOSTER_PURCHASE = modalId.single<{readonly activeXpBooster: ActiveXpBooster}>(
  'MODAL_XP_BOOSTER_PURCHASE',
)
