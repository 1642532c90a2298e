import {useQuery} from '~/base/react'
import {rowNumber} from '~/game/screen/state'
import {setting} from '~/settings/state'
import {useIsLargeWindow} from '~/ui/layout/window'

const OF_ROWS: Readonly<Record<number, number>> = {3: 1.3, 5: 0.84}
/** How large a sign is on a seat, where 1 fits a phone's board of sixteen. In wide windows it follows the figures, whose size the player chooses. */
export function useSeatScale() {
  const ofRows = OF_ROWS[useQuery(rowNumber)] ?? 1
  const figures = useQuery(setting('webAvatarScale')) ?? 0.8
  return useIsLargeWindow() ? (ofRows * 1.4 * figures) / 0.8 : ofRows
}
