import {expect, test} from 'vitest'
import {browser} from './browser.ts'

const {visit, forgive} = browser()

test('the page paints the village before any script has arrived', async () => {
  const page = await visit()
  await page.route('**/*.js', route => route.abort())
  await page.reload()
  expect(await page.getByText('Brindlemoor').isVisible()).toBe(true)
  forgive()
})
