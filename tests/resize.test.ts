/*
 * Checks that a page keeps working when the room it has, or the news about that room, changes. Two
 * functions are sent into the page by `evaluate` and replace browser features there, so they can
 * use nothing from this module. Each test puts them in place just before the step that depends on
 * them.
 */
import {expect, test} from 'vitest'
import {browser, PHONE, WIDE} from './browser.ts'
import {acceptTerms, button, enterAsReadyPlayer, on} from './page.ts'
import {stillGame} from './stillGame.ts'

const {visit, world} = browser()

/** Browsers lay the keyboard over the page, and move the page up to a field that it covers. */
function openKeyboard(keyboardHeight: number) {
  // In a window 800 high, a keyboard of 450 leaves 350. A focused field that ends at 600 is
  // covered, so the page starts moved up by 450; one that ends at 300 leaves the offset at 0.
  const height = innerHeight - keyboardHeight
  let offsetTop = document.activeElement!.getBoundingClientRect().bottom > height ? keyboardHeight : 0
  Object.defineProperties(visualViewport!, {height: {get: () => height}, offsetTop: {get: () => offsetTop}})
  // A scroll by the page is taken as moving it back, whatever its arguments; the test polls for
  // that 0.
  window.scrollTo = () => (offsetTop = 0)
  // Replacing the getters tells nobody, so the event has to be sent by hand.
  visualViewport!.dispatchEvent(new Event('resize'))
}

/** As Safari does. */
function measureLate() {
  const Original = ResizeObserver
  window.ResizeObserver = class extends Original {
    constructor(measured: ResizeObserverCallback) {
      // Only observers made after the replacement report half a second late.
      super((entries, observer) => void setTimeout(() => measured(entries, observer), 500))
    }
  }
}

test("a page makes room for the browser's keyboard, and keeps its upper end in view", async () => {
  const page = await visit()
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /e-mail/i)
    .first()
    .click()
  const field = page.getByLabel('Password').last()
  await field.click()
  await page.evaluate(openKeyboard, 450)
  await expect.poll(() => page.evaluate(() => visualViewport!.offsetTop)).toBe(0)
  const {y, height} = (await field.boundingBox())!
  expect(y).toBeGreaterThan(0)
  expect(y + height).toBeLessThanOrEqual(PHONE.height - 450)
})

test('a half-typed chat line survives a change of layout', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  await button(on(page, 'HOME'), 'Play').first().click()
  const game = stillGame(world, 'villager')
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  await page.getByRole('textbox').pressSequentially('I was about to s')

  await page.setViewportSize(PHONE)
  // Makes sure the narrow layout was really drawn before the window grows again.
  await page.getByRole('textbox').waitFor({state: 'hidden'})
  await page.setViewportSize(WIDE)
  expect(await page.getByRole('textbox').inputValue()).toBe('I was about to s')
})

test('a short chat is drawn, however late the browser measures it', async () => {
  const page = await visit({size: {width: 1440, height: 1600}})
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /^Or as Aldous/).click()
  await button(on(page, 'HOME'), /^Friends/).click()
  await page.evaluate(measureLate)
  await button(page, /^LAMP\|Alder/).click()
  await page.getByText('That was a sneeze!').waitFor()
})
