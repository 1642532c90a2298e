/*
 * Plays a short game as the seer in a real page, then reloads and claims a finished challenge at
 * home. The page shows the progress and the claim, while the world's belongings confirm that the
 * reward was really given. Both sides share the one world from `browser()`.
 */
import {expect, test} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {runningEvent} from '../server/core/events.ts'
import {browser} from './browser.ts'
import {button, enterAsReadyPlayer, leaveByRewards, on} from './page.ts'
import {findWerewolves, stillGame} from './stillGame.ts'

const {visit, world} = browser()

test('a game advances the challenges, and a completed one is claimed at home', async () => {
  const page = await visit()
  await enterAsReadyPlayer(page)
  await button(on(page, 'HOME'), 'Play').first().click()
  // The role is asked for before the player joins the table.
  const game = stillGame(world, 'seer')
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  game.begin()
  game.endPhase()
  await findWerewolves(page, game)
  await leaveByRewards(page)
  // This game took less time than loaded challenges stay fresh.
  await page.reload()

  await button(on(page, 'HOME'), /^Challenges/).click()
  const cell = (text: string) => page.getByTestId('MODAL_CHALLENGES').getByTestId('challenge').filter({hasText: text})
  // The name and the count are neighbouring elements, so their texts join without a space. One win
  // out of three gives `1/3`.
  await cell('Win 3 games1/3').waitFor()
  await button(cell('Finish a game'), 'Claim').click()
  await cell('Finish a game').getByLabel('Done').waitFor()
  // The expected emoji is read from the running event, so the test doesn't depend on which event
  // that is.
  const emojiId = runningEvent(world).rewards[0]!.emojiId!
  expect(belongings(world, READY_PLAYER.id).owns('emojis', emojiId)).toBe(true)
  await button(page.getByTestId('MODAL_CHALLENGES'), 'OK').click()
  await page.getByTestId('reward-animation').waitFor()
})
