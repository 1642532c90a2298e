import {modalId} from '~/base/modals'
import type {Avatar} from '~/inventory/records/avatar'
import type {Claimable} from '~/inventory/records/claimable'

export interface ClaimData {
  readonly item: Claimable
  readonly handleCloseModal?: (() => void) | undefined
}
export const MODAL_CLAIM_ITEM = modalId.stack<ClaimData>('MODAL_CLAIM_ITEM')
export const MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM = modalId.stack<ClaimData>(
  'MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM',
)
export const MODAL_CLAIM_AVATAR_SLOT = modalId.single('MODAL_CLAIM_AVATAR_SLOT')
export const MODAL_UPGRADE_TALISMAN = modalId.single('MODAL_UPGRADE_TALISMAN')
export const MODAL_FAVOURITE_EMOJI = modalId.single('MODAL_FAVOURITE_EMOJI')
export const MODAL_SHARE_AVATAR_CODE = modalId.stack<{readonly avatar?: Avatar}>('MODAL_SHARED_AVATAR')
export const MODAL_SHARE_AVATAR_IMAGE = modalId.stack<{readonly avatar?: Avatar}>('MODAL_SHARE_AVATAR_IMAGE')
export const MODAL_LOYALTY_TOKENS_INFO = modalId.stack('MODAL_LOYALTY_TOKENS_INFO')
