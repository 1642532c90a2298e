import type {Page} from 'playwright-core'
import type {Measure} from '../run.ts'
import {builtApp} from '../builtApp.ts'
import {button, enterAsReadyPlayer, on, watchLeftovers} from '../../tests/page.ts'
import {steer} from '../../tests/steer.ts'

const GAMES = 20
/** The engine keeps what it has compiled; without that, what grows is the app's. */
const INTERPRETED = '--js-flags=--no-opt --no-maglev --no-sparkplug'

/** From the end of a game to its rewards. */
async function seeRewards(page: Page) {
  await button(page.getByTestId('game-over'), 'Continue').click({timeout: 120_000})
  await button(page, 'Skip').click()
  await page.getByTestId('xp-reward').waitFor()
  // Until everything has been counted up.
  await page.waitForTimeout(3500)
}

/** One game after the other, by the button: what is left of them. */
export const manyGames: Measure = async () => {
  const {address, shown, end} = await builtApp({}, [INTERPRETED])
  try {
    const dealFast = () => steer(address, '/world/game', {fast: 400})
    const page = await shown.newPage({viewport: {width: 390, height: 844}})
    const client = await page.context().newCDPSession(page)
    const used: number[] = []
    const left: number[] = []
    page.setDefaultTimeout(30_000)
    const {sockets, timers} = await watchLeftovers(page)
    await page.goto(address)
    await dealFast()
    await enterAsReadyPlayer(page)
    await button(on(page, 'HOME'), 'Play').first().click()
    await button(on(page, 'PLAY'), /quick/i).first().click()
    for (let game = 1; game <= GAMES; game++) {
      await seeRewards(page)
      await client.send('HeapProfiler.collectGarbage')
      used.push((await client.send('Runtime.getHeapUsage')).usedSize)
      left.push(await timers())
      if (game === GAMES) break
      await dealFast()
      await button(on(page, 'GAME_OVER_REWARDS'), 'Play again').click()
    }
    return [
      {
        what: `memory after ${GAMES} games in a row, against that after the third`,
        value: (100 * used.at(-1)!) / used[2]!,
        unit: '%',
        limit: 110,
      },
      {what: 'connections open then', value: sockets(), unit: 'sockets', limit: 1},
      {what: 'timers left behind since the third', value: left.at(-1)! - left[2]!, unit: 'timers', limit: 0},
    ]
  } finally {
    await end()
  }
}
