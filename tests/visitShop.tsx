/** For tests: a signed-in player with the app's dialogs and alert drawn, and screens that are only recorded. */
import {act, fireEvent, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {vi} from 'vitest'
import {KEY_ALERT, KEY_OPEN_DIALOGS} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {loadInventory} from '~/inventory/operations/inventory'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {drawDialogs} from './drawDialogs'
import {visitHub} from './visitHub'

/**
 * Builds on a signed-in hub, gives the player 5000 gems, and then draws the dialogs with the
 * optional page. Tests change the world through `owned` or `setGems`, press buttons by name, and
 * read the outcome from the store or the `push` spy.
 */
export async function visitShop(page?: ReactNode) {
  const hub = await visitHub()
  const owned = belongings(hub.world, READY_PLAYER.id)
  const setGems = async (gemCount: number) => {
    // The world's count changes first, as the inventory loaded next carries it into the store.
    owned.gemCount = gemCount
    await act(() => hub.dispatch(loadInventory()))
  }
  await setGems(5000)
  drawDialogs(hub, page)
  return {
    ...hub,
    /** As the world has it. */
    owned,
    setGems,
    push: vi.spyOn(NavigationService, 'push').mockReset().mockResolvedValue(),
    alert: () => hub.read(KEY_ALERT),
    openDialogs: () => hub.read(KEY_OPEN_DIALOGS).map(data => data.modalId),
  }
}
export type ShopVisit = Awaited<ReturnType<typeof visitShop>>

export const SLOW = {timeout: 10_000}
export async function press(name: string | RegExp) {
  // Of several matches the last in the document is clicked. With no match the search rejects, so
  // the list is never empty here.
  fireEvent.click((await screen.findAllByRole('button', {name}, SLOW)).at(-1)!)
}
