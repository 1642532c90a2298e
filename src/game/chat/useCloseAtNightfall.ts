import {useEffect, useEffectEvent, useRef} from 'react'
import {useQuery} from '~/base/react'
import {isDay} from '~/game/state/queries/status'
import {useCloseDialog} from '~/ui/dialog/context'

export function useCloseAtNightfall() {
  const day = useQuery(isDay)
  const wasDay = useRef(day)
  const close = useCloseDialog()
  const onNightfall = useEffectEvent(() => close())
  useEffect(() => {
    if (wasDay.current && !day) onNightfall()
    wasDay.current = day
  }, [day])
}
