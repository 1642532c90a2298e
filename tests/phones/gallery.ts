/** Opens the gallery's rows side by side on phones without a screen, and draws what they would show. */
import {execFile, fork, type ChildProcess} from 'node:child_process'
import {promisify} from 'node:util'
import type {Browser, Page} from 'playwright-core'
import type {PhoneGallery} from '~/gallery/phoneMain'
import type {Finding} from '~/gallery/row'
import {takePicture, type Look} from '../gallery/lane.ts'
import type {Result} from '../gallery/tour.ts'
import {pageStyle} from './drawing.ts'
import {nextMessage} from '../nextMessage.ts'

type System = 'android' | 'ios'
export interface RowRequest {
  readonly name: string
  readonly look: Look
  readonly isDrawn: boolean
}
export interface RowReply {
  readonly findings: readonly Finding[]
  /** What the phone shows, as the body of a web page. */
  readonly drawing?: string | undefined
}

/**
 * The lane prepares its phone with this look before any request, so rows with the same display can
 * use that phone straight away.
 */
export const PHONE_LOOK: Look = {width: 390, height: 844, dark: false, language: 'en'}
const ROWS_WORTH_A_LANE = 20

/**
 * Each system has its own output file, so one system's bundle does not overwrite the other's. The
 * arguments are split at spaces, so no path among them may contain one.
 */
async function buildBundle(system: System) {
  const file = `.cache/phone-gallery-${system}.js`
  const options = `--platform ${system} --dev false --minify false --bundle-output ${file}`
  const args = `scripts/phones.mjs export:embed --entry-file src/gallery/phoneMain.ts ${options}`
  await promisify(execFile)(process.execPath, args.split(' '))
  return file
}

async function startLane(bundle: string, system: System) {
  const lane = fork('tests/phones/galleryLane.ts', [bundle, system], {
    execArgv: ['--import', 'tsx'],
    env: {...process.env, TSX_TSCONFIG_PATH: 'tsconfig.server.json'},
  })
  // The lane's first message is its list of rows. Taking it here keeps it from being read as the
  // reply to the first request.
  return {lane, rows: await nextMessage<PhoneGallery['rows']>(lane)}
}

async function photograph(page: Page, {width, height}: Look, drawing: string) {
  await page.setViewportSize({width, height})
  await page.setContent(`<style>${pageStyle()}</style>${drawing}`)
  // A picture taken while fonts are still loading would show the text in other letters.
  await page.evaluate(() => document.fonts.ready)
  return takePicture(page)
}

/** With a `browser` the results have pictures. */
export async function openPhoneGallery(system: System, laneCount: number, browser?: Browser) {
  const bundle = await buildBundle(system)
  const first = await startLane(bundle, system)
  const lanes = [first.lane]

  async function visit(lane: ChildProcess, page: Page | undefined, name: string, look: Look): Promise<Result> {
    // A reply does not name its row, so a lane gets its next request only after it has answered
    // the last.
    lane.send({name, look, isDrawn: !!page} satisfies RowRequest)
    const {findings, drawing} = await nextMessage<RowReply>(lane)
    const picture = page && drawing ? await photograph(page, look, drawing) : undefined
    return {name, look, isFailing: false, findings, picture}
  }
  return {
    rows: first.rows,
    /** The results are in the order of the rows. */
    async tour(names: readonly string[], look: Look, {onResult}: {onResult?(result: Result): void} = {}) {
      // With 45 names and a `laneCount` of 8, ceil(45 / 20) asks for 3 lanes. Without names it
      // asks for none, and the result is empty.
      const wanted = Math.min(laneCount, Math.ceil(names.length / ROWS_WORTH_A_LANE))
      // Lanes from earlier tours stay open and count here, so only the difference is started.
      const missing = Array.from({length: Math.max(0, wanted - lanes.length)}, () => startLane(bundle, system))
      lanes.push(...(await Promise.all(missing)).map(({lane}) => lane))
      const results: Result[] = []
      let next = 0
      const work = async (lane: ChildProcess) => {
        // Each lane needs its own page, since a photograph replaces the page's size and content.
        const page = await browser?.newPage()
        // Nothing is awaited between reading `next` and raising it, so no two lanes take the same
        // row. A quick lane simply takes more. Results are stored by index, while `onResult` hears
        // of them as they finish.
        for (let index = next++; index < names.length; index = next++) {
          results[index] = await visit(lane, page, names[index]!, look)
          onResult?.(results[index]!)
        }
        await page?.close()
      }
      await Promise.all(lanes.slice(0, wanted).map(work))
      return results
    },
    close: () => lanes.forEach(lane => lane.kill()),
  }
}
