import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {giftApi} from '~/gifts/api'
import {KEY_UNREAD_GIFTS, unreadGiftsSet} from '~/gifts/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {reloadRoleCards} from '~/rolecards/operations/reload'

/** An empty answer keeps what is stored. A new gift belongs to the player before it is unpacked. */
export const getUnreadGifts = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const ids = () => new Set(KEY_UNREAD_GIFTS(getState()).map(({giftId}) => giftId))
    const before = ids()
    const answer = await forAccount(giftApi.getReceivedAndUnreadGifts())
    const known = ids()
    // The player may have opened some while the answer was on its way.
    const gifts = answer.filter(({giftId}) => known.has(giftId) || !before.has(giftId))
    if (!gifts.length) return
    dispatch(unreadGiftsSet({gifts}))
    if (gifts.some(({giftId}) => !known.has(giftId))) void dispatch(loadInventory())
  })

/** If the mark does not arrive, the gift is shown again after the next load. */
export const markGiftAsRead =
  (giftId: string): Operation =>
  (dispatch, getState) => {
    const gifts = KEY_UNREAD_GIFTS(getState())
    const opened = gifts.find(gift => gift.giftId === giftId)
    dispatch(unreadGiftsSet({gifts: gifts.filter(gift => gift.giftId !== giftId)}))
    void succeeds(() => giftApi.markGiftAsRead({giftId}))
    void dispatch(loadInventory())
    // An offer can hold role cards.
    if (opened && !opened.avatarItemId && !opened.emojiId) void dispatch(reloadRoleCards())
  }
