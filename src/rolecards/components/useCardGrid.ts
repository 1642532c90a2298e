import {ASPECT_RATIO} from '~/rolecards/components/RoleCardPreview'
import {useSafeAreaSize} from '~/ui/layout/safeAreaSize'
import {useIsLargeWindow} from '~/ui/layout/window'

export const MAX_GRID_WIDTH = 1040
const PADDING = 14
/** Room for a scroll bar. */
const SLACK = 4

/** How cards fill a list as wide as the window: props for a `List`, and the cards' width. */
export function useCardGrid(maxWidth = MAX_GRID_WIDTH) {
  const isLarge = useIsLargeWindow()
  const width = Math.min(useSafeAreaSize().width, maxWidth) - 2 * PADDING - SLACK
  const gap = isLarge ? 18 : 10
  const columns = Math.max(3, Math.floor((width + gap) / ((isLarge ? 140 : 104) + gap)))
  const cardWidth = Math.floor((width + gap) / columns - gap)
  return {columns, gap, padding: PADDING, rowHeight: cardWidth * ASPECT_RATIO + gap, cardWidth}
}
