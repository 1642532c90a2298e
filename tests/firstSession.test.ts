/** A newcomer's first evening, among villagers who play by themselves. */
import type {Locator} from 'playwright-core'
import {expect, test} from 'vitest'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, WIDE} from './browser.ts'
import {acceptTerms, button, on, watchLeftovers} from './page.ts'

const {visit, world} = browser()
/**
 * With one game only, the first and the last entry of `gameEnds` would be the same, and the timer
 * check at the end would look at an empty span.
 */
const GAMES = 4
const SPEED = 400
/**
 * `expect.poll` gives up after one second by default, too soon for what winds down or arrives
 * late.
 */
const PATIENT = {timeout: 20_000}

test('from sign-in through the first steps into one game after the other, and home again with nothing left of them', async () => {
  const page = await visit({size: WIDE, dark: false})
  const home = on(page, 'HOME')
  // The watch is set up before the reload, so the page that gets tested starts with it in place.
  const {sockets, mark, timersStartedBetween} = await watchLeftovers(page)
  await page.reload()
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, 'Sign up with e-mail').click()
  await page.getByPlaceholder('E-mail').fill('fern@example.com')
  await page.getByPlaceholder('Password').fill('candle77')
  await page.keyboard.press('Enter')
  await page.getByPlaceholder('Name').fill('Fern_1')
  await page.keyboard.press('Enter')
  await home.getByText('200 XP to level 2').waitFor()

  // Has to run before each click that starts a game: once ahead of the first, then in the loop
  // ahead of "Play again".
  const deal = () => {
    gameServers(world)[0].nextDeal = {speed: SPEED}
  }
  deal()
  await button(home, 'Play').first().click()
  await button(on(page, 'PLAY'), /quick/i).first().click()
  const steps = on(page, 'TUTORIAL_INTRO')
  await button(steps, 'Next').click()
  // Both of these steps want a choice before they let the player go on.
  for (const next of ['Next', 'Next']) {
    await steps.getByRole('radio').first().click()
    await button(steps, next).click()
  }
  await page.getByRole('button', {name: 'Real game'}).click()
  // Home starts timers of its own whenever its late parts arrive, so only those started among the games count.
  const gameEnds: number[] = []
  for (let game = 1; game <= GAMES; game++) {
    const result = page.getByTestId('game-over')
    await result.getByText('Continue').waitFor()
    // The marks run from the end of game 1 to the end of game 4, so the span between them holds
    // games 2 to 4 whole.
    gameEnds.push(await mark())
    if (game === 1) {
      // The result takes the focus from a chat in which nothing is written.
      await expect.poll(() => result.evaluate(node => node.contains(document.activeElement)), PATIENT).toBe(true)
      const isOnContinue = () => button(result, 'Continue').evaluate(node => node === document.activeElement)
      // Looks before each press: no Tab at all if the button has the focus already, six at most.
      // The check below then decides.
      for (let stops = 0; stops < 6 && !(await isOnContinue()); stops++) await page.keyboard.press('Tab')
      expect(await isOnContinue()).toBe(true)
    }
    // The result stands beside the unmasked board.
    const edge = async (at: Locator) => (await at.boundingBox())!
    expect((await edge(result)).x + (await edge(result)).width).toBeLessThan((await edge(page.getByTestId('board'))).x)
    await button(result, 'Continue').click()
    // The first game takes the way of honoring someone, the others the way of skipping it.
    await button(on(page, 'GAME_OVER_HONOR'), game === 1 ? /^Honor/ : 'Skip')
      .first()
      .click()
    const rewards = on(page, 'GAME_OVER_REWARDS')
    await rewards.getByText('Stayed to the end').waitFor()
    // A game that kept its connection would make this 2 after the second game.
    expect(sockets()).toBe(1)
    deal()
    await button(rewards, game < GAMES ? 'Play again' : 'Home').click()
  }
  await home.getByText(/XP to level/).waitFor()
  // The line above is also content with the old text. Only when "200 XP to level 2" has gone has
  // the XP of the games arrived.
  await expect.poll(() => home.getByText('200 XP to level 2').isVisible(), PATIENT).toBe(false)
  await expect.poll(sockets, PATIENT).toBe(0)
  await expect.poll(() => timersStartedBetween(gameEnds[0]!, gameEnds.at(-1)!), PATIENT).toEqual([])
}, 180_000)
