/** Caching, sharing and retrying of requests. For the order of responses see `answers.ts`. */
import {accountEpoch} from '~/base/account'

type Run<A extends unknown[], R> = (...args: A) => Promise<R>

/** Whether a value fetched at that time is younger than `ms`. False after the clock was set back. */
export function isFresh(fetched: number | undefined, ms: number) {
  const age = Date.now() - (fetched ?? -Infinity)
  return age >= 0 && age < ms
}

/** Calls with the same arguments share the promise of the one that is in flight. */
export function shareInFlight<A extends unknown[], R>(run: Run<A, R>): Run<A, R> {
  const running = new Map<string, Promise<R>>()
  return (...args) => {
    const id = `${accountEpoch()} ${JSON.stringify(args)}`
    const found = running.get(id)
    if (found) return found
    const started = run(...args).finally(() => {
      if (running.get(id) === started) running.delete(id)
    })
    running.set(id, started)
    return started
  }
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
