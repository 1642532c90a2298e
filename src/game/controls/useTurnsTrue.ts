import {useEffect, useRef} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'

/** Runs when one of these becomes true, not for what has been true from the start. */
export function useTurnsTrue(queries: readonly Query<boolean>[], run: () => unknown) {
  const current = useQuery(state => queries.reduce((bits, query, i) => (query(state) ? bits | (1 << i) : bits), 0))
  const before = useRef(current)
  const latest = useRef(run)
  useEffect(() => {
    latest.current = run
  })
  useEffect(() => {
    const isNews = (current & ~before.current) !== 0
    before.current = current
    if (isNews) latest.current()
  }, [current])
}
