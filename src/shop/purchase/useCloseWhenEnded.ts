import {useEffect, useEffectEvent, useState} from 'react'
import {accountEpoch} from '~/base/account'
import {KEY_ALERT, showAlert} from '~/base/modals'
import {useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'

/** Closes an offer's dialog once nothing can be bought there, and tells the player why: its time is over, unless `isExpired` denies it. */
export function useCloseWhenEnded(hasEnded: boolean, close: () => void, isExpired = () => true) {
  const {dispatch, getState} = useStore()
  const [openedFor] = useState(accountEpoch)
  const onEnded = useEffectEvent(() => {
    close()
    // After a sign-out there is nothing on offer, and nobody to tell.
    if (openedFor !== accountEpoch()) return
    // It may tell of the very purchase that has ended the offer.
    if (KEY_ALERT(getState())) return
    const title = isExpired() ? strings.offer_ended_title : strings.offer_unavailable_title
    dispatch(showAlert({title, msg: strings.offer_ended}))
  })
  useEffect(() => {
    if (hasEnded) onEnded()
  }, [hasEnded])
}
