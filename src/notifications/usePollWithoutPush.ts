import {useEffect, useEffectEvent, useState} from 'react'
import {useIsInFront} from '~/base/useIsInFront'
import {device, PlatformServices} from '~/platform/current'

const POLL_MS = 5000

/** Until the player allows notifications, nothing is pushed to the device: what they are looking at has to ask. */
export function usePollWithoutPush(load: () => unknown, isShown = true, everyMs = POLL_MS) {
  const isInFront = useIsInFront()
  // A message is handed over once: a tab that is left open must not take it from the device in the player's hand.
  const [isVisible, setIsVisible] = useState(() => device.isVisible())
  useEffect(() => device.onVisible(setIsVisible), [])
  const isNeeded = isShown && isInFront && isVisible
  const poll = useEffectEvent(async () => {
    if ((await PlatformServices.pushMessaging.hasPermission()) !== 'authorized') await load()
  })
  useEffect(() => {
    if (!isNeeded) return
    const timer = setInterval(() => void poll(), everyMs)
    return () => clearInterval(timer)
  }, [isNeeded, everyMs])
}
