/*
 * Makes a side button that shows while a gift is unread and opens the dialog for received gifts.
 */
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {sideButton} from '~/dashboard/components/sideButton'
import {MODAL_RECEIVED_GIFT} from '~/gifts/dialogIds'
import {hasUnreadGift} from '~/gifts/state'

export const ReceivedGiftButton = sideButton({
  isShown: hasUnreadGift,
  picture: 'gift_received',
  // Read when called, not when the module loads.
  label: () => strings.gift_received_button,
  press: () => showModal(MODAL_RECEIVED_GIFT),
})
