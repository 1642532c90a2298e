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

export function listenToPage(bar: View, {onType, onPressOutside}: PageKeys) {
  const node = nodeOf(bar)
  const typed = ({key, ctrlKey, metaKey, altKey, defaultPrevented}: KeyboardEvent) => {
    if (key.length === 1 && key !== ' ' && !ctrlKey && !metaKey && !altKey && !defaultPrevented && mayTakeFocus(bar))
      onType()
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
