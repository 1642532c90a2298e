/** `npm run gallery`: a picture of each row, contact sheets, and the findings of the tests' checks. */
import {mkdirSync, rmSync, writeFileSync} from 'node:fs'
import {join, resolve} from 'node:path'
import {parseArgs} from 'node:util'
import {startBrowser} from '../chromium.ts'
import {openPhoneGallery, PHONE_LOOK} from '../phones/gallery.ts'
import {otherBrowsers, type OtherBrowser} from './browsers/driven.ts'
import type {Look} from './lane.ts'
import {writeSheets} from './sheets.ts'
import {idsWithoutRow, lookName, openGallery, report, USUAL_LOOKS, type Result} from './tour.ts'

const HELP = `npm run gallery -- [feature, id or part of a row's name]... [options]

  --size WxH      may be repeated (390x844 light and 1440x900 dark, as in the test)
  --dark --light  the theme; both give both
  --language de
  --browser firefox|webkit   instead of Chromium, where they are installed
  --failing       once more while the requests made on opening fail
  --phone         as the phone app lays them out: \`--phone ios\`, or Android (390x844 light)
  --text 1.3      with \`--phone\`: the system's text size
  --keyboard      with \`--phone\`: drawn up where there is a field
  --out DIR       (.cache/gallery, which is emptied first)
  --lanes N       rows opened side by side (2)
  --list          only the rows' names`
const DEFAULT_OUT = '.cache/gallery'

const {values, positionals} = parseArgs({
  allowPositionals: true,
  options: {
    size: {type: 'string', multiple: true},
    dark: {type: 'boolean'},
    light: {type: 'boolean'},
    language: {type: 'string', default: 'en'},
    browser: {type: 'string'},
    failing: {type: 'boolean'},
    phone: {type: 'boolean'},
    text: {type: 'string', default: '1'},
    keyboard: {type: 'boolean'},
    out: {type: 'string', default: DEFAULT_OUT},
    lanes: {type: 'string', default: '2'},
    list: {type: 'boolean'},
    help: {type: 'boolean'},
  },
})
/**
 * Undefined both when `--browser` is missing and when its name is unknown. Only in the second case
 * does it differ from `values.browser`, which is how the next check tells them apart.
 */
const other = Object.keys(otherBrowsers).find(name => name === values.browser) as OtherBrowser | undefined
// Wrong options print the help and leave with code 2, so that a script notices; asking for
// `--help` leaves with 0. A size needs digits on both sides of a small `x`: `390x844` passes,
// `390` does not.
if (values.help || other !== values.browser || values.size?.some(size => !/^\d+x\d+$/.test(size))) {
  console.log(HELP)
  process.exit(values.help ? 0 : 2)
}

/**
 * `--phone` is a boolean option, so in `--phone ios shop` the parser leaves `ios` as the first
 * positional. It is read as the system here and cut from the wishes below, which leaves `shop`.
 * Without `--phone` the same word stays a wish.
 */
const system = values.phone && positionals[0] === 'ios' ? 'ios' : 'android'
const wishes = values.phone && positionals[0] === system ? positionals.slice(1) : positionals

/**
 * Crosses sizes with themes, the themes of one size next to each other: two `--size` with `--dark
 * --light` give four looks. Without a theme option each look keeps its own. A bare `--size` has
 * none and comes out light, even at 1440x900, which is dark among the usual looks.
 */
function chosenLooks(): Look[] {
  const usualLooks = values.phone ? [PHONE_LOOK] : USUAL_LOOKS
  const sizes = values.size?.map(size => size.split('x').map(Number)).map(([width, height]) => ({width, height}))
  const themes = [...(values.light ? [false] : []), ...(values.dark ? [true] : [])]
  return ((sizes ?? usualLooks) as Look[]).flatMap(look =>
    (themes.length ? themes : [!!look.dark]).map(dark => ({
      ...look,
      dark,
      language: values.language,
      textSize: Number(values.text),
      hasKeyboard: values.keyboard,
    })),
  )
}

const looks = chosenLooks()
/**
 * Returns what the rest of the script expects of either gallery. The Chromium started here also
 * draws the contact sheets. As `ids` is empty, the phones never report ids without a row.
 */
async function openPhones() {
  const browser = await startBrowser()
  const phones = await openPhoneGallery(system, Number(values.lanes), browser)
  const close = async () => {
    phones.close()
    await browser.close()
  }
  return {...phones, browser, close, ids: []}
}
/**
 * The looks have to be worked out before this: the gallery lists its rows on a page of the first
 * look.
 */
const gallery = await (values.phone ? openPhones() : openGallery(Number(values.lanes), looks[0], other))

/** A feature or an id if there is one of that name, else any part of a name. */
function rowsFor(wish: string) {
  // The slash added to both sides makes whole path segments match: `shop` finds the features
  // `shop` and `shop/daily`, but not `shopping`.
  const exact = gallery.rows.filter(({feature, id}) => id === wish || `${feature}/`.startsWith(`${wish}/`))
  // Brings a wish into the spelling of the names: `Daily Chest` becomes `daily-chest`. Dots stay,
  // since they separate the parts of a name.
  const part = wish.toLowerCase().replace(/[^a-z0-9.]+/g, '-')
  return exact.length ? exact : gallery.rows.filter(({name}) => name.includes(part))
}
/**
 * Two wishes may find the same row, for example a feature and an id within it. The set keeps it
 * from being opened twice, and the order of the wishes is kept.
 */
const names = [...new Set((wishes.length ? wishes.flatMap(rowsFor) : gallery.rows).map(({name}) => name))]

/** A fault of a shared component is printed for the first row that shows it. */
const printed = new Set<string>()
/**
 * Runs as soon as a row is done, so pictures and faults appear during the tour and not at its end.
 */
function save(result: Result) {
  const file = `${result.name}.${lookName(result.look)}${result.isFailing ? '.failing' : ''}.png`
  if (result.picture) writeFileSync(join(values.out, file), result.picture)
  // `open` findings are printed for each row, as they mean that this very row did not open. Other
  // messages appear once in the whole run, across looks too. The copy in `result` stays complete.
  const findings = result.findings.filter(({kind, message}) => kind === 'open' || !printed.has(message))
  for (const {message} of findings) printed.add(message)
  for (const line of report({...result, findings})) console.log(`✗ ${line}`)
}

async function photograph() {
  // Only the default directory is emptied. One named with `--out` may hold other files, so there
  // pictures of the same name are replaced and the rest stays.
  if (values.out === DEFAULT_OUT) rmSync(DEFAULT_OUT, {recursive: true, force: true})
  mkdirSync(values.out, {recursive: true})
  const sheets: string[] = []
  let findings = 0
  for (const look of looks) {
    const results = await gallery.tour(names, look, {failing: values.failing, pictures: true, onResult: save})
    // Counts the unfiltered findings. A fault shared by five rows is one printed line but adds
    // five here, so the total can exceed the number of ✗ lines.
    findings += results.flatMap(report).length
    sheets.push(...(await writeSheets(gallery.browser, results, resolve(values.out, `sheet-${lookName(look)}`))))
  }
  const missing = idsWithoutRow(gallery.ids, gallery.rows)
  if (missing.length) console.log(`Without a row: ${missing.join(', ')}`)
  console.log(`${sheets.join('\n')}\n${names.length} rows, ${findings} findings, ${Math.round(process.uptime())} s`)
  return findings
}

/**
 * A wish that matches nothing counts as a failure. `--list` succeeds once there are names, and a
 * tour succeeds only without findings.
 */
let hasFailed = !names.length
if (!names.length) console.log(`No row matches ${wishes.join(', ')}: --list shows them all`)
else if (values.list) console.log(names.join('\n'))
else hasFailed = (await photograph()) > 0
await gallery.close()
process.exit(hasFailed ? 1 : 0)
