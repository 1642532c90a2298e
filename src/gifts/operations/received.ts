import {onAccountLeft} from '~/base/account'
import {succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {giftApi} from '~/gifts/api'
import {KEY_UNREAD_GIFTS, unreadGiftsSet} from '~/gifts/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {reloadRoleCards} from '~/rolecards/operations/reload'

/** Whose marks have arrived or are on their way: a load may have been answered before. */
const openedIds = new Set<string>()
onAccountLeft(() => openedIds.clear())

/** An empty answer keeps what is stored. A new gift belongs to the player before it is unpacked. */
export const getUnreadGifts = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const answer = await giftApi.getReceivedAndUnreadGifts()
    const gifts = answer.filter(({giftId}) => !openedIds.has(giftId))
    if (!gifts.length) return
    const known = new Set(KEY_UNREAD_GIFTS(getState()).map(({giftId}) => giftId))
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
    openedIds.add(giftId)
    void succeeds(() => giftApi.markGiftAsRead({giftId})).then(isMarked => isMarked || openedIds.delete(giftId))
    void dispatch(loadInventory())
    // An offer can hold role cards.
    if (opened && !opened.avatarItemId && !opened.emojiId) void dispatch(reloadRoleCards())
  }
