/*
 * Counts DOM mutations for five seconds, first in the visible home screen and then in the same
 * screen while the shop covers it. The first count is a control: it shows that home does change by
 * itself, so that a 0 under the shop means something. The page then goes back and starts a quick
 * game, to count how many screens remain in the document with it.
 */
import type {Page} from 'playwright-core'
import type {Measure} from '../run.ts'
import {builtApp} from '../builtApp.ts'
import {acceptTerms, button, on} from '../../tests/page.ts'

/** How often the page changes within the screens that are seen, or within those that are covered. */
const changesIn = (page: Page, which: 'seen' | 'covered') =>
  page.evaluate(async isSeen => {
    let count = 0
    const observer = new MutationObserver(changes => {
      count += changes.length
    })
    for (const screen of document.querySelectorAll('[data-testid^=SCREEN_]'))
      if (screen.checkVisibility() === isSeen)
        observer.observe(screen, {subtree: true, childList: true, characterData: true, attributes: true})
    await new Promise(resolve => {
      setTimeout(resolve, 5000)
    })
    observer.disconnect()
    return count
  }, which === 'seen')

/** A covered screen follows the store, but its countdowns and polls rest. A game keeps no screen beneath it. */
export const coveredScreens: Measure = async () => {
  const {address, shown, end} = await builtApp()
  try {
    const page = await shown.newPage({viewport: {width: 1440, height: 900}, reducedMotion: 'reduce'})
    await page.goto(address)
    await button(page, 'Decline all').click()
    await acceptTerms(page)
    await button(page, /Aldous/).click()
    await page.waitForTimeout(5000)
    if (!(await changesIn(page, 'seen'))) throw new Error('Nothing counts down at home, so nothing can be measured')
    await button(on(page, 'HOME'), 'Shop').click()
    await on(page, 'SHOP').waitFor()
    // Changes caused by moving to the shop fall into this wait and stay out of the count.
    await page.waitForTimeout(3000)
    const changes = await changesIn(page, 'covered')

    await page.goBack()
    await button(on(page, 'HOME'), 'Play').first().click()
    await button(on(page, 'PLAY'), /quick game/i)
      .first()
      .click()
    await on(page, 'GAME').waitFor()
    // The game's own screen is among these, hence the one subtracted below: 1 found means 0 kept.
    const screens = await page.locator('[data-testid^=SCREEN_]').count()
    return [
      {what: 'home below the shop, in 5 seconds', value: changes, unit: 'changes', limit: 0},
      {what: 'screens kept below a game', value: screens - 1, unit: 'screens', limit: 0},
    ]
  } finally {
    await end()
  }
}
