/** Lists and tables that stay the same object as long as they hold the same: nothing drawn from them is drawn again. */
import {sameItems, select, type Query} from '~/base/store'

export type Table<T> = Readonly<Record<string, T>>
export const NO_IDS: readonly string[] = []

export function sameValues(a: Table<unknown>, b: Table<unknown>) {
  const keys = Object.keys(a)
  return keys.length === Object.keys(b).length && keys.every(key => Object.hasOwn(b, key) && a[key] === b[key])
}

/** `select` for what gives a list or table: an equal answer is the old one. */
function selectSame<A extends unknown[], R>(
  same: (a: R, b: R) => boolean,
  inputs: readonly [...{[I in keyof A]: Query<A[I]>}],
  compute: (...values: A) => R,
): Query<R> {
  let last: {value: R} | undefined
  return select<A, R>(inputs, (...values) => {
    const value = compute(...values)
    if (!last || !same(last.value, value)) last = {value}
    return last.value
  })
}
export const selectList = <A extends unknown[], T>(
  inputs: readonly [...{[I in keyof A]: Query<A[I]>}],
  compute: (...values: A) => readonly T[],
): Query<readonly T[]> => selectSame<A, readonly T[]>(sameItems, inputs, compute)
export const selectTable = <A extends unknown[], T>(
  inputs: readonly [...{[I in keyof A]: Query<A[I]>}],
  compute: (...values: A) => Table<T>,
): Query<Table<T>> => selectSame<A, Table<T>>(sameValues, inputs, compute)

export const joinLists = <T>(list: readonly T[], more: readonly T[]) => (more.length ? [...list, ...more] : list)
