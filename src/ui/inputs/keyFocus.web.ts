/** A button keeps the focus after a click, though whoever types then means the chat. So it counts how the focus was moved last. */
let isMovingByKey = false
/** On a touchscreen, a control that gets the focus by itself only looks as if it were chosen. */
let isTouching = false
const EDITABLE = 'textarea, select, [contenteditable], input:not([type=checkbox], [type=radio], [type=button])'
export const fieldHasFocus = () => !!document.activeElement?.matches(EDITABLE)
/** Headings and dialogs have the focus only so that they are read. */
export const nothingHasFocus = () => ((document.activeElement as HTMLElement | null)?.tabIndex ?? -1) < 0

document.addEventListener(
  'pointerdown',
  ({pointerType}) => {
    isMovingByKey = false
    isTouching = pointerType === 'touch'
  },
  {capture: true},
)
document.addEventListener(
  'keydown',
  ({key}) => {
    const leavesField = key === 'Escape' && fieldHasFocus()
    if (key === 'Tab' || leavesField || (!hasUnsentText() && key.startsWith('Arrow'))) {
      isMovingByKey = true
      isTouching = false
    } else if (fieldHasFocus() && key.length === 1) isMovingByKey = false
  },
  {capture: true},
)

/** Somebody came to this control with the keyboard: it keeps its own keys, and Space and Enter press it. */
export const hasKeyboardFocus = () => isMovingByKey && !nothingHasFocus()
const hasUnsentText = () => fieldHasFocus() && !!(document.activeElement as HTMLInputElement).value
/** On a touchscreen in an empty field too: the keyboard on the screen would go with the focus. */
export const isWriting = () => hasUnsentText() || (isTouching && fieldHasFocus())
/** Nobody is in the middle of something: the focus is nowhere, or a keyboard's user has left it in an empty field. */
export const mayMoveFocus = () =>
  !isTouching && (nothingHasFocus() || (isMovingByKey && fieldHasFocus() && !hasUnsentText()))
