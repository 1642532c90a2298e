/** A new version is put in place while somebody plays, and the files of the old one are gone. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {browser} from './browser.ts'
import {acceptTerms, button, dialog, enterAsReadyPlayer, leaveByRewards, on} from './page.ts'
import {findWerewolves, stillGame} from './stillGame.ts'

const {visit, world} = browser()
const OLD = 'assets/'
const NEW = 'assets-of-next-release/'

/** The next release is the same build with its scripts in another folder. */
const release = (page: Page) =>
  page.route(/\/$|\/assets/, async route => {
    const address = route.request().url()
    if (address.includes(`/${OLD}`)) return route.fulfill({status: 404})
    const response = await route.fetch({url: address.replace(NEW, OLD)})
    const isText = /html|javascript|css/.test(response.headers()['content-type']!)
    return route.fulfill({response, ...(isText && {body: (await response.text()).replaceAll(OLD, NEW)})})
  })

test('a release during a game takes nothing from it, and the player is led to the new version after it', async () => {
  const page = await visit()
  await enterAsReadyPlayer(page)
  await button(on(page, 'HOME'), 'Play').first().click()
  const game = stillGame(world, 'villager')
  // The last piece that is fetched for the time of a game.
  const isPrepared = page.waitForResponse(/LearnRoleOverviewModal/)
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  await isPrepared
  await release(page)

  game.begin()
  game.endPhase()
  await page.getByTestId('game-title').getByText('Night 1').waitFor()
  await page.getByTestId('quit-game').click()
  await button(dialog(page), 'No').click()
  await findWerewolves(page, game)
  await leaveByRewards(page)

  await button(on(page, 'HOME'), 'Inventory').click()
  await page.getByText('There is a new version of Brindlemoor!').waitFor()
  await button(page, 'Reload').click()
  await on(page, 'HOME').waitFor()
  expect(await page.locator('script[type=module]').getAttribute('src')).toContain(NEW)
  // Home still fetches pieces of the new release.
  await page.goto('about:blank')
  await page.unrouteAll({behavior: 'ignoreErrors'})
})

test('who signs in on a page whose files have gone hears of the new version', async () => {
  const page = await visit()
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, 'Play as Maren').waitFor()
  await release(page)
  await button(page, 'Play as Maren').click()
  await page.getByText('There is a new version of Brindlemoor!').waitFor()
  await button(page, 'Reload').click()
  await on(page, 'HOME').waitFor()
  await page.goto('about:blank')
  await page.unrouteAll({behavior: 'ignoreErrors'})
})
