/** Lists, by finger. */
import type {Locator, Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {browser} from './browser.ts'
import {acceptTerms, button, dialog, enterAsReadyPlayer, on} from './page.ts'

const {visit} = browser()

async function fingerOn(page: Page) {
  const finger = await page.context().newCDPSession(page)
  return (type: 'touchStart' | 'touchEnd', ...touchPoints: {x: number; y: number}[]) =>
    finger.send('Input.dispatchTouchEvent', {type, touchPoints})
}
/** Its middle, as soon as the list has told of the scroll there. */
const scrollTo = (control: Locator, block: ScrollLogicalPosition = 'center') =>
  control.evaluate(async (node, block) => {
    const hasScrolled = new Promise(done => document.addEventListener('scroll', done, {capture: true, once: true}))
    node.scrollIntoView({block})
    await hasScrolled
    await new Promise(requestAnimationFrame)
    const {x, y, width, height} = node.getBoundingClientRect()
    return {x: x + width / 2, y: y + height / 2}
  }, block)

test('a finger presses what it touches, at once after a scroll, and nothing that slides under it', async () => {
  const page = await visit()
  await enterAsReadyPlayer(page)
  await button(page, 'Shop').click()
  const pack = (goods: string) => button(on(page, 'SHOP'), new RegExp(`^${goods}`))
  await button(on(page, 'SHOP'), /^100 gems.*€/).waitFor()
  const touch = await fingerOn(page)

  await touch('touchStart', await scrollTo(pack('Gold: 300')))
  await scrollTo(pack('Chests: 1,'))
  await touch('touchEnd')
  await page.waitForTimeout(500)
  expect(await dialog(page).count()).toBe(0)

  await touch('touchStart', await scrollTo(pack('Gold: 300')))
  await touch('touchEnd')
  expect(await dialog(page).textContent()).toContain('300 gold')
}, 60_000)

test('a finger that rests selects a friend, but not where it has just stopped the list, which it may tap at once', async () => {
  const page = await visit()
  await button(page, 'Decline all').click()
  await acceptTerms(page)
  await button(page, /^Or as Aldous/).click()
  await button(on(page, 'HOME'), /^Friends/).click()
  const friend = button(page, /^LAMP\|Alder/)
  await friend.waitFor()
  const touch = await fingerOn(page)
  const areSelected = () => button(page, 'Add to favourites').isVisible()
  const rest = async (at: {x: number; y: number}) => {
    await touch('touchStart', at)
    await page.waitForTimeout(700)
    await touch('touchEnd')
    return areSelected()
  }
  const place = await scrollTo(friend)
  expect(await rest(place)).toBe(false)
  expect(await rest(place)).toBe(true)

  await touch('touchStart', await scrollTo(friend, 'start'))
  await touch('touchEnd')
  await expect.poll(areSelected).toBe(false)
}, 60_000)
