import {MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {MODAL_CLAIM_AVATAR_SLOT, MODAL_CLAIM_ITEM} from '~/inventory/dialogIds'

export const inventoryDialogs = {
  [MODAL_CLAIM_ITEM]: () => import('~/inventory/dialogs/ClaimItemModal').then(file => file.ClaimItemModal),
  [MODAL_CLAIM_AVATAR_SLOT]: () =>
    import('~/inventory/dialogs/ClaimAvatarSlotModal').then(file => file.ClaimAvatarSlotModal),
  [MODAL_SWITCH_AVATAR]: () => import('~/inventory/dialogs/SwitchAvatarModal').then(file => file.SwitchAvatarModal),
}
