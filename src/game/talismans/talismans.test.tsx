import {act, cleanup, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {afterEach, expect, test, vi} from 'vitest'
import {showModal, hideModal} from '~/base/modals'
import {GameSettings} from '~/customgames/records'
import {MODAL_TALISMAN_GAME} from '~/game/controls/dialogIds'
import {playWithoutServer} from '~/game/send'
import {clearGameState} from '~/game/operations/leave'
import {gameSettingsSet, gameStatusSet} from '~/game/state/status'
import {MODAL_GOLD_OFFER} from '~/shop/dialogIds'
import {catalogue} from '../../../server/core/catalogue.ts'
import {press, SLOW, visitShop, type ShopVisit} from '../../../tests/visitShop'

vi.mock('~/ui/layout/List', () => ({
  List: ({items, draw}: {items: unknown[]; draw: (item: unknown) => ReactNode}) =>
    items.map((item, index) => <div key={index}>{draw(item)}</div>),
}))

let shop: ShopVisit
afterEach(async () => {
  cleanup()
  await shop.dispatch(clearGameState())
})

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
  playWithoutServer({'reload-talismans': () => void equippedAtReload.push(owned()?.equipped)})
  await press('Buy: Seer talisman')
  await press('Get gold')
  act(() => void shop.dispatch(hideModal(MODAL_GOLD_OFFER)))
  await press(/^[\d,]+ gold$/)
  await press('Equip')
  await vi.waitFor(() => expect([owned()?.count, equippedAtReload]).toEqual([1, [true]]), SLOW)
}, 60_000)

test('the dialog closes when the game starts', async () => {
  await openInLobby()
  await press('Upgrade')
  await screen.findByRole('button', {name: 'Get gold'}, SLOW)
  act(() => void shop.dispatch(gameStatusSet({status: 'running'})))
  expect(shop.openDialogs()).toEqual([])
}, 60_000)
