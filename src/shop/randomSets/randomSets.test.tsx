import {fireEvent, waitFor} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {MODAL_LOADING} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME, SCREEN_LOOTBOX} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {RandomAvatarItemSetOffersShop} from '~/shop/randomSets/RandomAvatarItemSetOffersShop'
import {allOffers} from '~/shop/state/releasedSets'
import type {ListProps} from '~/ui/sharedProps'
import {press, SLOW, visitShop} from '../../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})
// Every item is drawn at once, so an outfit can be pressed wherever it stands in the list.
vi.mock('~/ui/layout/List', () => ({
  List: <T,>({items, keyOf, draw}: ListProps<T>) =>
    items.map((item, index) => <div key={keyOf(item, index)}>{draw(item, index)}</div>),
}))

test('a chosen outfit is the one that comes in the chest', async () => {
  const shop = await visitShop(<RandomAvatarItemSetOffersShop />)
  shop.owned.avatarItemIds = []
  await shop.setGems(5000)
  await press(new RegExp(strings.shop_outfit_of_your_choice))
  await press(strings.formatString(strings.shop_outfit_choose, 1))
  await press('130 gems')
  await waitFor(() => expect(shop.push.mock.calls).toEqual([[SCREEN_LOOTBOX]]), SLOW)
  // An empty list means that no item of the first offer is absent from the box.
  expect(shop.read(allOffers)![0]!.avatarItemIds!.filter(id => !shop.owned.hasInBox('avatarItems', id))).toEqual([])
  // 5000 - 130 = 4870, so the price is taken once.
  expect(shop.owned.gemCount).toBe(4870)
})

test('a random outfit is bought without a question, and its chest lies over home', async () => {
  const shop = await visitShop(<RandomAvatarItemSetOffersShop />)
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  await press(new RegExp(strings.shop_outfit_random))
  // The delay keeps the purchase under way while Escape is pressed, and the loading dialog must
  // survive that key.
  shop.next('/gemOffers/purchases', {delayMs: 100})
  await press('80 gems')
  fireEvent.keyDown(document, {key: 'Escape'})
  expect(shop.openDialogs().at(-1)).toBe(MODAL_LOADING)
  await waitFor(() => expect(shop.push.mock.calls).toEqual([[SCREEN_LOOTBOX]]), SLOW)
  expect([reset.mock.calls, shop.owned.gemCount, shop.openDialogs()]).toEqual([[[SCREEN_HOME]], 4920, []])
})
