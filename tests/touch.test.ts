/** Lists, by finger. */
import type {Locator, Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {browser} from './browser.ts'
import {acceptTerms, button, dialog, enterAsReadyPlayer, on} from './page.ts'
import {steer} from './steer.ts'

const {visit, address} = browser()

/**
 * The protocol wants no touch points when a finger is lifted, so `touchEnd` is called without any.
 */
async function fingerOn(page: Page) {
  const finger = await page.context().newCDPSession(page)
  return (type: 'touchStart' | 'touchEnd', ...touchPoints: {x: number; y: number}[]) =>
    finger.send('Input.dispatchTouchEvent', {type, touchPoints})
}
/** Its middle, as soon as the list has told of the scroll there. */
const scrollTo = (control: Locator) =>
  control.evaluate(async node => {
    // Scroll events of an element do not bubble, so the document listens in the capture phase, and
    // before the scroll begins. If the control is already in its place, no event comes and this
    // goes on waiting.
    const hasScrolled = new Promise(done => document.addEventListener('scroll', done, {capture: true, once: true}))
    node.scrollIntoView({block: 'center'})
    await hasScrolled
    await new Promise(requestAnimationFrame)
    const {x, y, width, height} = node.getBoundingClientRect()
    return {x: x + width / 2, y: y + height / 2}
  })
/**
 * A finger comes down on it and is lifted, in the page itself: on a busy machine, others come long after the list has moved.
 * Before, the list is scrolled by so many pixels, one time after the other; 0 waits until it scrolls by itself.
 */
const touchFor = (control: Locator, ms: number, ...scrolls: readonly number[]) =>
  control.evaluate(
    async (node, [holdMs, distances]) => {
      const wait = (time: number) => new Promise(done => setTimeout(done, time))
      let list = node
      // Climbs to the nearest ancestor that scrolls; the control must be inside one.
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!
      for (const distance of distances) {
        // With a distance of 1 the list's own scroll ends the wait. With 0 nothing moves, so only
        // a scroll from elsewhere does.
        const hasScrolled = new Promise(done => document.addEventListener('scroll', done, {capture: true, once: true}))
        list.scrollBy(0, distance)
        await hasScrolled
        await wait(0)
      }
      const touches = [new Touch({identifier: 0, target: node})]
      node.dispatchEvent(new PointerEvent('pointerdown', {bubbles: true, pointerType: 'touch'}))
      node.dispatchEvent(new TouchEvent('touchstart', {bubbles: true, touches, changedTouches: touches}))
      await wait(holdMs)
      // The finger has left, so it is among the changed touches only. Touch events made by script
      // cause no click, hence the one that follows.
      node.dispatchEvent(new TouchEvent('touchend', {bubbles: true, changedTouches: touches}))
      ;(node as HTMLElement).click()
    },
    [ms, scrolls] as const,
  )

test('a finger presses what it touches, at once after a scroll, and nothing that slides under it', async () => {
  const page = await visit()
  await enterAsReadyPlayer(page)
  await button(page, 'Shop').click()
  const pack = (goods: string) => button(on(page, 'SHOP'), new RegExp(`^${goods}`))
  await button(on(page, 'SHOP'), /^100 gems.*€/).waitFor()
  const touch = await fingerOn(page)

  // The finger comes down on the gold, the list moves, and it is lifted where the chests now are:
  // neither may open a dialog. The pause below gives a wrong one time to appear.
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
  // Who comes first depends on who is online. Only friends have a clan before their name.
  const friend = button(page, /^[A-Z]+\|/).first()
  await friend.waitFor()
  const isSelected = () => button(page, 'Remove').isVisible()
  // The scroll by one pixel makes the list move just before the touch. The same 700 ms then select
  // nothing, while without a scroll they do, and a tap of 50 ms right after a scroll takes the
  // selection back.
  await touchFor(friend, 700, 1)
  expect([await isSelected(), await friend.isVisible()]).toEqual([false, true])
  await touchFor(friend, 700)
  await expect.poll(isSelected).toBe(true)
  await touchFor(friend, 50, 1)
  await expect.poll(isSelected).toBe(false)
}, 60_000)

test('a finger that rests in a chat opens a menu, also when a line has just come, but not where it has stopped the chat', async () => {
  await steer(address(), '/world/clan', {as: 'member', chatLines: 100})
  const page = await visit()
  await enterAsReadyPlayer(page)
  await button(page, 'Clan').click()
  const lines = page.getByTestId('clan-chat-lines')
  await button(page, /chat/i).first().click()
  const line = lines.getByText('Line 95')
  await line.waitFor()
  const menu = dialog(page).getByText(/Report/)
  // Up a little, and back to the end.
  await touchFor(line, 700, -100, 100)
  expect(await menu.isVisible()).toBe(false)
  // Not awaited yet: with a distance of 0 it waits for the scroll that the new line causes, and
  // that line is sent only below. Awaiting it here would never end.
  const rest = touchFor(line, 700, 0)
  await page.getByRole('textbox').fill('Good evening')
  await page.getByRole('textbox').press('Enter')
  await rest
  await menu.waitFor()
}, 60_000)
