import {useEffect, useRef} from 'react'
import {useIsInFront} from '~/base/useIsInFront'
import {device} from '~/platform/current'
import type {AnnounceOptions} from '~/platform/services'

/** A screen reader says the text, and says it again whenever it changes. What changes on a covered screen is said on return. */
export function useAnnounced(text: string | undefined, {isUrgent = false}: AnnounceOptions = {}) {
  const isInFront = useIsInFront()
  const announced = useRef<string>(undefined)
  useEffect(() => {
    if (!isInFront || text === announced.current) return
    announced.current = text
    if (text) device.announce?.(text, {isUrgent})
  }, [text, isUrgent, isInFront])
}
