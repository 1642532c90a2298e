/*
 * Checks what `initInventory` makes of the server's answers: the player's own figure, the outfit
 * being put together and the hidden and favourite marks. Each test gets a new hub, queues answers
 * with `next`, dispatches the operation and reads the store. Other cases cover an item received
 * from a chest, failing requests and an account that leaves while an answer is under way.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {config} from '~/base/config'
import {accountLeft} from '~/base/store'
import {ownPlayerAvatar} from '~/core/state/ownPlayer'
import {initInventory} from '~/inventory/operations/dressing'
import {putOnReceivedItem} from '~/inventory/operations/rewards'
import {AvatarSlot} from '~/inventory/records/avatarSlot'
import {
  KEY_AVATAR_OR_SLOTS_CHANGED,
  KEY_FASHIONED_AVATAR,
  KEY_FAVORITE_ITEM_IDS,
  KEY_HIDDEN_ITEM_IDS,
  KEY_PREVIEW_AVATAR,
  setFashionedAvatar,
  resetAvatarOrSlotsChanged,
} from '~/inventory/state/dressing'
import {activeSlot, KEY_AVATAR_SLOTS, setAvatarSlots} from '~/inventory/state/slots'
import {hurry, settled, visitHub, type Hub} from '../../../tests/visitHub'

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
afterEach(() => {
  vi.restoreAllMocks()
})

test('the player is dressed as the server says; an outfit in the making stays', async () => {
  const {dispatch, read, next} = hub
  next('/equippedItems', {
    body: {
      bodyPaintId: 'bpe',
      avatarMouthId2: 'none',
      avatarHatId: 'xgrc',
      renderedAvatarImage: {fileName: 'whole.png', width: 100, height: 112},
    },
  })
  await dispatch(initInventory())
  const own = read(ownPlayerAvatar)!
  const worn = read(KEY_FASHIONED_AVATAR)!
  // With a drawing from the server, that single picture replaces the separate layers. The own
  // figure holds the hat's large picture, while the outfit holds the item itself.
  expect(own.layers(true)).toEqual([own.renderedAvatarImage])
  expect([own.hat, worn.hat?.id, worn.background]).toEqual([worn.hat?.avatarLargeImage, 'xgrc', undefined])
  // The same object, not just an equal one: outfit and preview are set together from one value.
  expect(read(KEY_PREVIEW_AVATAR)).toBe(worn)
  expect(read(KEY_AVATAR_OR_SLOTS_CHANGED)).toBe(false)

  // An unsaved outfit without the hat. The second load builds a new own figure but finds an outfit
  // in the state and leaves it and its mark alone.
  const bareheaded = worn.removeItemForType('HAT')
  dispatch(setFashionedAvatar({fashionedAvatar: bareheaded, needsSave: true}))
  await dispatch(initInventory())
  expect(read(ownPlayerAvatar)).not.toBe(own)
  expect([read(KEY_FASHIONED_AVATAR), read(KEY_AVATAR_OR_SLOTS_CHANGED)]).toEqual([bareheaded, true])
  // Setting an outfit without `needsSave` does not clear the mark; it stays until it is reset
  // explicitly.
  dispatch(setFashionedAvatar({fashionedAvatar: worn}))
  expect(read(KEY_AVATAR_OR_SLOTS_CHANGED)).toBe(true)
  dispatch(resetAvatarOrSlotsChanged())
  expect(read(KEY_AVATAR_OR_SLOTS_CHANGED)).toBe(false)
})

test('what comes out of a chest is put into the worn slot, also before the inventory was opened', async () => {
  const {dispatch, read} = hub
  await dispatch(initInventory())
  const worn = read(KEY_FASHIONED_AVATAR)!
  // Slot 0 differs from the worn outfit by its missing clothes and slot 1 equals it, so slot 1 is
  // the active one and should receive the hat.
  const outfits = [worn.removeItemForType('CLOTHES_BODY'), worn]
  dispatch(setAvatarSlots({avatarSlots: outfits.map((outfit, slot) => new AvatarSlot({...outfit, slot}))}))
  await dispatch(putOnReceivedItem({avatarItemId: 'xgrc'}))
  expect([read(activeSlot), read(KEY_AVATAR_SLOTS)![1]!.hat?.id]).toEqual([1, 'xgrc'])
})

test('a figure may wear nothing, but has a body', async () => {
  const {dispatch, read, next} = hub
  // The answer names no body paint, so the first skin colour of the config is filled in. It is not
  // counted among the worn items, yet it is part of what would be saved.
  next('/equippedItems', {body: {profileIconInfo: {iconId: 'star'}}})
  await dispatch(initInventory())
  const worn = read(KEY_FASHIONED_AVATAR)!
  expect([worn.itemIds(), read(ownPlayerAvatar)!.layers(true).length]).toEqual([[], 3])
  expect(worn.asEquippedItemsRequest().bodyPaintId).toBe(config.skinColorBodyPaintIds[0])
})

test('marks that could not be had are asked for again; until then there are none to send back', async () => {
  const {dispatch, read, next, paths} = hub
  const asked = () => paths().filter(path => path.includes('hiddenAndFavorite')).length
  // One `initInventory` uses up all three failures, which makes three requests. The next one
  // succeeds as the fourth, and the last asks nothing because the marks are known: 3 + 1 + 0 = 4.
  next('/inventory/hiddenAndFavorite', {status: 500, times: 3})
  await dispatch(initInventory())
  expect([read(KEY_HIDDEN_ITEM_IDS), read(KEY_FAVORITE_ITEM_IDS), asked()]).toEqual([undefined, undefined, 3])
  next('/inventory/hiddenAndFavorite', {body: {hiddenItemIds: ['a'], favoriteItemIds: ['b']}})
  await dispatch(initInventory())
  await dispatch(initInventory())
  expect([read(KEY_HIDDEN_ITEM_IDS), read(KEY_FAVORITE_ITEM_IDS), asked()]).toEqual([['a'], ['b'], 4])
})

test('a refusal changes nothing, and an answer for the account that has left dresses nobody', async () => {
  const {dispatch, read, next} = hub
  hurry()
  next('/equippedItems', {status: 500, times: 3})
  // The failure does not reject this promise; it shows only in what stays undefined.
  await dispatch(initInventory())
  expect([read(ownPlayerAvatar), read(KEY_FASHIONED_AVATAR)]).toEqual([undefined, undefined])
  vi.restoreAllMocks()
  // The answer takes 20 ms and the account leaves after about 5, so the request is still under
  // way. Awaiting `late` afterwards matters: checked earlier, the outfit would be undefined in any
  // case.
  next('/equippedItems', {delayMs: 20})
  const late = dispatch(initInventory())
  await settled(5)
  endAccountEpoch()
  dispatch(accountLeft())
  await late
  expect(read(KEY_FASHIONED_AVATAR)).toBeUndefined()
})
