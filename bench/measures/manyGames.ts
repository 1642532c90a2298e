import type {Page} from 'playwright-core'
import type {Measure} from '../run.ts'
import {builtApp} from '../builtApp.ts'

const GAMES = 20
/** The engine keeps what it has compiled; without that, what grows is the app's. */
const INTERPRETED = '--js-flags=--no-opt --no-maglev --no-sparkplug'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, ...typeof name === 'string' && {exact: true}})
const on = (page: Page, screen: string) => page.getByTestId(`SCREEN_${screen}`)

async function enterGame(page: Page) {
  for (const name of ['Decline all', 'Yes to both, let me in', 'Play as Maren']) await button(page, name).click()
  await on(page, 'HOME').getByRole('button', {name: /^play$/i}).first().click()
  await on(page, 'PLAY').getByRole('button', {name: /quick/i}).first().click()
}
/** From the end of a game to its rewards. */
async function seeRewards(page: Page) {
  await page.getByTestId('game-over').getByRole('button', {name: 'Continue'}).click({timeout: 120_000})
  await button(page, 'Skip').click()
  await page.getByTestId('xp-reward').waitFor()
  // Until everything has been counted up.
  await page.waitForTimeout(3500)
}

/** Counts what repeats and has not been stopped. */
function watchTimers() {
  const running = new Set<unknown>(), {setInterval, clearInterval} = window
  Object.assign(window, {
    running,
    setInterval(...args: Parameters<typeof setInterval>) { const timer = setInterval(...args); running.add(timer); return timer },
    clearInterval(timer: number) { running.delete(timer); clearInterval(timer) },
  })
}
declare const running: ReadonlySet<unknown>

/** One game after the other, by the button: what is left of them. */
export const manyGames: Measure = async () => {
  const {address, shown, end} = await builtApp({}, [INTERPRETED])
  try {
    const dealFast = () => fetch(`${address}/world/game`, {method: 'POST', body: JSON.stringify({fast: 400})})
    const page = await shown.newPage({viewport: {width: 390, height: 844}}), client = await page.context().newCDPSession(page), used: number[] = [], timers: number[] = [], sockets = new Set<unknown>()
    page.setDefaultTimeout(30_000)
    page.on('websocket', socket => { sockets.add(socket); socket.on('close', () => sockets.delete(socket)) })
    await page.addInitScript(watchTimers)
    await page.goto(address)
    await dealFast()
    await enterGame(page)
    for (let game = 1; game <= GAMES; game++) {
      await seeRewards(page)
      await client.send('HeapProfiler.collectGarbage')
      used.push((await client.send('Runtime.getHeapUsage')).usedSize)
      timers.push(await page.evaluate(() => running.size))
      if (game === GAMES) break
      await dealFast()
      await on(page, 'GAME_OVER_REWARDS').getByRole('button', {name: 'Play again'}).click()
    }
    return [
      {what: `memory after ${GAMES} games in a row, against that after the third`, value: 100 * used.at(-1)! / used[2]!, unit: '%', limit: 110},
      {what: 'connections open then', value: sockets.size, unit: 'sockets', limit: 1},
      {what: 'timers left behind since the third', value: timers.at(-1)! - timers[2]!, unit: 'timers', limit: 0},
    ]
  } finally { await end() }
}
