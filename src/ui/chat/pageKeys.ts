import type {View} from 'react-native'
import type {PageKeys} from '~/ui/chat/sharedProps'

/** Phones have no page, and no keys without a field. */
export const listenToPage =
  (_bar: View, _keys: PageKeys): (() => void) =>
  () => {}
/** Whether the focus may be taken: nothing else has it, and nothing lies over the bar. */
export const mayTakeFocus = (_bar: View | null) => true
