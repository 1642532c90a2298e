const TEST_ID = 'seat-'
export function focusedSeat() {
  const seat = document.activeElement?.closest<HTMLElement>(`[data-testid^="${TEST_ID}"]`)
  return seat ? Number(seat.dataset.testid!.slice(TEST_ID.length)) : undefined
}
/** False where nothing can be chosen. */
export function focusSeat(index: number) {
  const stop = document.querySelector<HTMLElement>(`[data-testid="${TEST_ID}${index}"] [tabindex="0"]`)
  stop?.focus({preventScroll: true})
  return !!stop
}
