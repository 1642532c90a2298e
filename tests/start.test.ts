import {expect, test} from 'vitest'
import {browser} from './browser.ts'

const {visit, forgive, world} = browser()

test('the page paints the village before any script has arrived', async () => {
  const page = await visit()
  await page.route('**/*.js', route => route.abort())
  await page.reload()
  expect(await page.getByText('Brindlemoor').isVisible()).toBe(true)
  forgive()
})

test('whoever cannot get in is told why, and goes on from there without a reload', async () => {
  const page = await visit(), gate = page.getByTestId('SCREEN_GDPR'), home = page.getByTestId('SCREEN_HOME')
  const again = page.getByRole('button', {name: 'Try again'}), noRoad = page.getByText('No road to the village')
  const start = async (path: string, answer: object) => { world.planned.push({path, times: 99, ...answer}); await page.reload() }
  await gate.waitFor()
  await start('/core/appCache/check', {status: 0})
  await noRoad.waitFor()
  world.planned.length = 0
  await again.click()
  await gate.waitFor()
  await start('/core/appVersions/check', {body: {isUpdateRequired: true, latestAppVersion: {versionNumber: 999, versionString: '9.9'}}})
  await page.getByTestId('SCREEN_OUTDATED_VERSION').waitFor()
  world.planned.length = 0

  await page.reload()
  await page.getByRole('button', {name: 'Yes to both, let me in'}).click()
  await page.getByRole('button', {name: /Maren/}).click()
  await home.waitFor()
  for (const answer of [{status: 502, body: '<html>'}, {status: 200, body: '<html>'}]) {
    await start('/core/players/meAndCheckAppVersion', answer)
    await noRoad.waitFor()
    world.planned.length = 0
    await again.click()
    await home.waitFor()
  }
  world.maintenance = true
  await page.reload()
  await page.getByText('The village is closed').waitFor()
  world.maintenance = false
})
