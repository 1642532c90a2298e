/*
 * Ties the id of each gift dialog to a function that imports its component when called, so the
 * code loads only then.
 */
import {MODAL_GIFT_LOG, MODAL_GIFT_OFFER_INFO, MODAL_RECEIVED_GIFT} from '~/gifts/dialogIds'

export const giftDialogs = {
  [MODAL_RECEIVED_GIFT]: () => import('~/gifts/dialogs/ReceivedGiftModal').then(file => file.ReceivedGiftModal),
  [MODAL_GIFT_OFFER_INFO]: () => import('~/gifts/dialogs/GiftOfferInfoModal').then(file => file.GiftOfferInfoModal),
  [MODAL_GIFT_LOG]: () => import('~/gifts/dialogs/GiftLogModal').then(file => file.GiftLogModal),
}
