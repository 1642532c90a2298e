import {modalId} from '~/base/modals'
import type {RotatingLimitedOffer} from '~/shop/records/offers'

export const MODAL_GOLD_OFFER = modalId.single('MODAL_GOLD_OFFER')
export const MODAL_GET_BATTLE_PASS = modalId.stack('MODAL_GET_BATTLE_PASS')
export const MODAL_INTRO_OFFER_3 = modalId.stack('MODAL_INTRO_OFFER_3')
export const MODAL_AVATAR_ITEMS_SET_OFFER = modalId.stack<{readonly avatarItemSetOffer: RotatingLimitedOffer}>(
  'MODAL_AVATAR_ITEMS_SET_OFFER',
)
export const MODAL_AVATAR_ITEMS_OFFER = modalId.single<{readonly avatarItemsOffer: RotatingLimitedOffer}>(
  'MODAL_AVATAR_ITEMS_OFFER',
)
export const MODAL_EMOJI_OFFER = modalId.single<{readonly emojisOffer: RotatingLimitedOffer}>('MODAL_EMOJI_OFFER')
export const MODAL_BUNDLE_OFFER = modalId.stack<{readonly bundleOffer: RotatingLimitedOffer}>('MODAL_BUNDLE_OFFER')
export const MODAL_ADVANCED_ROLE_CARD_OFFER = modalId.stack<{readonly offer: RotatingLimitedOffer}>(
  'MODAL_ADVANCED_ROLE_CARD_OFFER',
)
export const MODAL_BASE_ROLE_CARD_OFFER = modalId.stack<{readonly offer: RotatingLimitedOffer}>(
  'MODAL_BASE_ROLE_CARD_OFFER',
)
