/** What lies under another screen goes on, and is found as it was. */
import type {Page} from 'playwright-core'
import {afterEach, expect, test} from 'vitest'
import {gameServers} from '../server/games/gameServer.ts'
import {start} from '../server/games/opening.ts'
import {browser, WIDE} from './browser.ts'
import {acceptTerms, button, dialog, enterAsReadyPlayer, on, pressEnter} from './page.ts'
import {steer} from './steer.ts'

const {visit, world, address} = browser({fast: false})
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

/** From the first page to the settings of a new game, as somebody who owns neither gems nor premium games. */
async function composeGame(page: Page) {
  await steer(address(), '/world/player', {username: 'Aldous', gems: 0, premiumGames: false})
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /Aldous/).click()
  await button(on(page, 'HOME'), 'Play').first().click()
  await button(on(page, 'PLAY'), /custom games/i).click()
  await button(page, 'Create a game').click()
}
/** From the settings to the shop, by a rule that only premium games have. */
async function lookForGems(page: Page) {
  await page.getByTestId('assassinsConvention').click()
  await button(dialog(page), /200/).click()
  await on(page, 'SHOP').waitFor()
  await button(page.getByTestId('alert'), 'OK').click()
}
const isBackAt = async (page: Page, screen: string) => {
  await page.goBack()
  await on(page, screen).waitFor()
}

test('the settings of a new game wait for whoever looks for gems, and the way back leads past each screen once', async () => {
  const page = await visit()
  await composeGame(page)
  const name = page.getByRole('textbox', {name: 'Name'})
  await name.fill('Rowan and friends')
  await lookForGems(page)
  await isBackAt(page, 'CUSTOM_GAMES_GAME_SETTINGS')
  expect(await name.inputValue()).toBe('Rowan and friends')
  for (const screen of ['CUSTOM_GAMES', 'PLAY', 'HOME']) await isBackAt(page, screen)
}, 120_000)

test('a lobby keeps its connection while its host goes through the shop, and its start calls them back', async () => {
  const page = await visit()
  await composeGame(page)
  await page.getByTestId('submit-game-settings').click()
  await button(on(page, 'LOBBY'), 'Game settings').click()
  const [table] = [...gameServers(world)[0].tables.values()].filter(({people}) => people.length)
  const [host] = table!.people
  const {connection} = host!
  await lookForGems(page)

  // A dialog that led to another screen is still open afterwards, with what was chosen in it.
  const wishlist = page.getByTestId('MODAL_OFFER_WISHLIST')
  // By key, since the shop is still on its way to the gems.
  await pressEnter(button(on(page, 'SHOP'), 'Wishlist'))
  await wishlist.getByText('Bundles').click()
  await button(wishlist, 'Preview').first().click()
  await on(page, 'INVENTORY').waitFor()
  await isBackAt(page, 'SHOP')
  await wishlist.getByRole('heading', {name: 'Bundles'}).waitFor()
  await button(wishlist, 'OK').click()
  await isBackAt(page, 'CUSTOM_GAMES_GAME_SETTINGS')
  await isBackAt(page, 'LOBBY')
  await page.getByRole('textbox').fill('I am back')
  await page.keyboard.press('Enter')
  await on(page, 'LOBBY').getByText('I am back').waitFor()
  expect(host!.connection).toBe(connection)

  await button(on(page, 'LOBBY'), 'Game settings').click()
  await lookForGems(page)
  while (table!.players.length < 16) table!.seatBot()
  start(table!)
  await on(page, 'GAME').waitFor()
  expect(host!.connection).toBe(connection)
}, 120_000)

test('the form for a new clan is still there after a look at the settings', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  await button(page, 'Clan').first().click()
  await button(page, 'OK').click()
  await on(page, 'CLANS').getByText('Create a clan').first().click()
  const name = on(page, 'CLANS').getByRole('textbox').first()
  await name.fill('Night Owls')
  await button(page, 'Settings').first().click()
  await on(page, 'SETTINGS').waitFor()
  await isBackAt(page, 'CLANS')
  expect(await name.inputValue()).toBe('Night Owls')
}, 120_000)
