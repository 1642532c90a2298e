/*
 * Gives the player 1000 random role cards through the test server, then times three steps in the
 * hub: opening it, showing the cards and sorting them. Each round loads the app anew and runs the
 * steps in the order they are written, since each needs the screen the one before left open. The
 * best time of each step over the rounds is reported.
 */
import {acceptTerms, button} from '../../tests/page.ts'
import {steer} from '../../tests/steer.ts'
import {builtApp} from '../builtApp.ts'
import {longestTask} from '../longestTask.ts'
import type {Measure} from '../run.ts'

const BY_RARITY = [600, 250, 100, 40, 10]
const CARDS = BY_RARITY.reduce((sum, count) => sum + count)
const ROUNDS = 3

/** The hub with a large collection. Each time is the best of a few visits, each after a reload. */
export const roleCards: Measure = async () => {
  const {address, shown, end} = await builtApp()
  try {
    await steer(address, '/world/cards', {random: BY_RARITY})
    const page = await shown.newPage({viewport: {width: 390, height: 844}})
    await page.goto(address)
    await button(page, 'Decline all').click()
    await acceptTerms(page)
    await button(page, 'Play as Maren').click()
    await button(page, 'Roles').waitFor()
    // A locator searches when it is used, so it can be made before the cards exist.
    const list = page.getByTestId('role-cards')

    const steps: Record<string, (round: number) => Promise<unknown>> = {
      async opening() {
        await button(page, 'Roles').click()
        await page.getByText('Aura seer').first().waitFor()
      },
      async 'showing the cards'(round) {
        await page.getByRole('tab', {name: 'Role cards'}).click()
        // Asked for in the first round alone. In later ones the click would wait for a button that
        // is not expected again.
        if (round === 0) await button(page, 'OK').click()
        await list.getByText('Seer').first().waitFor()
      },
      async sorting() {
        await button(page, 'Sort cards').click()
        await page.getByRole('radio', {name: 'Sort by rarity'}).click()
        // Sorts by rarity and then back by role, so one measurement covers two reorderings of the
        // list.
        await page.getByRole('radio', {name: 'Sort by role'}).click()
        await button(page, 'OK').click()
      },
    }
    const times = new Map<string, number>()
    for (let round = 0; round < ROUNDS; round++) {
      await page.goto(address)
      await button(page, 'Roles').waitFor()
      // The game's code comes a while after home.
      await page.waitForTimeout(3000)
      for (const [name, step] of Object.entries(steps)) {
        // The wait belongs to the measured action, so tasks that start shortly after a step count
        // towards it.
        const time = await longestTask(page, () => step(round).then(() => page.waitForTimeout(600)))
        times.set(name, Math.min(time, times.get(name) ?? Infinity))
      }
    }
    return [...times].map(([name, value]) => ({
      what: `${CARDS} role cards, longest task: ${name}`,
      value,
      unit: 'ms',
      limit: 50,
    }))
  } finally {
    await end()
  }
}
