/** Home fills up without moving what the player is about to press. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {browser, PHONE, WIDE} from './browser.ts'
import {acceptTerms, button, on} from './page.ts'

const {visit} = browser()

interface Shift {
  readonly value: number
  readonly what: string
}
/** Runs in the page before the app does. Shifts count from the first frame that shows the play button. */
function recordShifts() {
  const shifts: Shift[] = []
  // The window gets the array itself, not a copy, so a later look from the test finds whatever the
  // observer has added by then.
  Object.assign(window, {shifts})
  let isShown = false
  new PerformanceObserver(list => {
    // Once true, this stays true and the document is no longer searched. The look happens once per
    // batch, so all entries of the batch that first finds the button are recorded.
    isShown ||= [
      ...document.querySelectorAll('[data-testid=SCREEN_HOME] [role=button], [data-testid=SCREEN_HOME] button'),
    ].some(element => /^play$/i.test(element.textContent.trim()))
    if (!isShown) return
    for (const entry of list.getEntries() as (PerformanceEntry & {
      value: number
      sources: {node?: Node; previousRect: DOMRect; currentRect: DOMRect}[]
    })[]) {
      const what = entry.sources.map(
        ({node, previousRect: from, currentRect: to}) =>
          `${node?.textContent?.slice(0, 30)} ${from.x},${from.y} ${from.width}x${from.height} -> ${to.x},${to.y} ${to.width}x${to.height}`,
      )
      shifts.push({value: entry.value, what: `${Math.round(entry.startTime)} ms ${what.join(' | ')}`})
    }
  }).observe({type: 'layout-shift', buffered: true})
}
declare const shifts: readonly Shift[]

async function shiftsOfStart(page: Page) {
  // An init script takes effect with the next navigation only, hence the reload. The page must
  // already be signed in, or the reload would not end at home.
  await page.addInitScript(recordShifts)
  await page.reload()
  await button(on(page, 'HOME'), /More/).waitFor()
  // Some of home's data come a little later.
  await page.waitForTimeout(2000)
  return page.evaluate(() => shifts)
}

test.each([
  ['a phone', PHONE],
  ['a wide window', WIDE],
])('once "Play" is shown, hardly anything moves on %s', async (_, size) => {
  const page = await visit({size})
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /Aldous/).click()
  await button(on(page, 'HOME'), /More/).waitFor()
  const moved = await shiftsOfStart(page)
  // Small shifts add up: two of 0.02 make 0.04 and pass, a third makes 0.06 and fails. The message
  // then lists each shift with its time and the elements that moved.
  const sum = moved.reduce((total, {value}) => total + value, 0)
  expect(sum, moved.map(({value, what}) => `${value.toFixed(4)} ${what}`).join('\n')).toBeLessThan(0.05)
})
