import type {Row} from '~/gallery/row'

interface Context {
  (path: string): {rows: readonly Row[]}
  keys(): string[]
}
declare const require: {context(folder: string, isDeep: boolean, pattern: RegExp): Context}
const files = require.context('..', true, /\/gallery\.ts$/)

/** Every `gallery.ts` below `src`, found by the bundler. */
export const tables = files.keys().map(path => ({path, rows: files(path).rows}))
