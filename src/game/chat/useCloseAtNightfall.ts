import {useEffect, useEffectEvent, useRef} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {isDay} from '~/game/state/queries/status'
import {useCloseDialog} from '~/ui/dialog/context'

export const useCloseAtNightfall = () => useCloseAfter(isDay)

/** Closes the dialog when the condition ends. */
export function useCloseAfter(condition: Query<boolean>) {
  const holds = useQuery(condition)
  const didHold = useRef(holds)
  const close = useCloseDialog()
  const onEnd = useEffectEvent(() => close())
  useEffect(() => {
    if (didHold.current && !holds) onEnd()
    didHold.current = holds
  }, [holds])
}
