/** How answers of the server reach the store: only for the account that asked, and never an old one over a new one. */
import {accountEpoch} from '~/base/account'
import {Logger} from '~/base/logger'

/** The answer, or a failure when the account that asked has left meanwhile: nothing that follows happens then. */
export async function forAccount<R>(answer: Promise<R>): Promise<R> {
  const epoch = accountEpoch()
  const given = await answer
  if (epoch !== accountEpoch()) throw new Error('The account has left')
  return given
}

/** Does it, logs a failure, and tells whether all went well. */
export async function succeeds(run: () => Promise<unknown>): Promise<boolean> {
  try {
    await run()
    return true
  } catch (error) {
    Logger.logErrorDev(error)
    return false
  }
}

/** Answers overtake each other: one that was asked for earlier never takes the place of a later one. */
export function inOrder() {
  let asked = 0
  let newest = 0
  return async <R>(answer: Promise<R>, store: (answer: R) => unknown): Promise<R> => {
    const mine = ++asked
    const given = await forAccount(answer)
    if (mine > newest) {
      newest = mine
      await store(given)
    }
    return given
  }
}

/** Only the newest question counts: an answer to an earlier one, or for an account that has left, is dropped. */
export function latest() {
  let newest = 0
  return async <R>(load: Promise<R>, apply: (answer: R) => void): Promise<boolean> => {
    const mine = ++newest
    const epoch = accountEpoch()
    const answer = await load
    if (mine !== newest || epoch !== accountEpoch()) return false
    apply(answer)
    return true
  }
}
