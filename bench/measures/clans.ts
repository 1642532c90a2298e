/*
 * Sets up a clan with 5000 chat lines on a freshly built app, then measures two views of it in a
 * browser: sorting the member table, and sending one message into the chat. The table comes first,
 * and Back leads from it to the chat. Some functions here run inside the page and share state
 * through `window`: the lines noted as `oldLines` are what the predicate given to `countRenders`
 * looks up, so they must be noted before counting starts. Paging back through the chat comes last,
 * since scrolling draws old lines too.
 */
import type {Page} from 'playwright-core'
import {acceptTerms, button} from '../../tests/page.ts'
import {builtApp} from '../builtApp.ts'
import {countRenders} from '../countRenders.ts'
import {longestTask} from '../longestTask.ts'
import type {Measure} from '../run.ts'

const LINES = 5000
/** Each column's time is the best of these. */
const ROUNDS = 3

/** In the page: scrolls up half a window at a time, and checks that the numbered lines on the page follow each other. */
async function readBack() {
  const list = document.querySelector('[data-testid=clan-chat-lines] > div')!
  const seen = new Set<number>()
  let disorders = 0
  const deadline = performance.now() + 180_000
  while (!seen.has(1) && performance.now() < deadline) {
    const numbers = [...list.textContent!.matchAll(/Line (\d+)/g)].map(match => Number(match[1]))
    // Within one reading each number must be its predecessor plus one: 7, 8, 8, 10 counts two, the
    // doubled 8 and the jump to 10.
    disorders += numbers.filter((number, at) => at > 0 && number !== numbers[at - 1]! + 1).length
    for (const number of numbers) seen.add(number)
    // Half a window leaves an overlap with the last reading, so no line is skipped by the
    // scrolling itself.
    list.scrollTop -= list.clientHeight / 2
    // The first callback runs before the scrolled frame is painted, the second after it, so the
    // list has had a frame to react before it is read again.
    await new Promise(requestAnimationFrame)
    await new Promise(requestAnimationFrame)
  }
  return {seen: seen.size, disorders}
}

/** In the page. Lines beyond the edge come and go as the list scrolls, so only those in view are counted. */
function noteLinesInView() {
  const list = document.querySelector('[data-testid=clan-chat-lines]')!
  const {top} = list.getBoundingClientRect()
  const inView = [...list.querySelectorAll('[role=none], [role=presentation]')].filter(
    line => line.getBoundingClientRect().bottom > top,
  )
  // With hardly any old lines noted, the count of redrawn ones would be 0 without having proved
  // anything.
  if (inView.length < 10) throw new Error('The lines in view were not found')
  Object.assign(window, {oldLines: inView.map(line => /Line \d+/.exec(line.textContent!)?.[0])})
}

async function measureChat(page: Page) {
  await button(page, 'Chat').click()
  await page.getByText(`Line ${LINES}`).waitFor()
  await page.getByPlaceholder('Type a message').fill('Good night')
  await page.waitForTimeout(800)
  await page.evaluate(noteLinesInView)
  await page.evaluate('startCounting()')
  // Waiting starts before the key is pressed, or a quick response could pass unnoticed.
  const reloaded = page.waitForResponse(/clans\/chat\/v2/)
  await page.keyboard.press('Enter')
  await reloaded
  await page.getByText('Good night').waitFor()
  await page.waitForTimeout(800)
  // Counting stops in the same call that reads the result, before `readBack` scrolls.
  const again = await page.evaluate<number>('drawn.isCounting = false; drawn.rows')
  const {seen, disorders} = await page.evaluate(readBack)
  return [
    {what: 'old lines drawn again for a new one', value: again, unit: 'lines', limit: 0},
    {what: `lines missed on paging back through ${LINES}`, value: LINES - seen, unit: 'lines', limit: 0},
    {what: 'gaps and doubled lines on the way', value: disorders, unit: 'lines', limit: 0},
  ]
}

async function measureTable(page: Page) {
  await button(page, 'Members').click()
  await button(page, 'Filter').click()
  const hidden = page.getByRole('checkbox', {checked: false})
  await hidden.first().waitFor()
  // A checked box no longer matches the locator, so the first match is a different box each time,
  // until none is left.
  while (await hidden.count()) await hidden.first().click()
  await button(page, 'Filter').click()
  // The game's code comes a while after home.
  await page.waitForTimeout(5000)

  const headers = await button(page, /^Sort by/).all()
  let longest = 0
  for (const header of headers) {
    const sort = async () => {
      await header.click()
      await page.waitForTimeout(200)
    }
    let best = Infinity
    for (let round = 0; round < ROUNDS; round++) best = Math.min(best, await longestTask(page, sort))
    // The best round of each column, then the worst column: bests of 35 and 48 ms are reported as
    // 48.
    longest = Math.max(longest, best)
  }
  return {what: `50 members, longest task: sorting by ${headers.length} columns`, value: longest, unit: 'ms', limit: 50}
}

/** A full clan with a long chat, in a wide window. */
export const clans: Measure = async () => {
  const {address, shown, end} = await builtApp()
  try {
    await fetch(new URL('/world/clan', address), {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({tag: 'MOON', chatLines: LINES}),
    })
    const page = await shown.newPage({viewport: {width: 1440, height: 900}})
    await page.addInitScript(countRenders('props.onPressOnAuthor && oldLines.includes(props.line.text)'))
    await page.goto(address)
    await button(page, 'Decline all').click()
    await acceptTerms(page)
    await button(page, 'Play as Maren').click()
    await button(page, /^Clan$/i).click()

    const table = await measureTable(page)
    await button(page, 'Back').click()
    return [...(await measureChat(page)), table]
  } finally {
    await end()
  }
}
