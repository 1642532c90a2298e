/*
 * Brings a villager into the first night, then has the world emit an event that puts two effects
 * on that player. Each effect's icon on the player's own seat must open its hint by touch, and
 * Escape must close it again.
 */
import {test} from 'vitest'
import {browser, PHONE} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'
import {steer} from './steer.ts'
import {stillGame} from './stillGame.ts'

const {visit, world, address} = browser()

test('the icons that explain a closed board can be tapped', {timeout: 120_000}, async () => {
  const page = await visit({size: PHONE})
  await enterAsReadyPlayer(page)
  await button(on(page, 'HOME'), 'Play').first().click()
  const game = stillGame(world, 'villager')
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  game.begin()
  game.endPhase()
  await page.getByTestId('game-title').getByText('Night 1').waitFor()

  const {id, gridIdx} = game.me!
  // Both effects name the same player and day 1, so their icons share one seat.
  const payload = {corrupted: [{playerId: id, day: 1}], frozenByBlizzard: {playerIds: [id], day: 1}}
  await steer(address(), '/world/emit', {event: 'game-player-effects', payload})
  // Being in the page is enough here; the element need not be visible.
  await page.getByTestId('board-closed').first().waitFor({state: 'attached'})
  for (const name of ['Corrupted', 'Frozen']) {
    await button(page.getByTestId(`seat-${gridIdx}`), new RegExp(`${name}$`)).tap()
    const hint = page.getByRole('alertdialog', {name})
    await hint.waitFor()
    await page.keyboard.press('Escape')
    // The first hint must be gone before the next icon is tapped, so that it can't cover it.
    await hint.waitFor({state: 'detached'})
  }
})
