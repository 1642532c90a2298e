/**
 * What the language has and the phones' engine lacks. `index.js` loads this before everything else.
 * What is missing there and not given here is refused by the types (`tsconfig.json`) or by `.oxlintrc.json`.
 */
const copyingMethods = {
  toSorted<T>(this: readonly T[], compare?: (a: T, b: T) => number) {
    return [...this].sort(compare)
  },
  toReversed<T>(this: readonly T[]) {
    return [...this].reverse()
  },
  toSpliced<T>(this: readonly T[], ...change: [start: number, deleteCount: number, ...items: T[]]) {
    const copy = [...this]
    copy.splice(...change)
    return copy
  },
}
for (const [name, value] of Object.entries(copyingMethods))
  if (!(name in Array.prototype))
    // oxlint-disable-next-line no-extend-native
    Object.defineProperty(Array.prototype, name, {configurable: true, writable: true, value})
