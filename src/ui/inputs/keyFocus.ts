/** Phones move no focus by keys. */
export const hasKeyboardFocus = () => false
export const fieldHasFocus = () => false
export const nothingHasFocus = () => false
export const mayMoveFocus = () => false
export const isWriting = () => false
