/*
 * Measures the longest task of three kinds of start, four rounds each: a first visit, a reload
 * that must fetch the catalogue again, and a reload of a signed-in player whose device already
 * holds it. The order within a round matters, since each start relies on what the one before left
 * in the browser. The best round of each kind is reported.
 */
import type {Measure} from '../run.ts'
import {builtApp} from '../builtApp.ts'
import {longestTask} from '../longestTask.ts'
import {acceptButton, acceptTerms} from '../../tests/page.ts'

const ITEMS = 10_000
const ROUNDS = 4

/** How long the page stands still while it starts with a large catalogue: sent by the server, then read from the device. */
export const start: Measure = async () => {
  const {address, shown, end} = await builtApp({items: ITEMS})
  const first: number[] = []
  const sent: number[] = []
  const known: number[] = []
  try {
    for (let round = 0; round < ROUNDS; round++) {
      // A page made straight from the browser has a context of its own, so every round begins with
      // empty storage and cache.
      const page = await shown.newPage({viewport: {width: 390, height: 844}})
      const client = await page.context().newCDPSession(page)
      const button = (name: string) => page.getByRole('button', {name, exact: true})
      const home = () =>
        page
          .getByTestId('SCREEN_HOME')
          .getByRole('button', {name: /^play$/i})
          .first()
          .waitFor()
      const gate = async () => {
        await acceptButton(page).waitFor()
        // Keeps measuring for a second after the button appears, to catch work that goes on behind
        // it.
        await page.waitForTimeout(1000)
      }
      first.push(
        await longestTask(page, async () => {
          await page.goto(address)
          await gate()
        }),
      )
      // Removes the stored data but leaves the HTTP cache, so the next start gets the items from
      // the server without being a first visit again.
      await client.send('Storage.clearDataForOrigin', {origin: address, storageTypes: 'indexeddb'})
      sent.push(
        await longestTask(page, async () => {
          await page.reload()
          await gate()
        }),
      )
      await button('Decline all').click()
      await acceptTerms(page)
      await button('Play as Maren').click()
      await home()
      await page.waitForTimeout(1000)
      // The game's code comes a while after home.
      known.push(
        await longestTask(page, async () => {
          await page.reload()
          await home()
          // Inside the measured action, so the code loaded after home counts as well.
          await page.waitForTimeout(5000)
        }),
      )
      await page.close()
    }
    // A busy machine only ever adds.
    return [
      {what: 'longest pause of a first visit, before anything is compiled', value: Math.min(...first), unit: 'ms'},
      {
        what: `longest pause on the way to sign-in, ${ITEMS} items sent`,
        value: Math.min(...sent),
        unit: 'ms',
        limit: 50,
      },
      {
        what: `longest pause on the way home, ${ITEMS} items on the device`,
        value: Math.min(...known),
        unit: 'ms',
        limit: 50,
      },
    ]
  } finally {
    await end()
  }
}
