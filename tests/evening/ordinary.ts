/** Takes the steps of `ordinary.txt` on a good line, and prints them with what they have led to. */
import {readFileSync} from 'node:fs'
import {installClock, pass} from './clock.ts'
import type {Step} from './steps.ts'

process.env.TZ = 'UTC'
installClock()
const {BrowserDevice} = await import('./browserDevice.ts')
const {Evening, START_MS} = await import('./evening.ts')
const {Witness} = await import('./witness.ts')

const [record, bundle] = process.argv.slice(2) as [string, string]
/** In the evenings of these seeds they have enough to spend. */
const SEEDS: Readonly<Record<string, number>> = {Maren: 2, Aldous: 4}
const GOOD_LINE = {msThere: 60, msBack: 60, msPerByte: 0.06}
const STEP = /^[>+] (?:\((.*?)\) ?)?(.*?)(?: = (.*))?$/

/** Each chapter has a world of its own, so that it tells nothing of a change in another. */
async function begin(who: string) {
  const evening = new Evening({seed: SEEDS[who]!, presses: 0}, {phone: '', browser: bundle}, text => witness.note(text))
  const witness = new Witness(evening)
  evening.weather.usual = GOOD_LINE
  evening.weather.msToGames = GOOD_LINE.msThere
  evening.device = new BrowserDevice({
    bundle,
    address: evening.world.address,
    connect: evening.line.connect,
    random: () => evening.random.next(),
    onSound: name => witness.note(`♪ ${name}`),
  })
  await pass(START_MS)
  await evening.signIn()
  ;(await evening.reach(/^Accept all$/))?.press()
  await pass(START_MS)
  return {evening, witness}
}

async function play([title, ...lines]: readonly string[]) {
  console.log(title)
  const {evening, witness} = await begin(/\w+/.exec(title!)![0])
  let steps: Step[] = []
  for (const [index, line] of lines.entries()) {
    console.log(line)
    if (!line) continue
    const [, does = 'press', name = '', text = ''] = STEP.exec(line)!
    steps.push({does, name, text, wait: 0} as Step)
    if (lines[index + 1]?.startsWith('+')) continue
    for (const outcome of await witness.watch(steps)) console.log(`  ${outcome}`)
    steps = []
  }
  for (const error of evening.device.errors) console.log(`  error: ${error}`)
  evening.device.stop()
  evening.line.close()
}

const written = readFileSync(record, 'utf8').split('\n')
const script = written.filter(line => !line.startsWith('  ')).join('\n')
for (const chapter of script.trimEnd().split(/\n(?=# )/)) await play(chapter.split('\n'))
process.exit()
