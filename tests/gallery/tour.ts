/** Opens rows side by side and collects what is wrong with them: for the test and for `npm run gallery`. */
import type {Finding} from '~/gallery/row'
import {startBrowser} from '../chromium.ts'
import {startOther, type OtherBrowser} from './browsers/driven.ts'
import {buildGallery} from './build.ts'
import {Lane, type Look} from './lane.ts'

/** Between them, both layouts and both themes. */
export const USUAL_LOOKS: readonly Look[] = [
  {width: 390, height: 844, dark: false, language: 'en'},
  {width: 1440, height: 900, dark: true, language: 'en'},
]

const ROWS_WORTH_A_LANE = 8
export const THRIFTY_FLAGS = [
  '--disable-gpu',
  '--disable-gpu-rasterization',
  '--disable-software-rasterizer',
  // Little code runs often enough to repay the optimizing compilers.
  '--js-flags=--no-opt --no-maglev',
  // The address bar's popups would be two more pages for each lane. The rest repeats Playwright's list, which this replaces.
  '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIOmniboxFullPopup,PaintHolding,HttpsUpgrades,MediaRouter,LensOverlay,DestroyProfileOnBrowserClose',
]

export interface Result {
  readonly name: string
  readonly look: Look
  /** Whether its requests were made to fail. */
  readonly isFailing: boolean
  readonly findings: readonly Finding[]
  readonly picture?: Buffer | undefined
}
interface TourOptions {
  /** Also open each row that makes requests while they fail. */
  readonly failing?: boolean
  readonly pictures?: boolean
  onResult?(result: Result): void
}

export const lookName = ({width, height, dark, language}: Look) =>
  [`${width}x${height}`, dark && 'dark', language !== 'en' && language].filter(Boolean).join('-')
export const report = ({name, look, isFailing, findings}: Result) =>
  findings.map(({kind, message}) => `${name} ${lookName(look)}${isFailing ? ' failing' : ''} [${kind}] ${message}`)

export const idsWithoutRow = (ids: readonly string[], rows: readonly {id: string}[]) =>
  ids.filter(id => !rows.some(row => row.id === id))

async function visitRow(lane: Lane, name: string, look: Look, {failing, pictures = false}: TourOptions) {
  const results: Result[] = []
  try {
    const usual = await lane.visit(name, look, pictures)
    results.push({...usual, name, look, isFailing: false})
    if (failing && usual.lastRequestingStep !== undefined)
      results.push({...(await lane.visit(name, look, pictures, usual)), name, look, isFailing: true})
  } catch (error) {
    results.push({name, look, isFailing: false, findings: [{kind: 'open', message: String(error)}]})
    await lane.dropPage()
  }
  return results
}

/** Chromium also draws the contact sheets of the others. */
export async function openGallery(laneCount: number, firstLook = USUAL_LOOKS[0]!, other?: OtherBrowser) {
  const [browser] = await Promise.all([startBrowser(THRIFTY_FLAGS), buildGallery()])
  const shown = other ? startOther(other) : browser
  const lanes = Array.from({length: laneCount}, () => new Lane(shown))
  return {
    browser,
    ...(await lanes[0]!.list(firstLook)),
    probeHtmlView: () => lanes[0]!.probeHtmlView(firstLook),
    /** The results are in the order of the rows. */
    async tour(names: readonly string[], look: Look, options: TourOptions = {}) {
      const results: Result[][] = []
      let next = 0
      const work = async (lane: Lane) => {
        for (let index = next++; index < names.length; index = next++) {
          results[index] = await visitRow(lane, names[index]!, look, options)
          results[index]!.forEach(result => options.onResult?.(result))
        }
      }
      // A new page costs as much as a few rows.
      await Promise.all(lanes.slice(0, Math.ceil(names.length / ROWS_WORTH_A_LANE)).map(work))
      return results.flat()
    },
    /** The fields of records and events that no row has seen with a value. */
    async unseenFields() {
      await Promise.all(lanes.map(lane => lane.noteFields()))
      const fields = lanes.flatMap(lane => [...lane.fields])
      const seen = new Set(fields.filter(([, isSeen]) => isSeen).map(([field]) => field))
      return [...new Set(fields.map(([field]) => field))].filter(field => !seen.has(field))
    },
    async close() {
      await Promise.all(lanes.map(lane => lane.close()))
      await browser.close()
    },
  }
}
