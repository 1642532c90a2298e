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

interface Line {
  readonly text: string
  readonly number: number
}

/** Without what the steps have led to. */
function readChapters() {
  const chapters: Line[][] = []
  for (const [index, text] of readFileSync(record, 'utf8').trimEnd().split('\n').entries()) {
    if (text.startsWith('# ')) chapters.push([])
    if (!text.startsWith('  ')) chapters.at(-1)!.push({text, number: index + 1})
  }
  return chapters
}

/** `> Name`, `> Field = text`, `> (action) name = text`; `+` in place of the `>` for what happens at the same time. */
function parseStep(line: string) {
  const [, does = 'press', name = '', text = ''] = /^[>+] (?:\((.*?)\) ?)?(.*?)(?: = (.*))?$/.exec(line)!
  return {does, name, text, wait: 0} as Step
}

/** Each chapter has a world of its own, so that it tells nothing of a change in another. */
async function begin(title: string) {
  const [name] = /\w+/.exec(title)!
  const evening = new Evening({seed: SEEDS[name]!, presses: 0}, {phone: '', browser: bundle})
  const witness = new Witness(evening)
  evening.weather.usual = GOOD_LINE
  evening.weather.msToGames = GOOD_LINE.msThere
  evening.device = new BrowserDevice({
    bundle,
    address: evening.world.address,
    connect: evening.line.connect,
    random: () => evening.random.next(),
    onSound: sound => witness.note(`♪ ${sound}`),
  })
  await pass(START_MS)
  await evening.signIn()
  ;(await evening.reach(/^Accept all$/))?.press()
  await pass(START_MS)
  return {evening, witness}
}

/** Gives the first step that could not be taken: those after it would say nothing. */
async function play([title, ...lines]: readonly Line[]) {
  console.log(title!.text)
  const {evening, witness} = await begin(title!.text)
  let steps: Step[] = []
  for (const [index, {text, number}] of lines.entries()) {
    console.log(text)
    if (!text) continue
    steps.push(parseStep(text))
    if (lines[index + 1]?.text.startsWith('+')) continue
    for (const outcome of await witness.watch(steps)) console.log(`  ${outcome}`)
    steps = []
    const [missing] = evening.missingControls
    if (missing) return `${record}:${number}: ${missing}`
  }
  for (const error of evening.device.errors) console.log(`  error: ${error}`)
  evening.device.stop()
  evening.line.close()
  return undefined
}

const problems: string[] = []
for (const chapter of readChapters()) {
  const problem = await play(chapter)
  if (problem) problems.push(problem)
}
if (problems.length)
  console.error(`${problems.join('\n')}

Steps of this file press what is not there. Write its name into the line that starts with ">", put a step before it that
leads there, or take it out. Then write down anew what the steps lead to: npm run evenings -- --ordinary`)
process.exit(problems.length ? 1 : 0)
