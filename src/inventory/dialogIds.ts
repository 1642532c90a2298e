/*
 * Names the inventory's dialogs and ties to each id the type of data it is opened with. Code that
 * opens a dialog can import from here without importing the dialog itself, as the record imports
 * are types and vanish at run time. The string given to modalId is independent of the constant's
 * name: MODAL_SHARE_AVATAR_CODE uses 'MODAL_SHARED_AVATAR'.
 */
import {modalId} from '~/base/modals'
import type {Avatar} from '~/inventory/records/avatar'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {Claimable} from '~/inventory/records/claimable'
import type {RoleIcon} from '~/inventory/records/roleIcon'

/**
 * Shared by both claim dialogs, so a change here affects whoever opens either.
 */
interface ClaimData {
  readonly item: Claimable
  /** Follows the purchase, even if the dialog has been closed by then. */
  readonly onClaimed?: (() => void) | undefined
}
export const MODAL_CLAIM_ITEM = modalId<ClaimData>('MODAL_CLAIM_ITEM')
export const MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM = modalId<ClaimData>(
  'MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM',
)
export const MODAL_CLAIM_AVATAR_SLOT = modalId('MODAL_CLAIM_AVATAR_SLOT')
export const MODAL_UPGRADE_TALISMAN = modalId('MODAL_UPGRADE_TALISMAN')
export const MODAL_FAVOURITE_EMOJI = modalId('MODAL_FAVOURITE_EMOJI')
/** Without data it is about the outfit that the player wears. */
export const MODAL_SHARE_AVATAR_CODE = modalId<{readonly playerId?: string; readonly avatarSlot?: AvatarSlot}>(
  'MODAL_SHARED_AVATAR',
)
/**
 * The avatar is optional, so the dialog has to cope with being opened without one.
 */
export const MODAL_SHARE_AVATAR_IMAGE = modalId<{readonly avatar?: Avatar}>('MODAL_SHARE_AVATAR_IMAGE')
export const MODAL_LOYALTY_TOKENS_INFO = modalId('MODAL_LOYALTY_TOKENS_INFO')
export const MODAL_ROLE_ICON_INFO = modalId<{readonly roleIcon?: RoleIcon}>('MODAL_ROLE_ICON_INFO')
export const MODAL_PROFILE_ICON_COLOR_PICKER = modalId('MODAL_PROFILE_ICON_COLOR_PICKER')
export const MODAL_RANDOM_ITEMS_FILTER = modalId('MODAL_RANDOM_ITEMS_FILTER')
export const MODAL_INVENTORY_FILTER_AND_SORT = modalId<{readonly isRoleIcons?: boolean}>(
  'MODAL_INVENTORY_FILTER_AND_SORT',
)
export const MODAL_AVATAR_ITEMS_TAGGING = modalId('MODAL_AVATAR_ITEMS_TAGGING')
