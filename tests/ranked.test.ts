/*
 * Plays one ranked game through the real screens and gives it up in the first night. The test sets
 * the player's profile in the world directly, drives the page by clicks, and moves the game on by
 * hand with what `stillGame` returns. Game servers are closed after each test.
 */
import {afterEach, expect, test} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {villagers} from '../server/core/villagers.ts'
import {gameServers} from '../server/games/gameServer.ts'
import {browser} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'
import {stillGame} from './stillGame.ts'

const {visit, world} = browser()
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

test('giving up a ranked game leads back to the ranked screen, with less skill and an entry in the log', async () => {
  Object.assign(villagers(world).find(READY_PLAYER.id)!.profile, {totalWinCount: 40, seasonSkill: 900})
  const page = await visit()
  const dialog = page.getByRole('dialog')
  await enterAsReadyPlayer(page)
  await button(on(page, 'HOME'), 'Play').first().click()
  await button(on(page, 'PLAY'), /ranked games/i).click()
  await button(dialog, 'OK').click()

  const game = stillGame(world, 'seer')
  await button(on(page, 'RANKED_GAMES'), /^play$/i).click()
  await button(dialog, 'Play: 50 gold').click()
  await game.isJoined()
  game.begin()
  game.endPhase()
  await page.getByTestId('game-title').getByText('Night 1').waitFor()
  await page.getByTestId('quit-game').click()
  await button(dialog, 'Yes').click()

  // The season's skill starts at 900 and the loss takes 30, so 870 is shown here and -30 in the
  // log.
  await page.getByTestId('ranked-skill').getByText('870').waitFor()
  await button(page, 'Skill log').click()
  await dialog.getByText('Loss · Seer').waitFor()
  expect(await dialog.getByText('-30', {exact: true}).count()).toBe(1)
})
