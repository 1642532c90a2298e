/** When an HTTP/2 connection dies, Chromium sends its requests again by itself. A payment must not be among them. */
import {expect, test} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {browser} from './browser.ts'
import {openHttp2Line} from './http2Line.ts'
import {button, dialog, enterAsReadyPlayer, on} from './page.ts'

const {visit, world, server} = browser()

test('what is bought as the line goes dead is paid once', async () => {
  const owned = Object.assign(belongings(world, READY_PLAYER.id), {gemCount: 100})
  const line = await openHttp2Line(server())
  world.allowedOrigin = line.address
  const page = await visit()
  await page.goto(line.address)
  await enterAsReadyPlayer(page)
  await button(page, 'Shop').click()
  await button(on(page, 'SHOP'), /^Gold: 300/).click()
  // After ten silent seconds, Chromium checks with the next request whether the server is still there.
  await page.waitForTimeout(11_000)
  const isBack = line.goDead(15_000)
  await button(dialog(page), /15 gems/).click()
  await isBack
  expect(await page.getByText(/^Bought/).textContent()).toBe('Bought. You have 85 gems.')
  expect(owned.gemCount).toBe(85)
}, 120_000)
