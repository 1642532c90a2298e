/** Every way out of a game leads to a sane place, and a game that still runs can be gone back to. */
import type {Page} from 'playwright-core'
import {afterEach, expect, test} from 'vitest'
import {votingIds} from '~/game/protocol/ids'
import {gameServers} from '../server/games/gameServer.ts'
import {browser} from './browser.ts'
import {button, dialog, enterAsReadyPlayer, leaveByRewards, on} from './page.ts'
import {findWerewolves, stillGame, type StillGame} from './stillGame.ts'
import {steer} from './steer.ts'

const {visit, world, address} = browser()
const PATIENT = {timeout: 20_000}
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

const answer = (page: Page, name: string) => button(dialog(page), name).click()
const playFromHome = (page: Page) => button(on(page, 'HOME'), 'Play').first().click()

async function arrive() {
  const page = await visit()
  await enterAsReadyPlayer(page)
  await playFromHome(page)
  return page
}
/** From the play screen into the first night of a game. */
async function enter(page: Page, role = 'seer') {
  // The game is set up before the button is pressed, so that the player who joins finds it waiting
  // with the wanted role.
  const game = stillGame(world, role)
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  game.begin()
  game.endPhase()
  await isNight(page)
  return game
}
const isNight = (page: Page) => page.getByTestId('game-title').getByText('Night 1').waitFor()
async function die(page: Page, game: StillGame) {
  // Needs a running night: the others' votes make the own player the prey, and the next step
  // carries that out.
  game.othersVote(votingIds.VOTING_WEREWOLVES, game.me!)
  game.next()
  await page.getByText('You are dead. Only the dead can hear you.').first().waitFor()
}

test('a lobby is left for good, and so is a game that is given up', async () => {
  const page = await arrive()
  const lobby = stillGame(world)
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await lobby.isJoined()
  await page.getByTestId('quit-game').click()
  await on(page, 'PLAY').waitFor()
  // Leaving the screen is not enough: the seat on the server must be free as well.
  await lobby.once(() => !lobby.hasPeople)

  const game = await enter(page)
  // The browser's back button asks as well, and going back once more is a no.
  await page.goBack()
  await page.getByTestId('MODAL_SUICIDE').waitFor()
  await page.goBack()
  await expect.poll(() => page.getByTestId('MODAL_SUICIDE').isVisible(), PATIENT).toBe(false)
  // The second step back only closed the question, so the player must not have died of it.
  expect(game.me!.isAlive).toBe(true)
  await page.getByTestId('quit-game').click()
  await answer(page, 'Yes')
  await on(page, 'PLAY').waitFor()
  await game.once(() => !game.hasPeople)
  // After giving up, a fresh start leads straight to the play screen. The next test shows the
  // contrast: there, a game that still runs is offered again.
  await page.reload()
  await playFromHome(page)
  await on(page, 'PLAY').waitFor()
})

test('whoever has closed the page, lost the line or begun on another device finds the game as it stands', async () => {
  const page = await arrive()
  const game = await enter(page)
  const wolf = game.other('werewolf')
  await page.getByTestId(`seat-${wolf.gridIdx}`).click()
  // The werewolf in the night panel is what the seer found out before the line was lost. Seeing it
  // again proves that the game came back with its past, not just with its title.
  const knows = async (page: Page) => {
    await isNight(page)
    await page.getByTestId('night-panel').getByText('Werewolf').waitFor()
  }
  await knows(page)
  await steer(address(), '/world/drop')
  // Without waiting for this title, the next check could pass on the old screen before the loss is
  // even noticed.
  await page.getByTestId('game-title').getByText('Connecting').waitFor()
  await knows(page)

  await page.reload()
  // This puts the question off without giving up the seat: the next attempt at a quick game asks
  // again.
  await answer(page, 'Not now')
  await playFromHome(page)
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await answer(page, 'Go back to it')
  await knows(page)

  const other = await visit()
  await enterAsReadyPlayer(other)
  await answer(other, 'Rejoin')
  await knows(other)
  // The game moves to the other device. The first page lands at home with an offer to take it
  // back, and without an alert, as this is no error.
  await on(page, 'HOME').waitFor()
  await button(dialog(page), 'Rejoin').waitFor()
  expect(await page.getByTestId('alert').count()).toBe(0)
})

test('the dead honor somebody on their way out; after the end there is no way back into it', async () => {
  const page = await arrive()
  const game = await enter(page)
  const {me} = game
  const friend = game.other('villager')
  await die(page, game)
  await page.getByTestId('quit-game').click()
  await answer(page, 'Yes')
  // Seats are counted from 0 in the code and from 1 on the screen, so gridIdx 4 is read as 5.
  await button(on(page, 'GAME_OVER_HONOR'), `Honor ${friend.gridIdx + 1} ${friend.person.username}`).click()
  await on(page, 'PLAY').waitFor()
  // The page moves on by itself, so the server is asked whether the honor has really arrived.
  await game.once(() => me!.hasHonored)

  // Being let into a new game shows that the one left by the dead player no longer holds them.
  const next = await enter(page)
  await findWerewolves(page, next)
  await leaveByRewards(page)
})
