/** Writes evenings down, so that they can be looked at and played again. */
import {mkdirSync, writeFileSync} from 'node:fs'
import type {Result} from './evening.ts'

const OUT = '.cache/evenings'

export const listFindings = ({findings}: Pick<Result, 'findings'>) =>
  findings.map(({kind, message}) => `  [${kind}] ${message}`).join('\n')

export function write(name: string, evening: Result) {
  mkdirSync(OUT, {recursive: true})
  const file = `${OUT}/${name}.json`
  writeFileSync(file, JSON.stringify(evening, undefined, 1))
  return file
}

/** What an evening needs to show its findings, and the command that plays it again. */
export function writeShortened(name: string, evening: Result) {
  const file = write(name, evening)
  const steps = evening.steps.map(({does, name: what = '', wait}) => `  ${does} ${what} (${wait} ms)`)
  return [
    `Seed ${evening.seed} (${evening.device}) needs only:`,
    ...steps,
    listFindings(evening),
    `  npm run evenings -- --log --script ${file}`,
  ].join('\n')
}
