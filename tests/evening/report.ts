/** Writes evenings down, so that they can be looked at and played again. */
import {mkdirSync, writeFileSync} from 'node:fs'
import type {Result} from './evening.ts'
import {CHANGES_NOTHING} from './harmless.ts'
import type {Sent} from './line.ts'

const OUT = '.cache/evenings'

export const listFindings = ({findings}: Pick<Result, 'findings'>) =>
  findings.map(({kind, message}) => `  [${kind}] ${message}`).join('\n')

export function write(name: string, evening: Result) {
  mkdirSync(OUT, {recursive: true})
  const file = `${OUT}/${name}.json`
  writeFileSync(file, JSON.stringify(evening, undefined, 1))
  return file
}

const LATE_MS = 1000
/** What the line did to a change; the file has the other requests as well. */
function troubleOf({method, path, fate: {msBack, ends}}: Sent) {
  if (method === 'GET' || CHANGES_NOTHING.test(path)) return []
  if (ends) return [`    ${method} ${path} was lost ${ends} the servers acted`]
  return msBack < LATE_MS ? [] : [`    ${method} ${path} was answered after ${Math.round(msBack / 1000)} s`]
}

/** What an evening needs to show its findings, and the command that plays it again. */
export function writeShortened(name: string, evening: Result) {
  const file = write(name, evening)
  const steps = evening.steps.flatMap(({does, name: what = '', wait}, index) => [
    `  ${does} ${what} (${wait} ms)`,
    ...evening.sent.filter(({press}) => press === index + 1).flatMap(troubleOf),
  ])
  return [
    `Seed ${evening.seed} (${evening.device}) needs only:`,
    ...steps,
    listFindings(evening),
    `  npm run evenings -- --log --script ${file}`,
  ].join('\n')
}
