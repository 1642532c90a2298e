import {useEffect, useRef} from 'react'
import {useIsInFront} from '~/base/useIsInFront'
import {device} from '~/platform/current'

/**
 * A screen reader says the newest line of others when it comes, on a covered screen on return. Their `key` tells lines
 * with the same words apart.
 */
export function useNewestSpoken(line: {readonly key: string; readonly words: string} | undefined) {
  const {key, words} = line ?? {}
  const isInFront = useIsInFront()
  const known = useRef(key)
  useEffect(() => {
    if (!isInFront || key === known.current) return
    known.current = key
    if (words) device.announce?.(words)
  }, [key, words, isInFront])
}
