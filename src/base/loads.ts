/** Caching, sharing and retrying of requests. For the order of responses see `answers.ts`. */
import {accountEpoch} from '~/base/account'

type Run<A extends unknown[], R> = (...args: A) => Promise<R>

/** Whether a value fetched at that time is younger than `ms`. False after the clock was set back. */
export function isFresh(fetched: number | undefined, ms: number) {
  const age = Date.now() - (fetched ?? -Infinity)
  return age >= 0 && age < ms
}

/** Calls with the same arguments share the promise of the one that is in flight, if it began less than `ms` ago. */
export function shareInFlight<A extends unknown[], R>(run: Run<A, R>, ms = Infinity): Run<A, R> {
  const running = new Map<string, {readonly began: number; readonly promise: Promise<R>}>()
  return (...args) => {
    const id = `${accountEpoch()} ${JSON.stringify(args)}`
    const found = running.get(id)
    if (found && Date.now() - found.began < ms) return found.promise
    const promise = run(...args).finally(() => {
      if (running.get(id)?.promise === promise) running.delete(id)
    })
    running.set(id, {began: Date.now(), promise})
    return promise
  }
}

let changes = 0
/** Call it after a change on the servers, or news of one: responses that are on their way may not know of it. */
export const dataChanged = () => void changes++

/** A line that hangs must not keep those waiting who ask later. */
const JOINED_MS = 1000
/** As `shareInFlight`, for what is read from the servers: nobody joins a load that began before the last change. */
export function shareLoad<A extends unknown[], R>(load: Run<A, R>): Run<A, R> {
  const shared = shareInFlight((_changes: number, ...args: A) => load(...args), JOINED_MS)
  return (...args) => shared(changes, ...args)
}

export const timeout = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))

/** Runs up to `tries` times, waiting longer each time; an error with `abortRetry` ends it at once. */
export async function retryWithExponentialBackoff<R>(
  run: () => Promise<R>,
  tries: number,
  firstWait = 500,
): Promise<R> {
  for (let tried = 1; ; tried++) {
    try {
      return await run()
    } catch (error) {
      if (tried >= tries || (error as {abortRetry?: boolean} | undefined)?.abortRetry) throw error
      await timeout(firstWait * 2 ** (tried - 1))
    }
  }
}
