/*
 * Declares the requests about gifts: their paths, the form of their parameters and, where one is
 * given, the record that the answer is read into. Parameters such as giftId fill the braces in the
 * path.
 */
import {core, optional} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {Gift, Ownership} from '~/gifts/records'

const gifts = list(one(Gift))

export const giftApi = {
  getReceivedAndUnreadGifts: core.get('/purchaseGifts/receivedAndUnread', {}, gifts),
  /** Newest first. */
  getGiftHistory: core.get('/purchaseGifts/{direction}', {direction: text}, gifts),
  markGiftAsRead: core.post('/purchaseGifts/{giftId}/read', {giftId: text}),
  checkOwnedPurchasableItems: core.post(
    '/purchasableItems/owned',
    {playerId: text, giftRecipientId: text, type: text, avatarItemIds: optional(list(text)), emojiIds: optional(list(text))},
    Ownership,
    {onlyReads: true},
  ),
}
