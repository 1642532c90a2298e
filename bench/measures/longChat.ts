/*
 * Serves a showroom page of the chat with its own Vite server and opens it with 5000 lines. The
 * page counts the lines it draws: the count at first sight is the cost of showing the chat, and
 * its growth while 50 new lines arrive is the cost of those. At the end the list's distance from
 * its bottom is taken, to see whether it has followed the new lines.
 */
import {createServer, type InlineConfig} from 'vite'
import type {Measure} from '../run.ts'
import {startBrowser} from '../../tests/chromium.ts'

const LINES = 5000
const NEW = 50
const PAGE = 'src/game/chat/showroom/index.html'
/** Its own server, which no change of a file disturbs. */
const quiet: InlineConfig = {
  server: {port: 0, host: '127.0.0.1', hmr: false, watch: null},
  optimizeDeps: {entries: [PAGE]},
  cacheDir: 'node_modules/.vite-bench',
  logLevel: 'error',
  clearScreen: false,
}
/** In the page of `src/game/chat/showroom`, which counts how often it draws a line. */
declare const drawn: {lines: number}
declare const tell: (event: string, payload: object) => void

/** A long chat: what is on the page, and what a new line draws again. */
export const longChat: Measure = async () => {
  const server = await createServer(quiet)
  const shown = await startBrowser()
  try {
    // Port 0 lets the system choose a free one, so `resolvedUrls` has the address only after this.
    await server.listen()
    const page = await shown.newPage({viewport: {width: 1440, height: 900}})
    await page.goto(`${server.resolvedUrls!.local[0]}${PAGE}?tall&lines=${LINES}`)
    await page.getByText('The village votes').last().waitFor({timeout: 60_000})
    const measured = await page.evaluate(
      async ([lines, count]) => {
        const before = drawn.lines
        await new Promise(requestAnimationFrame)
        for (let i = 0; i < count!; i++) {
          tell('public-chat-line', {
            id: `new-${i}`,
            authorId: 'p3',
            authorAlive: true,
            date: lines! + i,
            msg: `a new line ${i}`,
          })
          // One frame for each line, so that the lines are drawn one by one and not as a single
          // batch.
          await new Promise(requestAnimationFrame)
        }
        const list = document.querySelector('[data-testid=chat-lines] > div')!
        // 0 at the very bottom: a height of 10,000 with 800 in view and `scrollTop` at 9200 leaves
        // nothing.
        return {before, again: drawn.lines - before, left: list.scrollHeight - list.clientHeight - list.scrollTop}
      },
      [LINES, NEW],
    )
    return [
      {what: `lines drawn to show a chat of ${LINES}`, value: measured.before, unit: 'lines', limit: 60},
      {what: `old lines drawn again for ${NEW} new ones`, value: measured.again, unit: 'lines', limit: 0},
      {what: 'distance from the end after them', value: Math.round(measured.left), unit: 'px', limit: 1},
    ]
  } finally {
    await shown.close()
    await server.close()
  }
}
