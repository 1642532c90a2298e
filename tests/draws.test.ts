/** Ads in a real page: the script, its notice, and what watching pays. */
import {expect, test} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {browser} from './browser.ts'
import {acceptTerms, button, on, pressAtHome} from './page.ts'

const {visit, world} = browser()

test('a watched ad pays a spin of the wheel, and the purse is the world’s after a reload', async () => {
  const owned = belongings(world, READY_PLAYER.id)
  // Kept as text, because `owned` is read again after the spin and would otherwise be compared
  // with itself.
  const before = JSON.stringify(owned)
  const page = await visit()
  await button(page, 'Accept all').click()
  await acceptTerms(page)
  await button(page, 'Play as Maren').click()
  await pressAtHome(page, 'Wheel')
  await button(page, 'Watch ad').click()
  await button(page, 'Skip').waitFor({state: 'detached'})
  await button(page, 'Spin').click()
  await page.getByTestId('wheel-prize').waitFor()
  await page.getByText(/^New prizes in/).waitFor()
  expect(JSON.stringify(owned)).not.toBe(before)

  await page.reload()
  // The expected amount comes from the world and not from the page before the reload. It is
  // written with separators, so 1250 is looked for as `1,250 gold`.
  await button(on(page, 'HOME'), new RegExp(`^${owned.silverCount.toLocaleString('en')} gold`)).waitFor()
}, 120_000)
