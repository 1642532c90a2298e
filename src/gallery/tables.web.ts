/*
 * Imports the tables eagerly, so their rows are available without awaiting.
 */
import type {Row} from '~/gallery/row'

const files = import.meta.glob<{rows: readonly Row[]}>('../**/gallery.ts', {eager: true})

export const tables = Object.entries(files).map(([path, {rows}]) => ({path, rows}))
