/** Contact sheets: a few pictures each, large enough to be read. */
import type {Browser} from 'playwright-core'
import type {Result} from './tour.ts'

const WIDTH = 1500
const STYLE = `
  body { margin: 0; padding: 8px; display: grid; gap: 8px; background: #222; color: white; font: 15px sans-serif }
  figure { margin: 0; min-width: 0 }
  figcaption { height: 38px; display: flex; align-items: end; overflow: hidden; overflow-wrap: anywhere }
  img { width: 100%; display: block }
  .faulty { color: #ff8f85 }`

function figure({name, isFailing, findings, picture}: Result) {
  const caption = `${name.replaceAll('.', ' · ')}${isFailing ? ' (requests fail)' : ''}`
  return `<figure><figcaption class="${findings.length ? 'faulty' : ''}">${caption}</figcaption>
    <img src="data:image/png;base64,${picture?.toString('base64')}"></figure>`
}

/** `results` are of one size. Gives the files' paths. */
export async function writeSheets(browser: Browser, results: readonly Result[], prefix: string) {
  // Needs at least one result, and the size of the first decides the layout for all. The caller
  // makes a tour only when it has names.
  const {width, height} = results[0]!.look
  // At 390x844 this gives 4 columns and 2 rows, 8 pictures a sheet; at 1440x900 it gives 2 columns
  // and 3 rows, so 6.
  const columns = width <= 500 ? 4 : width < height ? 3 : 2
  const perSheet = columns * (width < height ? 2 : 3)
  // The height hardly matters: `fullPage` extends each screenshot to the content, so a last sheet
  // with few pictures comes out shorter.
  const page = await browser.newPage({viewport: {width: WIDTH, height: 100}})
  const paths: string[] = []
  for (let first = 0; first < results.length; first += perSheet) {
    const figures = results.slice(first, first + perSheet).map(figure)
    await page.setContent(
      `<style>${STYLE}</style><body style="grid-template-columns: repeat(${columns}, 1fr)">${figures.join('')}`,
    )
    // Pushed before the screenshot, which takes its path from the end of the list. Numbers start
    // at 1: 20 phone pictures give sheets 1 to 3, with 8, 8 and 4.
    paths.push(`${prefix}-${paths.length + 1}.png`)
    await page.screenshot({path: paths.at(-1), fullPage: true})
  }
  await page.close()
  return paths
}
