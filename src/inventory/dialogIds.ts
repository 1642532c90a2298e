import {modalId} from '~/base/modals'
import type {Avatar} from '~/inventory/records/avatar'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {Claimable} from '~/inventory/records/claimable'
import type {RoleIcon} from '~/inventory/records/roleIcon'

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
/** Without data it is about the outfit that the player wears. */
export const MODAL_SHARE_AVATAR_CODE = modalId.stack<{readonly playerId?: string; readonly avatarSlot?: AvatarSlot}>(
  'MODAL_SHARED_AVATAR',
)
export const MODAL_SHARE_AVATAR_IMAGE = modalId.stack<{readonly avatar?: Avatar}>('MODAL_SHARE_AVATAR_IMAGE')
export const MODAL_LOYALTY_TOKENS_INFO = modalId.stack('MODAL_LOYALTY_TOKENS_INFO')
export const MODAL_ROLE_ICON_INFO = modalId.single<{readonly roleIcon?: RoleIcon}>('MODAL_ROLE_ICON_INFO')
export const MODAL_PROFILE_ICON_COLOR_PICKER = modalId.single('MODAL_PROFILE_ICON_COLOR_PICKER')
export const MODAL_RANDOM_ITEMS_FILTER = modalId.single('MODAL_RANDOM_ITEMS_FILTER')
export const MODAL_INVENTORY_FILTER_AND_SORT = modalId.single<{readonly isRoleIcons?: boolean}>(
  'MODAL_INVENTORY_FILTER_AND_SORT',
)
export const MODAL_AVATAR_ITEMS_TAGGING = modalId.stack('MODAL_AVATAR_ITEMS_TAGGING')
