/** How often, how many at once, and which answer counts: the four questions of every load. */
import {accountEpoch} from '~/base/account'

type Run<A extends unknown[], R> = (...args: A) => Promise<R>

/**
 * At most once in `ms`, per argument list; in between it gives `undefined`. A failed run does not count.
 * `fresh` runs at once whatever the time.
 */
export function atMostEvery<A extends unknown[], R>(ms: number, run: Run<A, R>) {
  const last = new Map<string, number>()
  const fresh = async (...args: A): Promise<R> => {
    const id = `${accountEpoch()} ${JSON.stringify(args)}`
    last.set(id, Date.now())
    try { return await run(...args) } catch (error) { last.delete(id); throw error }
  }
  const load = async (...args: A): Promise<R | undefined> => {
    const since = Date.now() - (last.get(`${accountEpoch()} ${JSON.stringify(args)}`) ?? -Infinity)
    return since >= 0 && since < ms ? undefined : fresh(...args)
  }
  return Object.assign(load, {fresh})
}

/** Whoever calls while a run with the same arguments is under way waits for that one. */
export function joined<A extends unknown[], R>(run: Run<A, R>): Run<A, R> {
  const running = new Map<string, Promise<R>>()
  return (...args) => {
    const id = `${accountEpoch()} ${JSON.stringify(args)}`
    const found = running.get(id)
    if (found) return found
    const started = run(...args).finally(() => { if (running.get(id) === started) running.delete(id) })
    running.set(id, started)
    return started
  }
}

/** Only the newest call may tell its answer: `apply` is left out for answers that were overtaken, or whose account has left. */
export function latest() {
  let newest = 0
  return async <R,>(load: Promise<R>, apply: (answer: R) => void): Promise<boolean> => {
    const mine = ++newest, epoch = accountEpoch()
    const answer = await load
    if (mine !== newest || epoch !== accountEpoch()) return false
    apply(answer)
    return true
  }
}

export const timeout = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))

/** Runs up to `tries` times, waiting longer each time; an error with `abortRetry` ends it at once. */
export async function retryWithExponentialBackoff<R>(run: () => Promise<R>, tries: number, firstWait = 500): Promise<R> {
  for (let tried = 1; ; tried++) {
    try { return await run() } catch (error) {
      if (tried >= tries || (error as {abortRetry?: boolean} | undefined)?.abortRetry) throw error
      await timeout(firstWait * 2 ** (tried - 1))
    }
  }
}
export const PromiseUtils = {timeout, retryWithExponentialBackoff}
