import type {Browser, Page} from 'playwright-core'
import {chooseLanguage, enterAsReadyPlayer} from '../tests/page.ts'

const LATENCY_IN_MS = 150
const BYTES_PER_SECOND = 1_600_000 / 8
const CPU_SLOWDOWN = 4

export interface Transfer {
  readonly url: string
  readonly type: string
  /** In seconds. */
  readonly start: number
  end?: number
  /** As they travel, with headers. 0 for what came from the browser's cache. */
  bytes: number
}
interface Visit {
  readonly ms: number
  /** What had come over the network when the screen showed. */
  readonly transfers: readonly Transfer[]
}

/** Opens the app on a slow connection and a slow processor, and waits for the screen with this test id. */
async function slowVisit(page: Page, address: string, screenId: string): Promise<Visit> {
  await page.goto('about:blank')
  const client = await page.context().newCDPSession(page)
  const transfers = new Map<string, Transfer>()
  client.on('Network.requestWillBeSent', ({requestId, request, type = 'Other', timestamp}) => {
    transfers.set(requestId, {url: request.url, type, start: timestamp, bytes: 0})
  })
  client.on('Network.loadingFinished', ({requestId, timestamp, encodedDataLength}) => {
    Object.assign(transfers.get(requestId) ?? {}, {end: timestamp, bytes: encodedDataLength})
  })
  await client.send('Network.enable')
  await client.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: LATENCY_IN_MS,
    downloadThroughput: BYTES_PER_SECOND,
    uploadThroughput: BYTES_PER_SECOND / 2,
  })
  await client.send('Emulation.setCPUThrottlingRate', {rate: CPU_SLOWDOWN})

  await page.goto(address, {waitUntil: 'commit'})
  // Timed in the page: a locator's polling would add up to half a second.
  const ms = await page.evaluate(
    selector =>
      new Promise<number>(resolve => {
        new MutationObserver(() => {
          if (document.querySelector(selector)) resolve(performance.now())
        }).observe(document, {childList: true, subtree: true})
      }),
    `[data-testid=${screenId}]`,
  )
  const all = [...transfers.values()]
  const shownAt = all[0]!.start + ms / 1000
  const finished = all.filter(({bytes, end}) => bytes > 0 && end! <= shownAt)
  await client.send('Emulation.setCPUThrottlingRate', {rate: 1})
  await client.detach()
  return {ms, transfers: finished}
}

/** Pictures, sounds and the bot check load beside the start. */
const isAwaited = ({type, url}: Transfer) =>
  ['Document', 'Script', 'Fetch'].includes(type) && !/\/(sounds|auth\/cloudflareTurnstile)\//.test(url)

/** The longest chain of requests in which each began after the one before had ended. */
export function requestsInARow(transfers: readonly Transfer[]) {
  let count = 0
  let lastEnd = -Infinity
  for (const {start, end} of transfers.filter(isAwaited).toSorted((a, b) => a.end! - b.end!)) {
    if (start < lastEnd) continue
    count++
    lastEnd = end!
  }
  return count
}

const VIEWPORT = {width: 390, height: 844}

/** A new player's way to the first screen, and the same player's way home on later visits. */
export async function firstVisitAndReturns(browser: Browser, address: string, rounds: number) {
  const page = await browser.newPage({viewport: VIEWPORT})
  const first = await slowVisit(page, address, 'SCREEN_GDPR')
  await enterAsReadyPlayer(page)
  const returns: Visit[] = []
  for (let round = 0; round < rounds; round++) {
    // Until home has stored what it loaded.
    await page.waitForTimeout(3000)
    returns.push(await slowVisit(page, address, 'SCREEN_HOME'))
  }
  await page.close()
  return {first, returns}
}

const median = (values: readonly number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

/** How much longer a first visit and a return take in German than in English, visited in turn: 1 is as long. */
export async function germanToEnglish(browser: Browser, address: string, rounds: number) {
  const times = {
    'de-DE': {first: [] as number[], back: [] as number[]},
    'en-GB': {first: [] as number[], back: [] as number[]},
  }
  const languages = Object.entries(times)
  for (let round = 0; round < rounds; round++)
    for (const [locale, {first}] of languages) {
      const page = await browser.newPage({viewport: VIEWPORT, locale})
      first.push((await slowVisit(page, address, 'SCREEN_GDPR')).ms)
      await page.close()
    }

  const page = await browser.newPage({viewport: VIEWPORT})
  await page.goto(address)
  await enterAsReadyPlayer(page)
  for (const [locale, {back}] of languages) {
    if (locale === 'de-DE')
      await chooseLanguage(page, 'Deutsch', {settings: 'Settings', language: 'Language', yes: 'Yes'})
    else await chooseLanguage(page, 'English', {settings: 'Einstellungen', language: 'Sprache', yes: 'Ja'})
    // The first one fills the browser's cache.
    for (let round = 0; round <= rounds; round++) {
      await page.waitForTimeout(3000)
      const {ms} = await slowVisit(page, address, 'SCREEN_HOME')
      if (round) back.push(ms)
    }
  }
  await page.close()
  const ratio = (visit: 'first' | 'back') => median(times['de-DE'][visit]) / median(times['en-GB'][visit])
  return {first: ratio('first'), back: ratio('back')}
}
