import {useEffect, useEffectEvent} from 'react'
import {useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {device} from '~/platform/current'

/** Calls `refresh` whenever the player comes back, to the app or to the screen, for data that the server does not push. */
export function useRefreshOnFocus(refresh: () => unknown) {
  const isInFront = useIsInFront()
  const onVisible = useEffectEvent((isVisible: boolean) => {
    if (isVisible && isInFront) void refresh()
  })
  useWhenBack(refresh)
  useEffect(() => device.onVisible(isVisible => onVisible(isVisible)), [])
  useEffect(() => device.onRefocus(() => onVisible(true)), [])
}
