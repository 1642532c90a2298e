/** What a right-to-left layout does not mirror by itself: transforms, gestures, arrow keys and scroll offsets. */
import {
  I18nManager,
  type LayoutRectangle,
  type ScrollView,
  type TextStyle,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {isWeb} from '~/platform/checks'

/** The sign of a horizontal distance in reading direction. */
export const FORWARD = I18nManager.isRTL ? -1 : 1

/** The sides as the screen has them, for `transformOrigin`. */
export const [START_SIDE, END_SIDE] = I18nManager.isRTL ? ['right', 'left'] : ['left', 'right']

/** Flips a drawing that points somewhere. */
export const mirrored = I18nManager.isRTL ? {transform: [{scaleX: -1}]} : undefined

/** For a line whose direction `ThemedText` cannot tell: "3 Quill", or words that a component inside it writes. */
export const inReadingDirection: TextStyle | undefined = I18nManager.isRTL ? {writingDirection: 'rtl'} : undefined

/** An arrow inside a line that runs in reading direction. */
export const FORWARD_ARROW = I18nManager.isRTL ? '←' : '→'

/** Props and style of a view that is never mirrored, such as a colour pad. Browsers need the one, phones the other. */
export const unmirroredProps = (I18nManager.isRTL && isWeb() ? {dir: 'ltr'} : {}) as ViewProps
export const unmirroredStyle: ViewStyle = isWeb() ? {} : {direction: 'ltr'}

/** Scrolls a row so that `item` stands `lead` points from its start. */
export function scrollRowTo(row: ScrollView | null, item: LayoutRectangle, lead: number) {
  if (!row) return
  if (!I18nManager.isRTL || !isWeb()) return row.scrollTo({x: Math.max(0, item.x - lead)})
  // A browser counts from the right edge, in negative numbers.
  const {scrollWidth} = row.getScrollableNode() as unknown as {scrollWidth: number}
  row.scrollTo({x: Math.min(0, item.x + item.width + lead - scrollWidth)})
}
