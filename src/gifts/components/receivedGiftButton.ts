/*
 * Describes, as plain data, a side button that shows while a gift is unread and opens the received
 * gift.
 */
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import type {SideButton} from '~/dashboard/sideButton'
import {MODAL_RECEIVED_GIFT} from '~/gifts/dialogIds'
import {hasUnreadGift} from '~/gifts/state'

export const receivedGiftButton: SideButton = {
  // A function, so that the text is read when needed.
  name: () => strings.home_gift,
  rank: 'claim',
  isShown: hasUnreadGift,
  picture: 'gift_received',
  press: () => showModal(MODAL_RECEIVED_GIFT),
}
