/** Phones have no keys. */
export const listenToKeys =
  (_press: (key: string) => void): (() => void) =>
  () => {}
