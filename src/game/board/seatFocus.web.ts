import {fieldHasFocus, mayMoveFocus} from '~/ui/inputs/keyFocus'

const TEST_ID = 'seat-'
export function focusedSeat() {
  const seat = document.activeElement?.closest<HTMLElement>(`[data-testid^="${TEST_ID}"]`)
  return seat ? Number(seat.dataset.testid!.slice(TEST_ID.length)) : undefined
}
/** False where nothing can be chosen, or `within` what has that test id. */
export function focusSeat(index: number, within?: string) {
  const part = within ? `[data-testid="${within}"]` : ''
  const stop = document.querySelector<HTMLElement>(`[data-testid="${TEST_ID}${index}"] ${part}[tabindex="0"]`)
  stop?.focus({preventScroll: true})
  return !!stop
}
/** Called as a control on a seat goes away: the arrow keys then go on from its seat. */
export function leaveFocusToSeat(control: unknown) {
  const {activeElement} = document
  if (!activeElement || activeElement !== control) return
  const seat = activeElement.closest(`[data-testid^="${TEST_ID}"]`)
  seat?.querySelector<HTMLElement>('[tabindex]')?.focus({preventScroll: true})
}
/** A button has no use for arrow keys, such as the one that has just armed an ability. Those of a dialog stay there. */
const buttonHasFocus = () =>
  !!document.activeElement?.matches('button, [role=button]') && !document.activeElement.closest('[role$=dialog]')

const leadsToSeats = ({key, isComposing}: KeyboardEvent) =>
  key === 'Escape' ? fieldHasFocus() && !isComposing : key.startsWith('Arrow') && (mayMoveFocus() || buttonHasFocus())

/** Calls back on an arrow key that nobody else needs, or on Escape in the chat's field, and returns how to stop. */
export function onFreeArrow(press: () => void) {
  const pressed = (event: KeyboardEvent) => {
    if (event.defaultPrevented || !leadsToSeats(event)) return
    event.preventDefault()
    press()
  }
  document.addEventListener('keydown', pressed)
  return () => document.removeEventListener('keydown', pressed)
}
