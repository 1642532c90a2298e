/** What the way through the screens leaves as it was. */
import type {Page} from 'playwright-core'
import {afterEach, expect, test} from 'vitest'
import {gameServers} from '../server/games/gameServer.ts'
import {browser, WIDE} from './browser.ts'
import {acceptTerms, button, dialog, enterAsReadyPlayer, on} from './page.ts'
import {steer} from './steer.ts'

const {visit, world, address} = browser({fast: false})
afterEach(() => {
  for (const server of gameServers(world)) server.close()
})

async function enterWithoutGems(page: Page) {
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /Aldous/).click()
  await on(page, 'HOME').waitFor()
  await steer(address(), '/world/player', {username: 'Aldous', gems: 0, gold: 0})
  await page.reload()
  await on(page, 'HOME').waitFor()
  await page.waitForTimeout(2000)
  const notNow = button(page, 'Not now')
  if (await notNow.isVisible()) await notNow.click()
  await button(page, 'Play').first().click()
  await button(on(page, 'PLAY'), /custom games/i).click()
  await button(page, 'Create a game').click()
}
async function lookForGems(page: Page) {
  await page
    .getByText(/^Assassins/)
    .first()
    .click()
  await button(dialog(page), /200/).click()
  const getGems = button(page, 'Get gems')
  await getGems.or(on(page, 'SHOP')).first().waitFor()
  if (await getGems.isVisible()) await getGems.click()
  await on(page, 'SHOP').waitFor()
  const ok = button(page, 'OK')
  await page.waitForTimeout(500)
  if (await ok.isVisible()) await ok.click()
}

test('the settings of a new game wait for who looks for gems', async () => {
  const page = await visit()
  await enterWithoutGems(page)
  const name = page.getByRole('textbox', {name: 'Name'})
  await name.fill('Rowan and friends')
  await lookForGems(page)
  await page.goBack()
  await on(page, 'CUSTOM_GAMES_GAME_SETTINGS').waitFor()
  expect(await name.inputValue()).toBe('Rowan and friends')
  for (const screen of ['CUSTOM_GAMES', 'PLAY', 'HOME']) {
    await page.goBack()
    await on(page, screen).waitFor()
  }
}, 120_000)

test('a lobby stays open while its host looks for gems', async () => {
  const page = await visit()
  let sockets = 0
  page.on('websocket', () => sockets++)
  await enterWithoutGems(page)
  await page.getByTestId('submit-game-settings').click()
  await on(page, 'LOBBY').waitFor()
  await button(page, /Game settings/)
    .first()
    .click()
  const before = sockets
  await lookForGems(page)
  await page.goBack()
  await on(page, 'CUSTOM_GAMES_GAME_SETTINGS').waitFor()
  await page.goBack()
  await on(page, 'LOBBY').waitFor()
  await page.waitForTimeout(3000)
  expect(sockets).toBe(before)
}, 120_000)

test('the form for a new clan is still there after a look at the settings', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  await button(page, 'Clan').first().click()
  await button(page, 'OK').click()
  await on(page, 'CLANS').waitFor()
  await page.waitForTimeout(1000)
  await page.getByText('Create a clan').first().click({timeout: 5000})
  const name = on(page, 'CLANS').getByRole('textbox').first()
  await name.fill('Night Owls')
  await button(page, 'Settings').first().click()
  await on(page, 'SETTINGS').waitFor()
  await page.goBack()
  await on(page, 'CLANS').waitFor()
  expect(await name.inputValue()).toBe('Night Owls')
}, 120_000)
