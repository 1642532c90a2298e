import {useEffect, useRef} from 'react'
import {device} from '~/platform/current'

/** A screen reader says the newest line of others when it comes. Their `key` tells lines with the same words apart. */
export function useNewestSpoken(line: {readonly key: string; readonly words: string} | undefined) {
  const {key, words} = line ?? {}
  const known = useRef(key)
  useEffect(() => {
    if (key !== known.current && words) device.announce?.(words)
    known.current = key
  }, [key, words])
}
