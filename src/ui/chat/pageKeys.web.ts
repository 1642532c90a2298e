/*
 * Brings keys pressed anywhere on the page to the chat bar, and tells it of clicks beside it. Two
 * keydown listeners share `take`: one hears a key before the controls do, the other after them,
 * and `hasKeyboardFocus` decides which of the two acts.
 */
import type {View} from 'react-native'
import type {PageKeys} from '~/ui/chat/sharedProps'
import {fieldHasFocus, hasKeyboardFocus, nothingHasFocus} from '~/ui/inputs/keyFocus'

const nodeOf = (view: View) => view as unknown as HTMLElement
/** False under a dialog, and on a screen that another one covers. */
function isInFront(node: HTMLElement) {
  // The bar's middle is the one point looked at: whatever lies there must be the bar or within it.
  const {left, top, width, height} = node.getBoundingClientRect()
  return node.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

export const mayTakeFocus = (bar: View | null) => !!bar && nothingHasFocus() && isInFront(nodeOf(bar))

/** AltGr writes characters, too. */
const isShortcut = (event: KeyboardEvent) =>
  (event.ctrlKey || event.metaKey || event.altKey) && !event.getModifierState('AltGraph')

export function listenToPage(bar: View, {onType, onEnter, onPressOutside}: PageKeys) {
  const node = nodeOf(bar)
  const take = (event: KeyboardEvent) => {
    const isEnter = event.key === 'Enter' && !event.shiftKey
    // Named keys such as "Tab" have a `key` longer than one character; of these, Enter without
    // Shift alone passes.
    if ((event.key.length > 1 && !isEnter) || isShortcut(event) || event.defaultPrevented) return
    if (fieldHasFocus() || !isInFront(node)) return
    event.stopPropagation()
    if (isEnter) {
      // Or the field, which takes the focus now, would get a line break.
      event.preventDefault()
      onEnter()
    } else onType()
  }
  const beforeControls = (event: KeyboardEvent) => {
    if (!hasKeyboardFocus()) take(event)
  }
  const afterControls = (event: KeyboardEvent) => {
    // Enter and the space bar press the focused control, so they are left to it.
    if (hasKeyboardFocus() && event.key !== 'Enter' && event.key !== ' ') take(event)
  }
  const pressed = (event: MouseEvent) => {
    if (node.contains(event.target as Node) || !onPressOutside()) return
    event.preventDefault()
    event.stopPropagation()
  }
  document.addEventListener('keydown', beforeControls, true)
  document.addEventListener('keydown', afterControls)
  document.addEventListener('click', pressed, true)
  return () => {
    // The capture flag must match the one used for adding, or the listener would stay.
    document.removeEventListener('keydown', beforeControls, true)
    document.removeEventListener('keydown', afterControls)
    document.removeEventListener('click', pressed, true)
  }
}
