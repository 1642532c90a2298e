/** From the shop's window to the inventory, in a real page. */
import {expect, test} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {startOffer} from '../server/core/offers.ts'
import {browser} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'

const {visit, world} = browser()

test('the shop fetches what is in sight; an outfit is bought, unpacked, and gone from the shop after a reload', async () => {
  const owned = Object.assign(belongings(world, READY_PLAYER.id), {gemCount: 500})
  const [outfit] = startOffer(world, {type: 'AVATAR_ITEMS_SET', index: 2}).itemSets!
  const page = await visit()
  const fetched: string[] = []
  page.on('request', request => fetched.push(request.url()))
  await enterAsReadyPlayer(page)
  await button(page, 'Shop').click()
  const card = button(on(page, 'SHOP'), new RegExp(outfit!.name!))
  await card.click()
  await button(page.getByTestId('MODAL_AVATAR_ITEMS_SET_OFFER'), '100').click()
  expect(fetched.filter(url => url.includes(`/promos/${outfit!.imageName}`))).not.toEqual([])
  expect(fetched.filter(url => /wishlist_promotion|merch_shop|\/emojis\/previews\//.test(url))).toEqual([])

  await button(page.getByTestId('MODAL_GEM_OFFER_CLAIM_CONFIRMATION'), '100').click()
  await button(page, 'Open the chest').click()
  await page.getByText('See them in your inventory').waitFor()
  expect(owned.avatarItemIds).toEqual(expect.arrayContaining([...outfit!.avatarItemIds]))

  await page.reload()
  await button(on(page, 'HOME'), /^400 gems/).waitFor()
  await button(page, 'Shop').click()
  await on(page, 'SHOP').getByText('For a short time').waitFor()
  expect(await card.count()).toBe(0)
}, 120_000)
