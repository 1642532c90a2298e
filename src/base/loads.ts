/** How often, how many at once, and what after a failure. Which answer counts is told in `answers.ts`. */
import {accountEpoch} from '~/base/account'

type Run<A extends unknown[], R> = (...args: A) => Promise<R>

/** Whether something fetched at that time is still good. After the clock was set back it is not. */
export function isFresh(fetched: number | undefined, ms: number) {
  const age = Date.now() - (fetched ?? -Infinity)
  return age >= 0 && age < ms
}

/** Whoever calls while a run with the same arguments is under way waits for that one. */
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
export const PromiseUtils = {timeout, retryWithExponentialBackoff}
