/*
 * Opens the friends drawer with 500 friends and measures two things: the longest task while it
 * opens, and how many rows are drawn again when one friend comes online. The friends request is
 * answered here by a route, not by the server, so the test decides who is online. That makes the
 * second part possible: the set of online friends is changed between two requests while the drawer
 * stays open.
 */
import type {Page} from 'playwright-core'
import {HOUR} from '~/base/durations'
import {rowFromFriend} from '~/friends/records/friendRow'
import {acceptTerms, button} from '../../tests/page.ts'
import {builtApp} from '../builtApp.ts'
import {countRenders} from '../countRenders.ts'
import {longestTask} from '../longestTask.ts'
import type {Measure} from '../run.ts'

const FRIENDS = 500
const ROUNDS = 3
/** Near the top, so that the row is in view before and after. */
const LATECOMER = 6

const settle = (page: Page) => page.waitForTimeout(800)

/** The friends drawer with a long list. The time is the best of a few visits, each after a reload. */
export const friends: Measure = async () => {
  const {address, shown, end} = await builtApp()
  try {
    const longAgo = Date.now() - 5 * HOUR
    const online = new Set([0, 1, 2])
    // Built anew for each request, so it reads `online` as it is at that moment. Adding to the set
    // changes the next answer, not the rows already sent.
    const rows = () =>
      Array.from({length: FRIENDS}, (_, index) =>
        rowFromFriend({
          id: `friend-${index}`,
          username: `Friend${String(index).padStart(3, '0')}`,
          level: 1 + (index % 90),
          lastOnline: new Date(online.has(index) ? Date.now() : longAgo).toISOString(),
        }),
      )
    const page = await shown.newPage({viewport: {width: 390, height: 844}})
    await page.route(/\/friends\/minimized/, route => route.fulfill({json: rows()}))
    await page.addInitScript(countRenders('props.player && props.icon'))
    await page.goto(address)
    await button(page, 'Decline all').click()
    await acceptTerms(page)
    await button(page, 'Play as Maren').click()
    await button(page, /^Friends/).waitFor()

    const open = async () => {
      await button(page, /^Friends/).click()
      await page.getByText(`Friends (${FRIENDS})`).waitFor()
      await settle(page)
    }
    let opening = Infinity
    for (let round = 0; round < ROUNDS; round++) {
      await page.reload()
      await button(page, /^Friends/).waitFor()
      // The game's code comes a while after home.
      await page.waitForTimeout(4000)
      // `open` includes the settling time, so work that follows the appearance of the list is
      // measured too.
      opening = Math.min(opening, await longestTask(page, open))
    }

    online.add(LATECOMER)
    // Counting starts before the event that makes the page ask for its friends again, so the
    // redraw cannot be missed.
    await page.evaluate('startCounting(); document.dispatchEvent(new Event("visibilitychange"))')
    // The name is padded by hand here: 6 gives Friend006, as `padStart` does above. This holds for
    // a `LATECOMER` of one digit.
    await button(page, `Friend00${LATECOMER} Online`).waitFor()
    await settle(page)
    return [
      {what: `drawer with ${FRIENDS} friends, longest task: opening`, value: opening, unit: 'ms', limit: 50},
      {
        what: 'rows drawn again when a friend comes online',
        value: await page.evaluate<number>('drawn.rows'),
        unit: 'rows',
        limit: 1,
      },
    ]
  } finally {
    await end()
  }
}
