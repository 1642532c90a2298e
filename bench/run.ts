/**
 * `npm run bench`: counts that are the same on every machine, and ratios within one run.
 * `npm run bench -- board start` runs only those files of `measures/`.
 */
import {readdirSync} from 'node:fs'
import {basename} from 'node:path'
import {fakeFeatureHooks} from '../tests/featureHooks.ts'

export interface Row {
  readonly what: string
  readonly value: number
  readonly unit: string
  /**
   * Without a limit the row is printed but cannot fail the run.
   */
  readonly limit?: number
}
export type Measure = () => Promise<readonly Row[]> | readonly Row[]

const folder = new URL('./measures/', import.meta.url)
const withoutExtension = (file: string) => basename(file, '.ts')
const available = readdirSync(folder).sort().map(withoutExtension)
/**
 * Names are accepted with or without the extension: `start` and `start.ts` are the same.
 */
const requested = process.argv.slice(2).map(withoutExtension)
const unknown = requested.filter(name => !available.includes(name))
if (unknown.length) {
  console.error(`No measure is called ${unknown.join(' or ')}. There are: ${available.join(', ')}`)
  process.exit(2)
}

// The measures are imported after this call, so their modules load with the hooks in place.
fakeFeatureHooks()
let over = 0
for (const name of requested.length ? requested : available) {
  // Every exported value is called as a measure, so the files may export nothing else but types.
  const measures = (await import(new URL(`${name}.ts`, folder).href)) as Record<string, Measure>
  for (const measure of Object.values(measures))
    for (const {what, value, unit, limit} of await measure()) {
      // A value equal to its limit still passes: 50 ms of at most 50 is fine.
      const bad = limit !== undefined && value > limit
      over += Number(bad)
      console.log(
        `${bad ? '✗' : ' '} ${what.padEnd(64)} ${value.toFixed(value < 10 ? 2 : 0).padStart(8)} ${unit}${limit === undefined ? '' : `  (at most ${limit})`}`,
      )
    }
}
process.exit(over ? 1 : 0)
