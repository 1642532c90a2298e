/*
 * Plays the talisman dialog through its buttons against a test shop and checks what the player
 * ends up owning and which dialogs remain open. openInLobby prepares each visit and has to run
 * first, because the clean-up after every test dispatches to the shop it stores. Most of the cases
 * are about timing: an answer that comes late, a second press during a purchase, and a game that
 * starts while the dialog is open.
 */
import {act, cleanup, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {afterEach, expect, test, vi} from 'vitest'
import {showModal, hideModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {GameSettings} from '~/customgames/records'
import {MODAL_TALISMAN_GAME} from '~/game/controls/dialogIds'
import {MODAL_CONSUME_ROSES} from '~/game/dialogIds'
import {playWithoutServer} from '~/game/send'
import {clearGameState} from '~/game/operations/leave'
import {gameSettingsSet, gameStatusSet} from '~/game/state/status'
import {inventoryApi} from '~/inventory/api'
import {ownedGold} from '~/inventory/state/inventory'
import {MODAL_GOLD_OFFER} from '~/shop/dialogIds'
import {catalogue} from '../../../server/core/catalogue.ts'
import {settled} from '../../../tests/visitHub'
import {press, SLOW, visitShop, type ShopVisit} from '../../../tests/visitShop'

// Draws every item at once, so that finding a button does not depend on layout or scrolling. The
// empty state is not drawn here.
vi.mock('~/ui/layout/List', () => ({
  List: ({items, draw}: {items: unknown[]; draw: (item: unknown) => ReactNode}) =>
    items.map((item, index) => <div key={index}>{draw(item)}</div>),
}))

let shop: ShopVisit
afterEach(async () => {
  cleanup()
  await shop.dispatch(clearGameState())
})

/**
 * The seer among the roles puts the seer talisman into the 'game' tab. The result is a function,
 * not a record, because the owned talismans change during a test and have to be looked up anew
 * each time.
 */
async function openInLobby() {
  shop = await visitShop()
  Object.assign(shop.owned, {silverCount: 100_000, ownedTalismans: []})
  await shop.setGems(0)
  act(() => {
    shop.dispatch(gameStatusSet({status: 'lobby'}))
    shop.dispatch(gameSettingsSet({gameSettings: new GameSettings({roles: ['seer']})}))
    shop.dispatch(showModal(MODAL_TALISMAN_GAME))
  })
  const {id} = catalogue(shop.world).items.talismans.find(({type}) => type === 'SEER')!
  return () => shop.owned.ownedTalismans.find(({talismanId}) => talismanId === id)
}

test('a talisman is bought after a look at the gold offer, and the game server hears of its switch once it is saved', async () => {
  const owned = await openInLobby()
  const equippedAtReload: unknown[] = []
  // Notes what the shop holds at the moment of the reload. A message sent before the switch was
  // saved would not record true, and the expected [true] also rules out a second reload.
  playWithoutServer({'reload-talismans': () => void equippedAtReload.push(owned()?.equipped)})
  await press('Buy: Seer talisman')
  await press('Get gold')
  act(() => void shop.dispatch(hideModal(MODAL_GOLD_OFFER)))
  await press(/^[\d,]+ gold$/)
  await press('Equip')
  await vi.waitFor(() => expect([owned()?.count, equippedAtReload]).toEqual([1, [true]]), SLOW)
}, 60_000)

test('another number chosen while a purchase is under way buys nothing more', async () => {
  const owned = await openInLobby()
  await press('Buy: Seer talisman')
  // The delay keeps the first purchase open long enough to choose 2 and press the price again.
  shop.next('/inventory/talismans/claim', {delayMs: 300})
  await press(/^[\d,]+ gold$/)
  await press(strings.quantity_more)
  await press(/^[\d,]+ gold$/)
  await vi.waitFor(() => expect(shop.openDialogs()).toEqual([MODAL_TALISMAN_GAME]), SLOW)
  await vi.waitFor(() => expect(owned()?.count).toBe(1), SLOW)
  // The count is 1 already after the first purchase, so a wrong second one could only show later.
  // Hence the wait before looking again.
  await act(() => settled(300))
  expect(owned()?.count).toBe(1)
})

test('the dialog closes when the game starts', async () => {
  await openInLobby()
  // With the upgrade open the list is not rendered, so this checks that the closing works from a
  // detail too.
  await press('Upgrade')
  await screen.findByRole('button', {name: 'Get gold'}, SLOW)
  act(() => void shop.dispatch(gameStatusSet({status: 'running'})))
  expect(shop.openDialogs()).toEqual([])
}, 60_000)

test.each([
  ['talismans', MODAL_TALISMAN_GAME, 'claimTalisman', 'Buy: Seer talisman', /^[\d,]+ gold$/],
  ['roses', MODAL_CONSUME_ROSES, 'claimRosePackage', /^For one player/, 'Buy'],
] as const)(
  '%s: an answer to an earlier purchase leaves what is being bought since',
  async (...row) => {
    const [, dialog, request, open, buy] = row
    await openInLobby()
    shop.owned.ownedRosePackages = []
    await shop.setGems(0)
    let goOn = () => {}
    // The executor runs at once, so goOn is the real resolve before anything calls it. The claim
    // then waits until the test has opened the next purchase.
    const pause = new Promise<void>(resolve => (goOn = resolve))
    // Taken before spyOn replaces it; otherwise the mock would call itself.
    const claim = inventoryApi[request] as (order: object) => Promise<never>
    const slow = vi.spyOn(inventoryApi, request).mockImplementation(async (order: object) => {
      await pause
      return claim(order)
    })
    act(() => void shop.dispatch(showModal(dialog)))
    await press(open)
    await press(buy)
    await vi.waitFor(() => expect(slow).toHaveBeenCalled(), SLOW)
    await press('Cancel')
    await press(open)
    // Read before the answer is let through: the drop in gold proves that the earlier purchase
    // went through, and only then does a buy button that is still there mean anything.
    const gold = shop.read(ownedGold)
    goOn()
    await vi.waitFor(() => expect(shop.read(ownedGold)).toBeLessThan(gold), SLOW)
    await act(() => settled())
    expect(screen.queryByRole('button', {name: buy})).toBeTruthy()
  },
  60_000,
)
