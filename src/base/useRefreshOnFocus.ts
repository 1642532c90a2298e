import {useEffect, useEffectEvent} from 'react'
import {device} from '~/platform/current'

/** Calls `refresh` whenever the player comes back to the app, for data that the server does not push. */
export function useRefreshOnFocus(refresh: () => unknown) {
  const onVisible = useEffectEvent((isVisible: boolean) => {
    if (isVisible) void refresh()
  })
  useEffect(() => device.onVisible(isVisible => onVisible(isVisible)), [])
  useEffect(() => device.onRefocus(() => onVisible(true)), [])
}
