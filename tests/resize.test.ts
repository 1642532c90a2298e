import {expect, test} from 'vitest'
import {browser, PHONE, WIDE} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'
import {stillGame} from './stillGame.ts'

const {visit, world} = browser()

test('a half-typed chat line survives a change of layout', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  await button(on(page, 'HOME'), 'Play').first().click()
  const game = stillGame(world, 'villager')
  await button(on(page, 'PLAY'), /quick/i).first().click()
  await game.isJoined()
  await page.getByRole('textbox').pressSequentially('I was about to s')

  await page.setViewportSize(PHONE)
  await page.getByRole('textbox').waitFor({state: 'hidden'})
  await page.setViewportSize(WIDE)
  expect(await page.getByRole('textbox').inputValue()).toBe('I was about to s')
})
