/** Phones move no focus by keys. */
export const focusedSeat = (): number | undefined => undefined
/** False where nothing can be chosen. */
export const focusSeat = (_index: number, _within?: string) => false
export const leaveFocusToSeat = (_control: unknown) => {}
/** Calls back on an arrow key that nobody else needs, and returns how to stop. */
export const onFreeArrow = (_press: () => void) => () => {}
