/** A world and a browser for each test file: `const {visit} = browser()`. */
import type {Browser, BrowserContext, Page} from 'playwright-core'
import {afterAll, afterEach, beforeAll, expect} from 'vitest'
import {open} from '../server/server.ts'
import {World, type WorldOptions} from '../server/world.ts'
import {startBrowser} from './chromium.ts'

export const PHONE = {width: 390, height: 844}
export const WIDE = {width: 1440, height: 900}

export interface Visit {
  readonly size?: typeof PHONE
  readonly dark?: boolean
  readonly path?: string
  readonly locale?: string
}

/**
 * Call this at the top level of a test file, since it registers hooks. The world exists at once,
 * but the browser and the server only from `beforeAll` on.
 */
export function browser(options: WorldOptions = {}) {
  let shown: Browser
  let opened: Awaited<ReturnType<typeof open>>
  const contexts: BrowserContext[] = []
  const errors: string[] = []
  // `options` comes last, so a test can replace the seed or the speed.
  const world = new World({seed: 7, fast: true, ...options})
  beforeAll(async () => {
    ;[shown, opened] = await Promise.all([startBrowser(), open(world, 0)])
  })
  afterEach(async () => {
    // `splice(0)` empties the list while handing over its contents, so the next test starts with
    // no contexts. The errors below are treated alike, and one test's errors don't fail the next.
    await Promise.all(contexts.splice(0).map(context => context.close()))
    expect(errors.splice(0), 'errors on the page').toEqual([])
  })
  afterAll(async () => {
    // If the start failed, neither variable was set, and closing must not add a second error.
    await shown?.close()
    await opened?.close()
  })
  return {
    world,
    // A function, because `opened` has no value yet when `browser()` returns.
    address: () => opened.address,
    server: () => opened.server,
    /** For tests that cause errors on purpose. */
    forgive: () => errors.splice(0),
    /** A fresh device, at the app's first page. */
    async visit({size = PHONE, dark = true, path = '/', locale = 'en-GB'}: Visit = {}): Promise<Page> {
      // Touch depends on the very object PHONE: an equal literal of 390 by 844 gets a device
      // without touch.
      const context = await shown.newContext({
        viewport: size,
        colorScheme: dark ? 'dark' : 'light',
        hasTouch: size === PHONE,
        reducedMotion: 'reduce',
        locale,
        ignoreHTTPSErrors: true,
      })
      contexts.push(context)
      const page = await context.newPage()
      // The listeners are attached before `goto`, so errors of the first load count too. From the
      // console only errors with the app's own prefix do.
      page.on('pageerror', error => errors.push(String(error)))
      page.on('console', message => {
        if (message.type() === 'error' && message.text().startsWith('[Brindlemoor]')) errors.push(message.text())
      })
      await page.goto(opened.address + path)
      return page
    },
  }
}
