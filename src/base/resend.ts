/** For requests that say how something is to be from now on: they do no harm when they are sent again. */
import {onAccountLeft} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {ConnectionError} from '~/base/errors'
import {fateOf} from '~/base/http/requests'
import {timeout} from '~/base/loads'
import type {Operation} from '~/base/store'

/** What waits for its turn, as a bare request. */
const waiting = new Set<() => Promise<unknown>>()
onAccountLeft(() => waiting.clear())

/** Runs requests one after the other: none repeats what the one before has sent, and none can arrive after a newer one. */
export function inTurn() {
  /** Absent when nothing is under way. */
  let last: Promise<unknown> | undefined
  onAccountLeft(() => {
    last = undefined
  })
  return <R>(run: () => Promise<R>, request?: () => Promise<unknown>): Promise<R> => {
    if (last && request) waiting.add(request)
    const turn = forAccount(Promise.resolve(last)).then(() => {
      if (request) waiting.delete(request)
      return run()
    })
    const ended = turn
      .catch(() => undefined)
      .then(() => {
        if (last === ended) last = undefined
      })
    last = ended
    return turn
  }
}
/** For a page that may be about to close, and then hears no answer. If it stays, the turns still come. */
export const sendWaiting = () => {
  for (const request of waiting) void succeeds(request)
}

const FIRST_PAUSE_MS = 500
const MAX_TRIES = 5
/** On a line that does not answer, each try takes half a minute: then there are two. */
const NO_FURTHER_TRY_AFTER_MS = 45_000

/** Sends the request again when its answer is lost, or the server has failed. */
export async function sendUntilAnswered<R>(request: () => Promise<R>): Promise<R> {
  const begun = Date.now()
  for (let tries = 1; ; tries++) {
    try {
      return await forAccount(request())
    } catch (error) {
      const isAnswered = ['refused', 'answered'].includes(fateOf(error))
      const isLast = tries === MAX_TRIES || Date.now() - begun > NO_FURTHER_TRY_AFTER_MS
      if (isAnswered || isLast) throw error
    }
    await forAccount(timeout(FIRST_PAUSE_MS * 2 ** (tries - 1)))
  }
}

/** For what nobody says a second time: a load that fails, or resolves to `false`, is repeated. */
export const untilLoaded =
  (load: Operation<unknown>): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      sendUntilAnswered(async () => {
        if ((await dispatch(load)) === false) throw new ConnectionError('Not loaded yet')
      }),
    )
