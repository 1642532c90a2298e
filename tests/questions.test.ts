/** What home asks without a tap. */
import {expect, test} from 'vitest'
import {browser, PHONE, WIDE} from './browser.ts'
import {hideAndRecordNotifications, pushAndClick} from './notifications.ts'
import {button, dialog, enterAsReadyPlayer, on} from './page.ts'

const {visit, world, address} = browser()

test.each([
  ['a phone', PHONE],
  ['a wide window', WIDE],
])('on %s a question is asked at home only, and once', async (_, size) => {
  const page = await visit({size})
  await page.context().grantPermissions(['notifications'])
  await enterAsReadyPlayer(page)
  const path = '/games/api/public/game/mine'
  // Both waits begin before the reload, because Playwright only catches requests and responses
  // that come after the wait has started. They are awaited together further down.
  const listening = page.waitForRequest(/\/push\/.+after=/)
  const answered = page.waitForResponse(response => response.url().endsWith(path))
  // The answer is meant for the new page, not for what the old one may still be asking.
  await page.reload({waitUntil: 'commit'})
  // The three seconds leave time to open the settings before the answer arrives, so the question
  // falls due away from home.
  world.planned.push({path, times: 1, delayMs: 3000, body: {gameId: 'g1', isAlive: true}})
  await page.getByLabel('Settings').first().click()
  await on(page, 'SETTINGS').waitFor()
  await Promise.all([answered, listening])
  // A count does not wait, so a dialog that opens late would slip past it without this pause.
  await page.waitForTimeout(500)
  expect(await dialog(page).count()).toBe(0)
  await page.goBack()
  await button(dialog(page), 'Rejoin').waitFor()

  await page.evaluate(hideAndRecordNotifications)
  await pushAndClick(page, address(), {action: 'private-chat-message', friendId: 'resident-1'}, 'Hello')
  await on(page, 'PRIVATE_CHAT').waitFor()
  expect(await dialog(page).count()).toBe(0)
  await page.goBack()
  // Coming back has brought up the unanswered question again; once it is declined, it has to stay
  // away.
  await button(page, 'Not now').click()
  await page.waitForTimeout(500)
  expect(await dialog(page).count()).toBe(0)
})
