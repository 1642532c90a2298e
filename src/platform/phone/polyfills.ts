/**
 * What the language has and the phones' engine lacks. `index.js` loads this before everything else.
 * What is missing there and not given here is refused by the types (`tsconfig.json`) or by `.oxlintrc.json`.
 */
if (!('toSorted' in Array.prototype))
  // oxlint-disable-next-line no-extend-native
  Object.defineProperty(Array.prototype, 'toSorted', {
    configurable: true,
    writable: true,
    value<T>(this: readonly T[], compare?: (a: T, b: T) => number) {
      return [...this].sort(compare)
    },
  })
