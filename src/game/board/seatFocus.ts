/** Phones move no focus by keys. */
export const focusedSeat = (): number | undefined => undefined
/** False where nothing can be chosen. */
export const focusSeat = (_index: number) => false
