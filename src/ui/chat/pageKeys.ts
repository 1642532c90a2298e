import type {View} from 'react-native'

export interface PageKeys {
  /** A letter is typed while nothing has the focus: it belongs into the bar. */
  onType(): void
  /** Somewhere else. True when that was all the tap was for. */
  onPressOutside(): boolean
}
/** Phones have no page, and no keys without a field. */
export const listenToPage = (_bar: View, _keys: PageKeys): (() => void) => () => {}
/** Whether the focus may be taken: nothing else has it, and nothing lies over the bar. */
export const mayTakeFocus = (_bar: View | null) => true
