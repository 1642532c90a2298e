import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {ApiClient} from '~/gifts/api'
import {giftsSelectors, SET_UNREAD_GIFTS} from '~/gifts/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {reloadRoleCards} from '~/rolecards/operations/reload'

/** An empty answer keeps what is stored. */
export const getUnreadGifts = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const gifts = await forAccount(ApiClient.getReceivedAndUnreadGifts())
    if (gifts.length) dispatch(SET_UNREAD_GIFTS({gifts}))
  })

/** If the mark does not arrive, the gift is shown again after the next load. */
export const markGiftAsRead =
  (giftId: string): Operation =>
  (dispatch, getState) => {
    const gifts = giftsSelectors.unreadGifts(getState())
    const opened = gifts.find(gift => gift.giftId === giftId)
    dispatch(SET_UNREAD_GIFTS({gifts: gifts.filter(gift => gift.giftId !== giftId)}))
    void succeeds(() => ApiClient.markGiftAsRead({giftId}))
    void dispatch(loadInventory())
    // An offer can hold role cards.
    if (opened && !opened.avatarItemId && !opened.emojiId) void dispatch(reloadRoleCards())
  }
