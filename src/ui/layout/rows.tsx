/*
 * Cuts a list into rows and draws one row as cells of equal width. The caller passes Row the index
 * of its first item, from which draw and keyOf get places in the whole list.
 */
import {memo, type ReactNode} from 'react'
import {View} from 'react-native'

/** Items side by side, as lists of one row each. */
export function inRows<T>(items: readonly T[], columns: number): readonly (readonly T[])[] {
  const rows: T[][] = []
  // Columns must be above zero, or a filled list loops forever. Five items in two columns give
  // rows of 2, 2 and 1.
  for (let at = 0; at < items.length; at += columns) rows.push(items.slice(at, at + columns))
  return rows
}

interface RowProps<T> {
  row: readonly T[]
  first: number
  columns: number
  gap: number
  draw: (item: T, index: number) => ReactNode
  keyOf: (item: T, index: number) => string
}
/**
 * Each inRows call cuts new arrays, so items are compared one by one; a new draw function redraws
 * the row.
 */
const same = <T,>(a: RowProps<T>, b: RowProps<T>) =>
  a.draw === b.draw &&
  a.first === b.first &&
  a.columns === b.columns &&
  a.gap === b.gap &&
  a.row.length === b.row.length &&
  a.row.every((item, index) => item === b.row[index])

/** Drawn again only when one of its items is another. */
export const Row = memo(function Row({row, first, columns, gap, draw, keyOf}: RowProps<any>) {
  if (columns === 1) return draw(row[0], first)
  // A short last row still gets all its cells, so its items keep their width.
  return (
    <View style={{flexDirection: 'row', gap}}>
      {Array.from({length: columns}, (_, index) => (
        <View key={index < row.length ? keyOf(row[index], first + index) : index} style={{flex: 1, minWidth: 0}}>
          {index < row.length && draw(row[index], first + index)}
        </View>
      ))}
    </View>
  )
}, same) as <T>(props: RowProps<T>) => ReactNode
