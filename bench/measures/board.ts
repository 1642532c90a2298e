import {createServer, type InlineConfig} from 'vite'
import type {CDPSession, Page} from 'playwright-core'
import type {Measure, Row} from '../run.ts'
import {startBrowser} from '../../tests/chromium.ts'

const PAGE = 'src/game/screen/showroom/index.html'
/** React as players get it, from a server that no change of a file disturbs. */
const quiet: InlineConfig = {
  mode: 'production', server: {port: 0, host: '127.0.0.1', hmr: false, watch: null}, optimizeDeps: {entries: [PAGE]}, cacheDir: 'node_modules/.vite-bench-board', logLevel: 'error', clearScreen: false,
}
/** In the page of `src/game/screen/showroom`. */
declare const tell: (event: string, payload: object) => void, takeRenders: () => {seats: number[]; components: Record<string, number>}
declare const table: {game: {living: {id: string}[]; act(playerId: string, command: string, given: object): boolean}}, store: {dispatch(action: object): void}

const settled = (page: Page) => page.waitForTimeout(300)
async function drawnBy(page: Page, happens: () => void) {
  await page.evaluate(() => { takeRenders() })
  await page.evaluate(happens)
  await settled(page)
  return page.evaluate(() => takeRenders())
}

interface TraceEvent { readonly name: string; readonly ph: string; readonly pid: number; readonly tid: number; readonly tdur?: number; readonly args: {readonly name?: string} }
/** The longest that the page has worked without a pause, in its own time: what else the machine does is not counted. */
async function longestTask(page: Page, client: CDPSession, happens: () => void) {
  const events: TraceEvent[] = [], collect = ({value}: {value: object[]}) => { events.push(...value as TraceEvent[]) }
  client.on('Tracing.dataCollected', collect)
  const complete = new Promise<void>(resolve => client.once('Tracing.tracingComplete', () => resolve()))
  await client.send('Tracing.start', {transferMode: 'ReportEvents', traceConfig: {includedCategories: ['toplevel']}})
  await page.evaluate(happens)
  await page.waitForTimeout(3000)
  await client.send('Tracing.end')
  await complete
  client.off('Tracing.dataCollected', collect)
  const main = new Set(events.filter(({name, args}) => name === 'thread_name' && args.name === 'CrRendererMain').map(({pid, tid}) => `${pid} ${tid}`))
  return Math.max(...events.filter(({ph, name, pid, tid}) => ph === 'X' && name.endsWith('RunTask') && main.has(`${pid} ${tid}`)).map(({tdur = 0}) => tdur)) / 1000
}

/** What an event costs on a full board: seats that are drawn again, and the longest pause when the day changes. */
export const board: Measure = async () => {
  const before = process.env.NODE_ENV
  process.env.NODE_ENV = 'production'
  const server = await createServer(quiet), shown = await startBrowser(), rows: Row[] = []
  try {
    await server.listen()
    for (const seats of [16, 25]) {
      const page = await shown.newPage({viewport: {width: 390, height: 844}})
      await page.goto(`${server.resolvedUrls!.local[0]}${PAGE}?speed=0&role=villager&phase=day-voting&day=2&after=2&seats=${seats}`)
      await page.getByTestId(`seat-${seats - 1}`).waitFor({timeout: 60_000})
      await page.waitForTimeout(1500)

      const line = await drawnBy(page, () => tell('public-chat-line', {id: 'new', authorId: 'osk', authorAlive: true, date: 1, msg: 'Who was it?'}))
      const vote = await drawnBy(page, () => { const [voter, , , target] = table.game.living; table.game.act(voter!.id, 'game-vote', {voting: 'day-village', targetPlayerId: target!.id}) })
      const second = await drawnBy(page, () => store.dispatch({type: 'GAME_UPDATE_PHASE_TIME', payload: {seconds: 7}}))
      const others = Object.keys(second.components).filter(name => !['Countdown', 'TimeBar', 'ThemedText', 'Text', 'View', 'LocaleProvider'].includes(name))
      rows.push(
        {what: `${seats} seats: drawn again for a chat line`, value: line.seats.length, unit: 'seats', limit: 0},
        {what: `${seats} seats: drawn again for a vote`, value: vote.seats.length, unit: 'seats', limit: 2},
        {what: `${seats} seats: drawn again each second beside the countdown`, value: second.seats.length + others.length, unit: 'pieces', limit: 0})

      const client = await page.context().newCDPSession(page)
      const nights: number[] = [], days: number[] = []
      for (let round = 0; round < 2; round++) {
        nights.push(await longestTask(page, client, () => tell('game-night-started', {day: 3})))
        days.push(await longestTask(page, client, () => tell('game-day-started', {day: 3})))
      }
      // A busy machine only ever adds.
      const night = Math.min(...nights), day = Math.min(...days)
      rows.push({what: `${seats} seats: longest pause when the day breaks`, value: day, unit: 'ms', limit: 50}, {what: `${seats} seats: longest pause when night falls`, value: night, unit: 'ms', limit: 50})
      await page.close()
    }
    return rows
  } finally {
    process.env.NODE_ENV = before
    await shown.close()
    await server.close()
  }
}
