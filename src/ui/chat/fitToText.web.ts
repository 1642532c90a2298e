import type {TextInput} from 'react-native'

const growsByItself = CSS.supports('field-sizing', 'content')

/** Safari's fields keep their height: they get that of their text. */
export function fitToText(field: TextInput | null) {
  if (growsByItself || !field) return
  const node = field as unknown as HTMLTextAreaElement
  node.style.height = 'auto'
  node.style.height = `${node.scrollHeight}px`
}
