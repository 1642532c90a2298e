import {createServer, type InlineConfig} from 'vite'
import type {Page} from 'playwright-core'
import type {Measure, Row} from '../run.ts'
import {startBrowser} from '../../tests/chromium.ts'
import {longestTask} from '../longestTask.ts'

const PAGE = 'src/game/screen/showroom/index.html'
/** On day 2 this game is still running at both sizes, and the own player is alive. */
const SEED = 2
const BARE = 'bench/bareGrid/index.html'
/** Each a vote here and one on the bare grid; an odd number has a median. */
const VOTE_PAIRS = 31
/** React as players get it, from a server that no change of a file disturbs. */
const quiet: InlineConfig = {
  mode: 'production',
  server: {
    port: 0,
    host: '127.0.0.1',
    hmr: false,
    watch: null,
    // An isolated page has a clock of 5 µs. Others get steps of 100 µs, which is 5 % of what a bare grid takes.
    headers: {'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp'},
  },
  optimizeDeps: {entries: [PAGE, BARE]},
  cacheDir: 'node_modules/.vite-bench-board',
  logLevel: 'error',
  clearScreen: false,
}
/** In the page of `src/game/screen/showroom`. */
declare const tell: (event: string, payload: object) => void
declare const takeRenders: () => {seats: number[]; components: Record<string, number>}
declare const __REACT_DEVTOOLS_GLOBAL_HOOK__: {onCommitFiberRoot?: unknown}
declare const table: {game: {living: {id: string}[]; act(playerId: string, command: string, given: object): boolean}}
declare const store: {dispatch(action: object): void}

const settled = (page: Page) => page.waitForTimeout(300)
async function drawnBy(page: Page, happens: () => void) {
  await page.evaluate(() => {
    takeRenders()
  })
  await page.evaluate(happens)
  await settled(page)
  return page.evaluate(() => takeRenders())
}

/** In the middle of many rounds, from an event to the end of the picture that shows it. It begins with a frame, so that nobody waits for the next one. */
const toPainted = (page: Page, change: string) =>
  page.evaluate(async change => {
    const happens = new Function('round', change) as (round: number) => void
    const taken: number[] = []
    for (let round = 0; round < 50; round++)
      taken.push(
        await new Promise<number>(resolve =>
          requestAnimationFrame(() => {
            const began = performance.now()
            const {port1, port2} = new MessageChannel()
            happens(round)
            port1.onmessage = () => resolve(performance.now() - began)
            port2.postMessage(0)
          }),
        ),
      )
    return taken.slice(10).sort((a, b) => a - b)[20]!
  }, change)

/** What an event costs on a full board: seats that are drawn again, and the longest pause when the day changes. */
export const board: Measure = async () => {
  const before = process.env.NODE_ENV
  process.env.NODE_ENV = 'production'
  const server = await createServer(quiet)
  const shown = await startBrowser()
  const rows: Row[] = []
  try {
    await server.listen()
    for (const seats of [16, 25]) {
      const page = await shown.newPage({viewport: {width: 390, height: 844}})
      await page.goto(
        `${server.resolvedUrls!.local[0]}${PAGE}?seed=${SEED}&speed=0&role=villager&phase=day-voting&day=2&after=2&seats=${seats}`,
      )
      await page.getByTestId(`seat-${seats - 1}`).waitFor({timeout: 60_000})
      await page.waitForTimeout(1500)

      const line = await drawnBy(page, () =>
        tell('public-chat-line', {id: 'new', authorId: 'osk', authorAlive: true, date: 1, msg: 'Who was it?'}),
      )
      await page.evaluate(() => {
        const abilities = ['whisper', 'lastWill', 'chatStats', 'playerNote', 'autopsyResults']
        tell('role-card-abilities', Object.fromEntries(abilities.map(name => [`${name}Enabled`, true])))
      })
      await page
        .getByLabel(/^Note on/)
        .first()
        .waitFor()
      await settled(page)
      const lineWithCard = await drawnBy(page, () =>
        tell('public-chat-line', {id: 'newer', authorId: 'osk', authorAlive: true, date: 2, msg: 'Was it 4?'}),
      )
      await page.evaluate(() => tell('role-card-abilities', {}))
      await settled(page)
      const vote = await drawnBy(page, () => {
        const [voter, , , target] = table.game.living
        table.game.act(voter!.id, 'game-vote', {voting: 'day-village', targetPlayerId: target!.id})
      })
      // A game that is over draws nothing, and would pass every limit.
      if (!vote.seats.length) throw new Error(`With ${seats} seats the vote drew nothing: choose another seed`)
      const second = await drawnBy(page, () => store.dispatch({type: 'GAME_UPDATE_PHASE_TIME', payload: {seconds: 7}}))
      const others = Object.keys(second.components).filter(
        name => !['Countdown', 'TimeBar', 'ThemedText', 'Text', 'View', 'LocaleProvider'].includes(name),
      )
      await page.evaluate(() => {
        const playerIds = table.game.living.slice(0, 2).map(({id}) => id)
        const game = {id: 1, type: 'MEMORY', status: 'RUNNING', playerIds, remainingPlayerTurnDurationInSeconds: 50}
        tell('mg:game-running', {game})
      })
      await page.getByText(/^00:[0-4]\d$/).waitFor()
      await page.evaluate(() => void takeRenders())
      await page.waitForTimeout(2500)
      const miniGame = await page.evaluate(() => takeRenders())
      if (!miniGame.components.TurnTime) throw new Error("The mini game's countdown was not counted")
      await page.evaluate(() => tell('mg:game-running', {}))
      rows.push(
        {
          what: `${seats} seats: drawn again by a mini game's countdown`,
          value: miniGame.seats.length,
          unit: 'seats',
          limit: 0,
        },
        {what: `${seats} seats: drawn again for a chat line`, value: line.seats.length, unit: 'seats', limit: 0},
        {
          what: `${seats} seats: drawn again for a chat line, with a role card`,
          value: lineWithCard.seats.length,
          unit: 'seats',
          limit: 0,
        },
        {what: `${seats} seats: drawn again for a vote`, value: vote.seats.length, unit: 'seats', limit: 2},
        {
          what: `${seats} seats: drawn again each second beside the countdown`,
          value: second.seats.length + others.length,
          unit: 'pieces',
          limit: 0,
        },
      )

      const bare = await shown.newPage({viewport: {width: 390, height: 844}})
      const drawn = await page.evaluate(() =>
        [...document.images].map(({src}) => src).filter(src => src.startsWith('data:')),
      )
      const villagers = Array.from({length: seats}, (_, seat) => drawn[seat % drawn.length]!)
      await bare.addInitScript(
        globals => {
          Object.assign(globalThis, globals)
        },
        {villagers},
      )
      await bare.goto(`${server.resolvedUrls!.local[0]}${BARE}`)
      await bare.getByTestId(`seat-${seats - 1}`).waitFor()
      // Counting takes time.
      await page.evaluate(() => {
        __REACT_DEVTOOLS_GLOBAL_HOOK__.onCommitFiberRoot = undefined
      })
      const ratios: number[] = []
      // Short turns, so that both pages meet the same load of the machine.
      for (let round = 0; round < VOTE_PAIRS; round++) {
        const least = await toPainted(bare, 'vote({[players[0]]: [players[3 + round % 2]]})')
        ratios.push(
          (await toPainted(
            page,
            `const [voter, , , ...targets] = table.game.living; tell('game-votes', {votings: {'day-village': {[voter.id]: [targets[round % 2].id]}}})`,
          )) / least,
        )
      }
      rows.push({
        what: `${seats} seats: a vote, from event to painted, against a bare grid`,
        value: ratios.sort((a, b) => a - b)[VOTE_PAIRS >> 1]!,
        unit: 'times',
        limit: 2,
      })
      await bare.close()

      const happening = (happens: () => void) =>
        longestTask(page, async () => {
          await page.evaluate(happens)
          await page.waitForTimeout(3000)
        })
      const nights: number[] = []
      const days: number[] = []
      for (let round = 0; round < 2; round++) {
        nights.push(await happening(() => tell('game-night-started', {day: 3})))
        days.push(await happening(() => tell('game-day-started', {day: 3})))
      }
      // A busy machine only ever adds.
      const night = Math.min(...nights)
      const day = Math.min(...days)
      rows.push(
        {what: `${seats} seats: longest pause when the day breaks`, value: day, unit: 'ms', limit: 50},
        {what: `${seats} seats: longest pause when night falls`, value: night, unit: 'ms', limit: 50},
      )
      await page.close()
    }
    return rows
  } finally {
    process.env.NODE_ENV = before
    await shown.close()
    await server.close()
  }
}
