/** Home's requests, and the way to a provider's page and back. */
import {expect, test} from 'vitest'
import {browser, WIDE} from './browser.ts'
import {button, enterAsReadyPlayer, on} from './page.ts'

const {visit, world} = browser()

/** These are asked again on a timer, or with other values. */
const REPEATED = /invitations|online/i

test('home asks for nothing twice, and a failing request takes only its own button', async () => {
  const page = await visit({size: WIDE})
  await enterAsReadyPlayer(page)
  await button(page, 'Have your say').waitFor()

  // The refusal is planned only after the button has been seen once, so its absence at the end
  // comes from the 403 and not from a home that lacks it anyway.
  world.planned.push({path: '/core/feedbackVoting', status: 403, times: 9})
  const asked: string[] = []
  page.on('request', request => asked.push(`${request.method()} ${request.url()}`))
  // The blank page ends the first home, and emptying the list afterwards drops whatever that one
  // asked. What is counted below belongs to the one start that goBack brings about.
  await page.goto('about:blank')
  asked.length = 0
  await page.goBack()
  await Promise.all([button(page, 'Open your loot boxes').waitFor(), page.getByText('Daily challenges').waitFor()])
  // Until this request has gone out, a missing button would prove nothing about the refusal.
  await expect.poll(() => asked.some(request => request.endsWith('/feedbackVoting'))).toBe(true)
  await page.waitForTimeout(2500)
  const toCore = asked.filter(request => request.includes('/core/'))
  console.log(toCore.join('\n'))
  // An entry stays in if an equal one stands before it: in A, B, A the last has index 2, but
  // indexOf finds 0. The method is part of the text, so a GET and a POST to one address are no
  // repetition.
  expect(toCore.filter((request, at) => toCore.indexOf(request) < at && !REPEATED.test(request))).toEqual([])
  expect(await button(page, 'Have your say').count()).toBe(0)
  world.planned.length = 0
})

test('an account is linked on the provider’s page, in the same tab, and unlinked again', async () => {
  const page = await visit()
  const openDialog = async () => {
    await button(on(page, 'HOME'), 'Settings').click()
    await button(page, 'Discord account').click()
  }
  await enterAsReadyPlayer(page)
  await openDialog()
  await button(page, 'Link Discord').click()
  await button(page, 'Allow').click()
  await page.getByText('Your Discord account maren_howls is now linked.').waitFor()
  expect(new URL(page.url()).search).toBe('')

  await button(page, 'OK').click()
  await openDialog()
  await button(page, 'Unlink Discord').click()
  await page.getByText(/You can link it again/).waitFor()
  // The button that led to this question has the same name, so the later one in the document is
  // pressed.
  await button(page, 'Unlink Discord').last().click()
  await button(page, 'Link Discord').waitFor()
})
