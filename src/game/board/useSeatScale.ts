import {useQuery} from '~/base/react'
import {USUAL_SEAT, useSeatSize} from '~/game/board/seatSize'
import {useIsWideLayout} from '~/game/screen/layouts/shape'
import {setting} from '~/settings/state'

const SMALLEST = 0.72
const LARGEST = 1.6
/** How large a sign is on a seat, where 1 fits a phone's board of sixteen. In wide windows it follows the figures, whose size the player chooses. */
export function useSeatScale() {
  const {width, height} = useSeatSize()
  const figures = useQuery(setting('webAvatarScale')) ?? 0.8
  const isWide = useIsWideLayout()
  const fitting = Math.min(width / USUAL_SEAT.width, (1.15 * height) / USUAL_SEAT.height, LARGEST)
  return Math.max(SMALLEST, isWide ? (fitting * figures) / 0.8 : fitting)
}
