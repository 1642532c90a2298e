import {useEffect} from 'react'
import {device} from '~/platform/current'

/** A screen reader says the text, and says it again whenever it changes. */
export function useAnnounced(text: string | undefined) {
  useEffect(() => {
    if (text) device.announce?.(text)
  }, [text])
}
