/** How responses reach the store: only for the account that asked, and never an older one over a newer one. */
import {accountEpoch} from '~/base/account'
import {AccountLeftError} from '~/base/errors'
import {Logger} from '~/base/logger'

/**
 * Rejects when the account has signed out meanwhile, so that the code after the `await` does not run. A failure is then
 * no reason to try again either: that would be done in the name of whoever came next.
 */
export async function forAccount<R>(request: Promise<R>): Promise<R> {
  const epoch = accountEpoch()
  try {
    const answer = await request
    if (epoch === accountEpoch()) return answer
  } catch (error) {
    if (epoch === accountEpoch()) throw error
  }
  throw new AccountLeftError('The account has left')
}

/** Resolves to whether `run` succeeded. A failure that is not an `ExpectedError` is a bug, and is reported. */
export async function succeeds(run: () => Promise<unknown>): Promise<boolean> {
  try {
    await run()
    return true
  } catch (error) {
    Logger.logFailure(error)
    return false
  }
}

/**
 * Stores each response, unless the response to a later request has already been stored.
 * For a write, pass `onOvertaken` to load again: the later response may have been made before the write took effect.
 */
export function inOrder() {
  let lastRequested = 0
  let lastStored = 0
  return async <R>(request: Promise<R>, store: (answer: R) => unknown, onOvertaken?: () => unknown): Promise<R> => {
    const sequence = ++lastRequested
    const answer = await forAccount(request)
    if (sequence > lastStored) {
      lastStored = sequence
      await store(answer)
    } else await onOvertaken?.()
    return answer
  }
}

/** Applies only the response to the newest request, and only for the same account. Resolves to whether it did. */
export function latest() {
  let lastRequested = 0
  return async <R>(request: Promise<R>, apply: (answer: R) => void): Promise<boolean> => {
    const sequence = ++lastRequested
    const epoch = accountEpoch()
    const answer = await request
    if (sequence !== lastRequested || epoch !== accountEpoch()) return false
    apply(answer)
    return true
  }
}

/**
 * For a list that is also changed here, while it may be on its way: `ask` requests it again when `changed()` has been
 * called meanwhile, since the response may not know of that.
 */
export function askedSinceChange() {
  let changes = 0
  return {
    changed() {
      changes++
    },
    async ask<R>(request: () => Promise<R>): Promise<R> {
      const before = changes
      const answer = await forAccount(request())
      return before === changes ? answer : this.ask(request)
    },
  }
}
