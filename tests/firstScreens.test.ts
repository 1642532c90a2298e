/** What stands between a player on a slow line and the first screens. */
import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {browser} from './browser.ts'
import {acceptButton, acceptTerms} from './page.ts'

const {visit} = browser()

test('the splash is painted before any script or style sheet has arrived', async () => {
  const page = await visit()
  await page.route(/\.(js|css)$/, () => {})
  await page.reload({waitUntil: 'commit'})
  await page.waitForFunction(() => performance.getEntriesByName('first-contentful-paint').length)
  expect(await page.getByText('Brindlemoor', {exact: true}).isVisible()).toBe(true)
})

/** Measured, and a tenth more. In KB, as they travel. */
const LIMITS = {gate: 301, home: 344}

/** Runs in the page. Home starts its features' loads the moment it stands, sooner than the test can notice it. */
function markPlayButton() {
  const observer = new MutationObserver(() => {
    const buttons = document.querySelectorAll('[data-testid=SCREEN_HOME] :is(button, [role=button])')
    if (![...buttons].some(button => /^play$/i.test(button.textContent.trim()))) return
    performance.mark('usable')
    observer.disconnect()
  })
  observer.observe(document, {childList: true, subtree: true})
}

function pathsRequestedAfterMark() {
  const usableAt = performance.getEntriesByName('usable')[0]?.startTime ?? Infinity
  const later = performance.getEntriesByType('resource').filter(({startTime}) => startTime > usableAt)
  return later.map(({name}) => new URL(name).pathname)
}

/** All scripts that a browser without a memory has asked for when the page can be used. */
async function scriptsUntil(page: Page, usable: () => Promise<unknown>) {
  const asked: {name: string; bytes: Promise<number>}[] = []
  page.on('request', request => {
    const name = new URL(request.url()).pathname
    // What was being fetched for later is cut off when the page reloads or closes.
    if (name.endsWith('.js'))
      asked.push({
        name,
        bytes: request.sizes().then(
          sizes => sizes.responseBodySize,
          () => 0,
        ),
      })
  })
  await (await page.context().newCDPSession(page)).send('Network.clearBrowserCache')
  await page.reload()
  await usable()
  const fetched = await Promise.all(asked.slice().map(async ({name, bytes}) => ({name, kb: (await bytes) / 1024})))
  const later = await page.evaluate(pathsRequestedAfterMark)
  const scripts = fetched.filter(({name}) => !later.includes(name))
  return {
    kb: scripts.reduce((sum, {kb}) => sum + kb, 0),
    told: scripts
      .toSorted((a, b) => b.kb - a.kb)
      .map(({name, kb}) => `${kb.toFixed(1)} KB ${name}`)
      .join('\n'),
  }
}

test('few scripts load before sign-in and before home', async () => {
  const page = await visit()
  const enter = acceptButton(page)
  const play = page
    .getByTestId('SCREEN_HOME')
    .getByRole('button', {name: /^play$/i})
    .first()
  const gate = await scriptsUntil(page, () => enter.waitFor())
  expect(gate.kb, gate.told).toBeLessThan(LIMITS.gate)

  await acceptTerms(page)
  await page.getByRole('button', {name: 'Play as Maren'}).click()
  await play.waitFor()
  await page.addInitScript(markPlayButton)
  const home = await scriptsUntil(page, () => play.waitFor())
  expect(home.kb, home.told).toBeLessThan(LIMITS.home)
  expect(gate.kb, gate.told).toBeGreaterThan(100)
  expect(gate.told).not.toContain('later-texts')
  expect(home.told).toContain('/home-')
})
