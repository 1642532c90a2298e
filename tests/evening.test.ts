/** A newcomer's first evening, among villagers who play by themselves. */
import type {Locator, Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, WIDE} from './browser.ts'

const {visit, world} = browser()
const GAMES = 4, SPEED = 400, PATIENT = {timeout: 20_000}

const button = (at: Page | Locator, name: string | RegExp) => at.getByRole('button', {name, ...typeof name === 'string' && {exact: true}})
const on = (page: Page, screen: string) => page.getByTestId(`SCREEN_${screen}`)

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

test('from the gate through the first steps into one game after the other, and home again with nothing left of them', async () => {
  const page = await visit({size: WIDE, dark: false}), home = on(page, 'HOME'), sockets = new Set<unknown>()
  page.on('websocket', socket => { sockets.add(socket); socket.on('close', () => sockets.delete(socket)) })
  await page.addInitScript(watchTimers)
  await page.reload()
  for (const name of ['Decline all', 'Yes to both, let me in', 'Sign up with e-mail']) await button(page, name).click()
  await page.getByPlaceholder('E-mail').fill('fern@example.com')
  await page.getByPlaceholder('Password').fill('candle77')
  await page.keyboard.press('Enter')
  await page.getByPlaceholder('Name').fill('Fern_1')
  await page.keyboard.press('Enter')
  await home.getByText('200 XP to level 2').waitFor()
  const timers = () => page.evaluate(() => running.size), atHome = await timers()

  const deal = () => { gameServers(world)[0].nextDeal = {speed: SPEED} }
  deal()
  await button(home, 'Play').first().click()
  await button(on(page, 'PLAY'), /quick/i).first().click()
  const steps = on(page, 'TUTORIAL_INTRO')
  await button(steps, 'Next').click()
  for (const next of ['Next', 'Done']) {
    await steps.getByRole('radio').first().click()
    await button(steps, next).click()
  }
  for (let game = 1; game <= GAMES; game++) {
    await button(page.getByTestId('game-over'), 'Continue').click()
    await button(on(page, 'GAME_OVER_HONOR'), game === 1 ? /^Honor/ : 'Skip').first().click()
    const rewards = on(page, 'GAME_OVER_REWARDS')
    await rewards.getByText('Stayed to the end').waitFor()
    expect(sockets.size).toBe(1)
    deal()
    await button(rewards, game < GAMES ? 'Play again' : 'Home').click()
  }
  await home.getByText(/XP to level/).waitFor()
  await expect.poll(() => home.getByText('200 XP to level 2').isVisible(), PATIENT).toBe(false)
  await expect.poll(() => sockets.size, PATIENT).toBe(0)
  await expect.poll(timers, PATIENT).toBe(atHome)
}, 180_000)
