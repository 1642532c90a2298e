/** `npm run evenings`: see README.md. */
import {readFileSync, writeFileSync} from 'node:fs'
import {parseArgs} from 'node:util'
import {ANDROID, buildAndroid, buildPage, bundlesIn, ORDINARY, playOrdinary} from './bundles.ts'
import type {DeviceKind, Plan, Result} from './evening.ts'
import {listFindings, write, writeShortened} from './report.ts'
import {nameOf, shorten} from './shorten.ts'
import {startWorkers} from './workers.ts'

const HELP = `npm run evenings -- [options]

  --seed N --count N   the first evening (1), and how many (10)
  --workers N          how many at once, each on a core of its own (2)
  --presses N          in each (50)
  --device phone       or browser, in place of both by turns
  --good-line          nothing is late or lost
  --log                prints each step
  --quiet              prints only evenings that find something
  --script FILE        takes the steps of a file in .cache/evenings/, or a part of them
  --no-shorten         leaves the evenings that find something as they are
  --no-build           takes the builds of the last run
  --ordinary           plays the steps of ordinary.txt instead, and writes down anew what they lead to`

const {values} = parseArgs({
  options: {
    seed: {type: 'string'},
    count: {type: 'string', default: '10'},
    workers: {type: 'string', default: '2'},
    presses: {type: 'string', default: '50'},
    device: {type: 'string'},
    'good-line': {type: 'boolean'},
    log: {type: 'boolean'},
    quiet: {type: 'boolean'},
    script: {type: 'string'},
    'no-shorten': {type: 'boolean'},
    'no-build': {type: 'boolean'},
    ordinary: {type: 'boolean'},
    help: {type: 'boolean'},
  },
})
if (values.help) {
  console.log(HELP)
  process.exit()
}

// This way ends the process before any seeds or workers come into play, so of the other options
// none but help has an effect. If the steps cannot be played, the process ends with 1 before the
// record is written, and the old one stays as it was.
if (values.ordinary) {
  await buildPage()
  const record = await playOrdinary().catch(({message}: Error) => {
    console.error(message)
    process.exit(1)
  })
  writeFileSync(ORDINARY, record)
  process.exit()
}

type Script = Pick<Result, 'steps'> & Partial<Result>
const script: Script | undefined = values.script && JSON.parse(readFileSync(values.script, 'utf8'))
if (script && !script.steps?.length) throw new Error(`${values.script} holds no steps`)
/**
 * A seed from the command line wins over the script's own, and without either it is 1.
 */
const first = Number(values.seed ?? script?.seed ?? 1)
/**
 * With --seed 5 --count 3 these are 5, 6 and 7. A script is played once, whatever the count.
 */
const seeds = Array.from({length: script ? 1 : Number(values.count)}, (_, index) => first + index)
/**
 * Called again for shortening, where the same seed has to give the same plan. The switch for the
 * line has no default, so that leaving it out lets the script's own value through.
 */
const planFor = (seed: number): Plan => ({
  seed,
  device: (values.device as DeviceKind | undefined) ?? script?.device,
  presses: Number(values.presses),
  isLineGood: values['good-line'] ?? script?.isLineGood,
  steps: script?.steps,
})

if (!values['no-build']) await Promise.all([buildAndroid(), buildPage()])
const workers = startWorkers(bundlesIn(ANDROID), Number(values.workers), {isLogging: values.log})

const PROGRESS_EVERY = 25
let spentCount = 0
/** The first evening that has found each fault. */
const found = new Map<string, Result>()
// All evenings are asked for at once and each goes on here when it ends, so the lines come in the
// order of ending, not of the seeds.
await Promise.all(
  seeds.map(async seed => {
    const evening = await workers.spend(planFor(seed))
    const hasFindings = evening.findings.length > 0
    // The count goes up first in the condition, so that evenings are counted even when nothing is
    // printed.
    if (++spentCount % PROGRESS_EVERY === 0 && values.quiet) console.log(`${spentCount} of ${seeds.length} evenings`)
    if (hasFindings || !values.quiet)
      console.log(`evening ${seed} (${evening.device}): ${evening.steps.length} steps, ${evening.sent.length} requests`)
    if (!hasFindings) return
    write(`${seed}`, evening)
    console.log(listFindings(evening))
    // Nothing is awaited between the look and the entry, so the evening that ends first keeps the
    // name, even if its seed is higher.
    for (const finding of evening.findings) if (!found.has(nameOf(finding))) found.set(nameOf(finding), evening)
  }),
)

/** An evening that shows several is shortened once. */
const shown = new Set<string>()
if (!values['no-shorten'] && !script)
  for (const [name, evening] of found) {
    if (shown.has(name)) continue
    // Cannot be missing: a name gets into the map only with an evening that has such a finding.
    const finding = evening.findings.find(each => nameOf(each) === name)!
    const shortened = await shorten(evening, finding, planFor(evening.seed), workers)
    // The number is taken before the names are added: if the first shortened evening shows two, it
    // ends in -1 and the next in -3.
    console.log(`\n${writeShortened(`${evening.seed}-${shown.size + 1}`, shortened)}`)
    for (const each of shortened.findings) shown.add(nameOf(each))
  }
console.log(`\nEvenings: ${seeds.length}, differences: ${found.size}, ${Math.round(process.uptime())} s`)
workers.close()
// Differences alone make this 1, so a calling script can tell.
process.exit(found.size ? 1 : 0)
