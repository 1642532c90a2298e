import {useEffect, useRef, useState} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {KEY_ROSES_ARE_FROM_HISTORY, type Rose} from '~/game/state/roses'
import {setting} from '~/settings/state'

export interface Arrival {
  readonly id: number
  readonly rose: Rose
}

/** Roses that come while the board is open, one after the other. Those that a rejoining player is told of have long arrived. None while animations are off. */
export function useArrivals(roses: Query<readonly Rose[]>) {
  const list = useQuery(roses)
  const isHistory = useQuery(KEY_ROSES_ARE_FROM_HISTORY)
  const isAnimated = useQuery(setting('showRoseAnimations'))
  const known = useRef(list.length)
  const [waiting, setWaiting] = useState<readonly Arrival[]>([])
  if (!isAnimated && waiting.length) setWaiting([])
  useEffect(() => {
    const first = known.current
    const fresh = isHistory || !isAnimated ? [] : list.slice(first)
    known.current = list.length
    if (fresh.length) setWaiting(old => [...old, ...fresh.map((rose, at) => ({id: first + at, rose}))])
  }, [list, isHistory, isAnimated])
  const done = (id: number) => setWaiting(old => old.filter(arrival => arrival.id !== id))
  return [waiting, done] as const
}
