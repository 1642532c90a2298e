/** The start, when something is in the way: each road ends with words and a way on. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import manifest from '../package.json' with {type: 'json'}
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {browser} from './browser.ts'
import {acceptTerms, on} from './page.ts'

const {visit, world} = browser()

/**
 * Without `exact`, a name would also match as a part of longer ones.
 */
const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click()
const noRoad = (page: Page) => page.getByText('No road to the village')
/**
 * Needs a page where the terms are still open. Afterwards the player is signed in, so a later
 * reload leads to HOME rather than GDPR.
 */
async function enter(page: Page) {
  await acceptTerms(page)
  await press(page, 'Play as Maren')
  await on(page, 'HOME').waitFor()
}
/**
 * Runs inside the page, so it can use nothing from outside its own body. Opened without a version,
 * the database keeps the one it has; the app must have created its store before.
 */
const storedValues = () =>
  new Promise<string[]>(resolve => {
    const opening = indexedDB.open('brindlemoor')
    opening.onsuccess = () => {
      const reading = opening.result.transaction('values').objectStore('values').getAll()
      reading.onsuccess = () => resolve(reading.result)
    }
  })
/** Starts the app while the servers answer so, and lets them recover once the player has been told. */
async function startWith(page: Page, path: string, answer: object, playerIsTold: () => Promise<unknown>) {
  // Planned before the reload, and far more often than one start asks, so that the app's own
  // retries meet the same answer.
  world.planned.push({path, times: 99, ...answer})
  try {
    await page.reload()
    await playerIsTold()
  } finally {
    // Also when the player is never told: the tests share this world, and leftover answers would
    // reach the next start.
    world.planned.length = 0
  }
}

test('without a connection, and with a version that is too old', async () => {
  const latestAppVersion = {versionNumber: 999, versionString: '9.9'}
  const page = await visit()
  await startWith(page, '/core/appVersions/check', {body: {isUpdateRequired: true, latestAppVersion}}, () =>
    on(page, 'OUTDATED_VERSION').getByText('9.9').waitFor(),
  )
  await startWith(page, '/core/appCache/check', {status: 0}, () => noRoad(page).waitFor())
  await press(page, 'Try again')
  await on(page, 'GDPR').waitFor()

  // An init script runs before the page's own scripts in each document loaded from now on, hence
  // the reload. `onLine` stays false during the retry, which must reach GDPR all the same.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', {get: () => false}))
  await page.reload()
  await noRoad(page).waitFor()
  await press(page, 'Try again')
  await on(page, 'GDPR').waitFor()
})

test('signed in, when the servers stumble, answer nonsense, or want a pause', async () => {
  const page = await visit()
  const path = '/core/players/meAndCheckAppVersion'
  await enter(page)
  // A failing status, a success that is not JSON, JSON without a player, and a player whose name
  // is a number must all end on the same screen. Each round returns to HOME, so the next one
  // starts signed in again.
  for (const answer of [
    {status: 502, body: '<html>'},
    {status: 200, body: '<html>'},
    {status: 200, body: {}},
    {status: 200, body: {player: {id: 'maren', username: 7}}},
  ]) {
    await startWith(page, path, answer, () => noRoad(page).waitFor())
    await press(page, 'Try again')
    await on(page, 'HOME').waitFor()
  }
  // Forgets the requests of the four rounds above, so that the count below covers this start
  // alone.
  world.requests.length = 0
  await startWith(page, path, {status: 429}, async () => {
    await page.getByTestId('alert').getByText('a little fast').waitFor()
    await page.getByText('The village did not answer').waitFor()
  })
  // The player decides when the next try is made.
  expect(world.requests.filter(request => request.endsWith(path)).length).toBeLessThanOrEqual(3)
  await press(page, 'OK')
  await press(page, 'Try again')
  await on(page, 'HOME').waitFor()
})

test('during the maintenance, and after it, for strangers and villagers', async () => {
  const page = await visit()
  const closed = page.getByText('The village is closed')
  // Gives the page a clock that can be moved, which the jump below needs. `waitForTimeout` still
  // waits in real time.
  await page.clock.install()
  // The order matters: the stranger's round ends at the open terms, which is where `enter` begins.
  for (const [arrives, next] of [
    [async () => {}, 'GDPR'],
    [() => enter(page), 'HOME'],
  ] as const) {
    await arrives()
    world.maintenance = true
    await page.reload()
    await closed.waitFor()
    // The start that led here may still be waiting for its last answers.
    await page.waitForTimeout(2000)
    // `waitFor` would be content with the notice appearing once; this asks whether it is still
    // there.
    expect(await closed.isVisible()).toBe(true)
    world.maintenance = false
    // No reload and no press: the page has to find its way back by itself within these 30 seconds.
    await page.clock.fastForward(30_000)
    await on(page, next).waitFor()
  }
})

test('with a sign-in that has been ended elsewhere', async () => {
  const page = await visit()
  await enter(page)
  // An open home would notice it with its next request, before the start does.
  const address = page.url()
  await page.goto('about:blank')
  // Signing in here yields a token of the same account, and with it the sign-in that the browser
  // still keeps is ended too.
  world.accounts.signOutEverywhere(world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password).idToken)
  await page.goto(address)
  await page.getByTestId('alert').getByText('Please sign in again').waitFor()
  await press(page, 'OK')
  await press(page, 'Play as Maren')
  await on(page, 'HOME').waitFor()
})

test('with sounds that never arrive and a database that does not open', async () => {
  const page = await visit()
  // A handler that neither answers nor aborts leaves the request pending for good.
  await page.route('**/sounds/*', () => {})
  await page.addInitScript(() => {
    indexedDB.open = () => {
      throw new DOMException('Internal error', 'UnknownError')
    }
  })
  await page.reload()
  await on(page, 'GDPR').waitFor()
})

test.each(['app', 'toolkit'])('when the script "%s" does not arrive', async script => {
  const page = await visit()
  await page.route(`**/assets/${script}-*.js`, route => route.abort())
  await page.reload()
  const retry = page.getByRole('link', {name: 'Try again'})
  await retry.waitFor()
  // Lifted before the click, or the retry would lose the script again.
  await page.unrouteAll()
  await retry.click()
  await on(page, 'GDPR').waitFor()
})

test('the build tells its number, and remembers whose invitation has opened it', async () => {
  const page = await visit({path: '/?invitedBy=ready-player'})
  await on(page, 'GDPR').waitFor()
  // Polled, because the page stores the value in its own time.
  await expect.poll(() => page.evaluate(storedValues)).toContainEqual(expect.stringContaining('ready-player'))
  // The wait begins before the reload, since the request could otherwise be over before anybody
  // listens.
  const check = page.waitForRequest('**/core/appVersions/check')
  await page.reload()
  expect((await check).postDataJSON()).toMatchObject({versionNumber: manifest.buildNumber, platform: 'web'})
})

test('a script that is not part of the build does not run', async () => {
  const page = await visit()
  await expect(page.addScriptTag({content: 'window.injected = true'})).rejects.toThrow('Content Security Policy')
})
