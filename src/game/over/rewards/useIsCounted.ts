import {useEffect, useState} from 'react'
import {useDispatch} from '~/base/react'
import {getAndSetPlayer} from '~/core/operations/player'

type Known = 'no' | 'yes' | 'failed'
/** The stored player is from before the game. Until the new one is there nobody knows where the level stands. */
export function useIsCounted(total: number) {
  const dispatch = useDispatch()
  const [known, setKnown] = useState<{total: number; is: Known}>({total, is: 'no'})
  useEffect(() => {
    let isHere = true
    const tell = (is: Known) => {
      if (isHere) setKnown({total, is})
    }
    dispatch(getAndSetPlayer(true)).then(
      player => tell(player ? 'yes' : 'failed'),
      () => tell('failed'),
    )
    return () => {
      isHere = false
    }
  }, [total, dispatch])
  return known.total === total ? known.is : 'no'
}
