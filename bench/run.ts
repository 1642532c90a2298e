/** `npm run bench`: counts that are the same on every machine, and ratios within one run. */
import {readdirSync} from 'node:fs'

export interface Row {
  readonly what: string
  readonly value: number
  readonly unit: string
  readonly limit?: number
}
export type Measure = () => Promise<readonly Row[]> | readonly Row[]

const folder = new URL('./measures/', import.meta.url)
let over = 0
for (const file of readdirSync(folder).sort()) {
  const measures = (await import(new URL(file, folder).href)) as Record<string, Measure>
  for (const measure of Object.values(measures))
    for (const {what, value, unit, limit} of await measure()) {
      const bad = limit !== undefined && value > limit
      over += Number(bad)
      console.log(
        `${bad ? '✗' : ' '} ${what.padEnd(64)} ${value.toFixed(value < 10 ? 2 : 0).padStart(8)} ${unit}${limit === undefined ? '' : `  (at most ${limit})`}`,
      )
    }
}
process.exit(over ? 1 : 0)
