import type {View} from 'react-native'
import type {PageKeys} from '~/ui/chat/sharedProps'

const nodeOf = (view: View) => view as unknown as HTMLElement
/** False under a dialog, and on a screen that another one covers. */
function isInFront(node: HTMLElement) {
  const {left, top, width, height} = node.getBoundingClientRect()
  return node.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}
const nothingHasFocus = () => !document.activeElement || document.activeElement === document.body

export const mayTakeFocus = (bar: View | null) => !!bar && nothingHasFocus() && isInFront(nodeOf(bar))

export function listenToPage(bar: View, {onType, onEnter, onPressOutside}: PageKeys) {
  const node = nodeOf(bar)
  const typed = (event: KeyboardEvent) => {
    const {key, ctrlKey, metaKey, altKey, shiftKey, defaultPrevented} = event
    if (ctrlKey || metaKey || altKey || defaultPrevented || !mayTakeFocus(bar)) return
    if (key === 'Enter' && !shiftKey) {
      // Or the field, which takes the focus now, would get a line break.
      event.preventDefault()
      onEnter()
    } else if (key.length === 1 && key !== ' ') onType()
  }
  const pressed = (event: MouseEvent) => {
    if (node.contains(event.target as Node) || !onPressOutside()) return
    event.preventDefault()
    event.stopPropagation()
  }
  document.addEventListener('keydown', typed)
  document.addEventListener('click', pressed, true)
  return () => {
    document.removeEventListener('keydown', typed)
    document.removeEventListener('click', pressed, true)
  }
}
