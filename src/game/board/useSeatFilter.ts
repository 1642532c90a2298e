import {useQuery} from '~/base/react'
import {ALL} from '~/game/board/all'
import {ImageFilterSettings} from '~/ui/pictures/images'

/** Nothing for a seat that is drawn as it is. */
export function useSeatFilter(index: number) {
  const {sepia, blur, brightness} = useQuery(ALL[index]!.imageFilterForPlayer)
  return sepia || blur || brightness !== 1 ? new ImageFilterSettings(sepia, blur, brightness) : undefined
}
