import {useEffect, useEffectEvent} from 'react'
import {showAlert} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'

/** Closes an offer's dialog once the offer has ended, and tells the player why. */
export function useCloseWhenEnded(hasEnded: boolean, close: () => void) {
  const dispatch = useDispatch()
  const onEnded = useEffectEvent(() => {
    close()
    dispatch(showAlert({title: strings.offer_ended_title, msg: strings.offer_ended}))
  })
  useEffect(() => {
    if (hasEnded) onEnded()
  }, [hasEnded])
}
