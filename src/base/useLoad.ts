import {useEffect, useEffectEvent, useState} from 'react'
import {isFresh} from '~/base/loads'
import {Logger} from '~/base/logger'
import {useDispatch} from '~/base/react'
import type {Operation} from '~/base/store'
import {useWhenBack} from '~/base/useIsInFront'

export interface Load<T = unknown> {
  readonly status: 'loading' | 'failed' | 'loaded'
  /** Stays true, and `value` stays, while a reload runs or after it has failed. */
  readonly hasLoaded: boolean
  readonly value: T | undefined
  reload(): void
}
interface OwnLoad<T> extends Load<T> {
  /** For a player who comes back: loads again, unless that was done a moment ago, or `freshMs` say. */
  refresh(freshMs?: number): void
}

interface Result<T> {
  readonly key: unknown
  readonly attempt: number
  readonly failed: boolean
  readonly answer?: {readonly value: T; readonly loaded: number}
}

const FRESH_MS = 30_000
/** Then nobody waits without a word any more. The answer counts all the same when it comes. */
const LONGEST_SILENCE_MS = 30_000

/**
 * Runs an operation when the view appears and whenever `key` changes; only the newest run counts.
 * It has failed when it rejects or resolves to `false`. A bare request is an operation too:
 * `useLoad(loadClan(id), id)`, `useLoad(() => clanApi.getLedger())`. What has failed is tried again when the player comes
 * back to the screen.
 */
export function useLoad<T>(operation: Operation<Promise<T>>, key?: string | number | boolean): OwnLoad<T> {
  const dispatch = useDispatch()
  const [attempt, setAttempt] = useState(0)
  const [result, setResult] = useState<Result<T>>()
  const run = useEffectEvent(async () => dispatch(operation))

  useEffect(() => {
    let isCurrent = true
    const settle = (answer?: Result<T>['answer']) => {
      if (!isCurrent) return
      setResult(previous => ({
        key,
        attempt,
        failed: !answer,
        answer: answer ?? (previous?.key === key ? previous?.answer : undefined),
      }))
    }
    const silence = setTimeout(() => settle(), LONGEST_SILENCE_MS)
    const loading = run().finally(() => clearTimeout(silence))
    loading.then(
      value => settle(value === false ? undefined : {value, loaded: Date.now()}),
      error => {
        Logger.logFailure(error)
        settle()
      },
    )
    return () => {
      isCurrent = false
      clearTimeout(silence)
    }
  }, [key, attempt])

  const current = result?.key === key ? result : undefined
  let status: Load['status'] = 'loading'
  if (current?.attempt === attempt) status = current.failed ? 'failed' : 'loaded'
  const reload = () => setAttempt(count => count + 1)
  useWhenBack(() => status === 'failed' && reload())
  return {
    status,
    hasLoaded: !!current?.answer,
    value: current?.answer?.value,
    reload,
    refresh(freshMs = FRESH_MS) {
      if (status === 'failed' || (status === 'loaded' && !isFresh(current?.answer?.loaded, freshMs))) reload()
    },
  }
}
