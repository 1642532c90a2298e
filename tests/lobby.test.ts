/** Two people in two browsers, from the list of custom games into their game. */
import type {Page} from 'playwright-core'
import {afterEach, expect, test} from 'vitest'
import {READY_PLAYER, VETERAN} from '../server/auth/accounts.ts'
import {friendships} from '../server/core/friendships.ts'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, PHONE, WIDE} from './browser.ts'
import {acceptTerms, button, dialog, enterAsReadyPlayer, on} from './page.ts'

/**
 * Drives a host in a wide window and a second player in a phone-sized one against one shared
 * `world`. Both sign in, the host creates a game, and the other comes into its lobby, either with
 * the password or by watching a friend. Besides using the pages, the tests reach into the game
 * servers to slow down, fill or inspect a table, so the pages and the server's own state are
 * checked against each other.
 */
const {visit, world} = browser()
// Done here and not at the end of a test, because a failed expectation would skip what follows it.
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

async function enterAsVeteran(page: Page) {
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /Already a villager|Sign in with e-mail/)
    .last()
    .click()
  // The click may lead to the form or to a page that still offers e-mail as a choice. One of them
  // has to be drawn first: `isVisible` does not wait, and would answer no on an empty page.
  await on(page, 'LOGIN_WITH_EMAIL').or(button(page, 'Sign in with e-mail')).first().waitFor()
  if (await button(page, 'Sign in with e-mail').isVisible()) await button(page, 'Sign in with e-mail').click()
  const form = on(page, 'LOGIN_WITH_EMAIL')
  await form.getByPlaceholder('E-mail').fill('aldous@brindlemoor.example')
  await form.getByPlaceholder('Password').fill('lantern42')
  await page.keyboard.press('Enter')
  await on(page, 'HOME').waitFor()
}
async function openCustomGames(page: Page) {
  await button(page, /^play$/i)
    .first()
    .click()
  await button(on(page, 'PLAY'), /custom games/i).click()
}

test('a custom game behind a password is hosted, joined and started', async () => {
  const [host, guest] = await Promise.all([visit({size: WIDE}), visit({size: PHONE})])
  await Promise.all([enterAsVeteran(host), enterAsReadyPlayer(guest)])

  await openCustomGames(host)
  await button(host, 'Create a game').click()
  await button(host, 'More settings').click()
  await host.getByRole('switch', {name: /^Password/}).click()
  await host.getByTestId('game-password').fill('owl')
  await button(host, 'OK').click()
  await host.getByTestId('submit-game-settings').click()
  await on(host, 'LOBBY').getByRole('heading', {name: 'Aldous’s game'}).waitFor()

  // The games of a server that answers late are put in front of the others, and must not end up out of view.
  world.planned.push({path: '/games/api/public/game/custom', delayMs: 500, times: 1})
  await openCustomGames(guest)
  await button(guest, 'Join Aldous’s game').click()
  await guest.getByTestId('game-password').fill('owl')
  await button(guest, 'OK').click()
  await guest.getByText('Waiting for Aldous').waitFor()
  await guest.getByRole('textbox').fill('Good evening')
  await guest.keyboard.press('Enter')
  await on(host, 'LOBBY').getByText('Good evening').waitFor()

  // Whoever has closed the page comes back to the lobby, not to a board without its buttons.
  for (const page of [guest, host]) {
    // The greeting was written before the reload, so seeing it again shows that the lobby's chat
    // is handed to whoever rejoins.
    await page.reload()
    await button(dialog(page), 'Rejoin').click()
    await on(page, 'LOBBY').getByText('Good evening').waitFor()
  }

  const table = [...gameServers(world)[0].tables.values()].at(-1)!
  await button(on(host, 'LOBBY'), /settings/i)
    .first()
    .click()
  await host.getByRole('textbox', {name: /name/i}).first().fill('Owls only')
  await host.getByTestId('submit-game-settings').click()
  await on(host, 'LOBBY').getByRole('heading', {name: 'Owls only'}).waitFor()
  // Typed as "owl", the password is kept in capitals. Only the name was changed in the form, so
  // this also shows that saving it again did not lose the password.
  expect(table.password).toBe('OWL')

  while (table.players.length < 15) table.seatBot()
  await button(host, 'Start the game').click()
  await Promise.all([on(host, 'GAME').waitFor(), on(guest, 'GAME').waitFor()])
  // The table holds 15 seats by now, of which three are dealt to werewolves. `game` is read after
  // both pages show the game, as there may be none earlier.
  expect(table.game!.seats.filter(({role}) => role === 'werewolf')).toHaveLength(3)
}, 180_000)

test('whoever comes to watch a friend before the game has begun reads the lobby, and can take a seat there', async () => {
  const [host, friend] = await Promise.all([visit({size: WIDE}), visit({size: PHONE})])
  await Promise.all([enterAsVeteran(host), enterAsReadyPlayer(friend)])
  // Time stands still, so that the game does not begin meanwhile.
  gameServers(world)[0].nextDeal = {speed: 1e-4}
  await openCustomGames(host)
  await button(host, 'Create a game').click()
  await host.getByTestId('submit-game-settings').click()
  await on(host, 'LOBBY').getByRole('heading', {name: 'Aldous’s game'}).waitFor()

  // The friendship is made on the server, without the open page taking part. The reload lets the
  // page fetch its friends anew.
  friendships(world).join(READY_PLAYER.id, VETERAN.id)
  await friend.reload()
  await button(on(friend, 'HOME'), /^Friends/).click()
  await button(friend, /^Watch the game of Aldous/).click()
  await button(dialog(friend), 'Watch').click()
  const lobby = on(friend, 'LOBBY')
  await lobby.getByRole('textbox').fill('May I?')
  await friend.keyboard.press('Enter')
  await on(host, 'LOBBY').getByText('May I?').waitFor()
  await button(lobby, /Take a seat/).click()
  // The click returns before the server has seated anybody, hence the polling. Two players are the
  // host and the friend, who only watched until then.
  await expect.poll(() => [...gameServers(world)[0].tables.values()].at(-1)!.players.length).toBe(2)
}, 180_000)
