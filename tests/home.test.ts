import {expect, test} from 'vitest'
import {browser, WIDE} from './browser.ts'
import {acceptTerms} from './page.ts'

const {visit, world, address} = browser()

test('a wide home whose inventory does not come says so, and recovers with one tap', async () => {
  world.planned.push({path: '/core/inventory', status: 500, times: 99})
  const page = await visit({size: WIDE})
  await acceptTerms(page)
  await page.getByRole('button', {name: 'Play as Maren'}).click()
  await page.getByText('Your belongings could not be loaded').waitFor()

  world.planned.length = 0
  await page.getByRole('button', {name: 'Try again'}).click()
  await page.getByRole('button', {name: /^play$/i}).waitFor()
  expect(await page.getByRole('button', {name: 'Try again'}).count()).toBe(0)
})

test("the stand-in store's page says that it takes no money, and posts a receipt to the app", async () => {
  const page = await visit()
  await page.getByRole('checkbox').first().waitFor()
  const opening = page.waitForEvent('popup')
  const message = page.evaluate(
    checkout =>
      new Promise(resolve => {
        const opened = window.open(checkout)
        addEventListener('message', ({source, data}) => source === opened && resolve(data))
      }),
    `${address()}/store/checkout/gems_02`,
  )
  const checkout = await opening
  await checkout.getByText('No money is taken').waitFor()
  await checkout.getByRole('button', {name: 'Pretend to pay €4.99'}).click()
  expect(await message).toEqual({receipt: expect.any(String)})
})
