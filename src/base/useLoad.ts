import {useEffect, useEffectEvent, useState} from 'react'
import {Logger} from '~/base/logger'
import {useDispatch} from '~/base/react'
import type {Operation} from '~/base/store'

export interface Load<T = unknown> {
  readonly status: 'loading' | 'failed' | 'loaded'
  /** Stays true, and `value` stays, while a reload runs or after it has failed. */
  readonly hasLoaded: boolean
  readonly value: T | undefined
  reload(): void
}

interface Result<T> {
  readonly key: unknown
  readonly attempt: number
  readonly failed: boolean
  readonly answer?: {readonly value: T}
}

/**
 * Runs an operation when the view appears and whenever `key` changes; only the newest run counts.
 * It has failed when it rejects or resolves to `false`. A bare request is an operation too:
 * `useLoad(loadClan(id), id)`, `useLoad(() => clanApi.getLedger())`.
 */
export function useLoad<T>(operation: Operation<Promise<T>>, key?: string | number | boolean): Load<T> {
  const dispatch = useDispatch()
  const [attempt, setAttempt] = useState(0)
  const [result, setResult] = useState<Result<T>>()
  const run = useEffectEvent(async () => dispatch(operation))

  useEffect(() => {
    let isCurrent = true
    const settle = (answer?: {value: T}) => {
      if (!isCurrent) return
      setResult(previous => ({
        key,
        attempt,
        failed: !answer,
        answer: answer ?? (previous?.key === key ? previous?.answer : undefined),
      }))
    }
    run().then(
      value => settle(value === false ? undefined : {value}),
      error => {
        Logger.logFailure(error)
        settle()
      },
    )
    return () => {
      isCurrent = false
    }
  }, [key, attempt])

  const current = result?.key === key ? result : undefined
  let status: Load['status'] = 'loading'
  if (current?.attempt === attempt) status = current.failed ? 'failed' : 'loaded'
  return {
    status,
    hasLoaded: !!current?.answer,
    value: current?.answer?.value,
    reload: () => setAttempt(count => count + 1),
  }
}
