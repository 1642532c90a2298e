/*
 * Flattens the tables into one list, giving each row its folder and a name made from folder, id
 * and state.
 */
import {dialogs} from '~/app/dialogs'
import {screens} from '~/app/screens'
import type {Row} from '~/gallery/row'
import {tables} from '~/gallery/tables'

export interface NamedRow extends Row {
  /** The table's folder: `game/over`. */
  readonly feature: string
  /** Unique, and fit for a file's name. */
  readonly name: string
}

const slug = (text: string) => text.toLowerCase().replace(/[^a-z0-9]+/g, '-')

export const rows: readonly NamedRow[] = tables.flatMap(table => {
  const feature = table.path.replace(/^\.+\/|\/gallery\.ts$/g, '')
  // `game/over` becomes `game-over`. States that differ only in case or punctuation would share a
  // name.
  return table.rows.map(row => ({...row, feature, name: [feature, row.id, row.state].map(slug).join('.')}))
})

export const registeredIds = () => [...Object.keys(screens), ...Object.keys(dialogs)]
