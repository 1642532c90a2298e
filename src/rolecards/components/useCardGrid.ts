import {useWindowDimensions} from 'react-native'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsLargeWindow} from '~/ui/layout/window'

export const MAX_GRID_WIDTH = 1040
const PADDING = 14
/** Room for a scroll bar. */
const SLACK = 4

/** How cards fill a list as wide as the window: the `columns`, `gap` and `padding` of a `List`, and the cards' width. */
export function useCardGrid(maxWidth = MAX_GRID_WIDTH) {
  const isLarge = useIsLargeWindow()
  const {left, right} = useInsets()
  const width = Math.min(useWindowDimensions().width - left - right, maxWidth) - 2 * PADDING - SLACK
  const gap = isLarge ? 18 : 10
  const columns = Math.max(3, Math.floor((width + gap) / ((isLarge ? 140 : 104) + gap)))
  return {columns, gap, padding: PADDING, cardWidth: Math.floor((width + gap) / columns - gap)}
}
