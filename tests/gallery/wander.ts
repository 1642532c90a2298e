/** `npm run wander`: seeded random presses from home. Timing makes two walks differ, so this is no part of `npm test`. */
import {mkdirSync, writeFileSync} from 'node:fs'
import {parseArgs} from 'node:util'
import {startBrowser} from '../chromium.ts'
import {buildGallery} from './build.ts'
import {Lane} from './lane.ts'
import {lookName, THRIFTY_FLAGS, USUAL_LOOKS} from './tour.ts'
import {Walk} from './walk.ts'

const HELP = `npm run wander -- [options]

  --seed N      (1)
  --presses N   (2000); those on the way home come on top
  --veteran     instead of a newcomer
  --wide        1440x900 instead of 390x844
  --plant error|trap|inventory   plants a fault that this check must find`
const OUT = '.cache/wander'

const {values} = parseArgs({
  options: {
    seed: {type: 'string', default: '1'},
    presses: {type: 'string', default: '2000'},
    veteran: {type: 'boolean'},
    wide: {type: 'boolean'},
    plant: {type: 'string'},
    help: {type: 'boolean'},
  },
})
const seed = Number(values.seed)
const presses = Number(values.presses)
const plant = (['error', 'trap', 'inventory'] as const).find(check => check === values.plant)
// `!(presses > 0)` also catches NaN, which `presses <= 0` would let through. An unknown `--plant`
// leaves `plant` undefined and so unequal to the option.
if (values.help || !Number.isInteger(seed) || !(presses > 0) || plant !== values.plant) {
  console.log(HELP)
  process.exit(values.help ? 0 : 2)
}

const account = values.veteran ? 'veteran' : 'newcomer'
const look = USUAL_LOOKS[values.wide ? 1 : 0]!
const name = `${account}-${lookName(look)}-${seed}`
const [browser] = await Promise.all([startBrowser(THRIFTY_FLAGS), buildGallery()])
/**
 * The one seed feeds both the world and the walk's random choices.
 */
const lane = new Lane(browser, {seed, fast: true})
/**
 * Loads the gallery once before the walk. These ids are the full list against which the reached
 * ones are compared at the end.
 */
const {ids} = await lane.list(look)
mkdirSync(OUT, {recursive: true})

const findings = new Set<string>()
const walk: Walk = new Walk(lane, {
  account,
  look,
  seed,
  presses,
  plant,
  out: `${OUT}/${name}`,
  onFinding(check, message, trail) {
    // The message alone decides whether a finding is new, so a fault met again after a restart
    // neither counts twice nor writes a second file.
    if (findings.has(message)) return
    findings.add(message)
    const file = `${OUT}/${name}.finding-${findings.size}.txt`
    // The walk passes its own trail, which keeps growing. Written at once, the file ends with the
    // last press recorded before the finding, while the console gets just the last four.
    writeFileSync(file, trail.join('\n'))
    console.log(`✗ [${check}] at press ${walk.presses}: ${message}\n  ${trail.slice(-4).join(' → ')}\n  ${file}`)
  },
})
const progress = setInterval(() => console.log(`${walk.presses} presses, ${walk.reached.size} ids`), 60_000)
await walk.run()
clearInterval(progress)

/**
 * Filtering `ids` keeps their order and leaves out whatever the walk has seen that the gallery
 * does not list.
 */
const reached = ids.filter(id => walk.reached.has(id))
const missed = ids.filter(id => !walk.reached.has(id))
writeFileSync(`${OUT}/${name}.json`, JSON.stringify({reached, missed, refusals: [...walk.refusals]}, null, 2))
console.log(
  `${walk.presses} presses and ${walk.pressesHome} on the way home, ${walk.restarts} restarts, ${findings.size} findings, ` +
    `${Math.round(process.uptime())} s\n${reached.length} of ${ids.length} screens and dialogs: ${OUT}/${name}.json`,
)
await lane.close()
await browser.close()
// Only findings decide the exit code. Missed screens and refusals are written to the JSON file but
// do not fail the run.
process.exit(findings.size ? 1 : 0)
