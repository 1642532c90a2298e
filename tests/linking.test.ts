/** The way to a provider's page and back. */
import {expect, test} from 'vitest'
import {browser} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'

/**
 * Takes one browser tab from home through the settings to the provider's page and back, then
 * undoes the link by the same dialog. Since no second tab opens, a single `page` serves for the
 * whole trip.
 */
const {visit} = browser()

test('an account is linked on the provider’s page, in the same tab, and unlinked again', async () => {
  const page = await visit()
  const openDialog = async () => {
    await button(on(page, 'HOME'), 'Settings').click()
    await button(page, 'Discord account').click()
  }
  await enterAsReadyPlayer(page)
  await openDialog()
  await button(page, 'Connect Discord').click()
  await button(page, 'Allow').click()
  await page.getByText('Your Discord account maren_howls is now connected.').waitFor()
  expect(new URL(page.url()).search).toBe('')

  await button(page, 'OK').click()
  await openDialog()
  await button(page, 'Disconnect Discord').click()
  await page.getByText(/You can connect it again/).waitFor()
  // The question repeats the name of the button that raised it, so the last match confirms.
  await button(page, 'Disconnect Discord').last().click()
  await button(page, 'Connect Discord').waitFor()
})
