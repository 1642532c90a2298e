/** The one way to make a change that costs something, can't be repeated, or of which the player must know whether it worked. */
import {onAccountLeft} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {AccountLeftError, ConnectionError, ExpectedError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import type {Operation, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'

/** Nobody has said yet whether the change has happened. The player has been told, so this is not reported as a failure. */
export class UnknownOutcomeError extends ExpectedError {}

export interface Change<R> {
  /** Names what is changed. While it is under way, asking for it again sends nothing and gives the same result. */
  readonly id: string
  /** Changes that are recognised by the same value, such as a balance, follow each other. */
  readonly queue?: string
  /** Stores its answer itself. */
  readonly request: Operation<Promise<R>>
  /** Loads what shows the truth. It has no answer when it rejects or resolves to `false`. */
  readonly reload: Operation<Promise<unknown>>
  /** Compares what was known before the request with what has been loaded since. */
  readonly hasHappened: (before: RootState, now: RootState) => boolean
  /** What follows the change, once. The answer is missing when it was lost. */
  readonly onDone?: (answer: R | undefined) => unknown
  /** The view shows by itself that nobody has answered yet, so no alert says it. */
  readonly isSilent?: boolean
}

/** How long the truth is asked for before the player reads that it is not known. Behind that notice the search goes on. */
const SEARCH_MS = 15_000
const FIRST_WAIT_MS = 1000

type Truth = 'happened' | 'not-happened' | 'unknown'

const underWay = new Map<string, Promise<unknown>>()
const lastInQueue = new Map<string, Promise<unknown>>()
interface Unsettled {
  readonly change: Change<any>
  /** What was known before it. */
  readonly before: RootState
}
/** By queue: the change of which nobody could tell. No other is sent until it is known, since both show in the same value. */
const unsettled = new Map<string, Unsettled>()
onAccountLeft(() => {
  for (const map of [underWay, lastInQueue, unsettled]) map.clear()
})

/** The server itself has answered: it is not still at work, as it may be behind a proxy that has given up. */
const hasEnded = (error: unknown) => error instanceof ServerError && ![408, 502, 504].includes(error.code)
/** Nothing has been done. With a `cause` it follows a failed try, and may refuse only what that one has done. */
const isRefusal = (error: unknown) =>
  error instanceof AccountLeftError ||
  (error instanceof ServerError && !error.cause && error.code >= 400 && error.code < 500 && error.code !== 408)

/** Asks until the change has happened or the time is up. One answer is enough when the server is no longer at work. */
const search =
  ({change: {reload, hasHappened}, before}: Unsettled, isOneAnswerEnough: boolean): Operation<Promise<Truth>> =>
  async (dispatch, getState) => {
    let truth: Truth = 'unknown'
    let isTimeUp = false
    const timeUp = timeout(SEARCH_MS).then(() => {
      isTimeUp = true
    })
    for (let wait = FIRST_WAIT_MS; !isTimeUp; wait *= 2) {
      let isAnswered = false
      const loading = succeeds(async () => {
        isAnswered = (await dispatch(reload)) !== false
      })
      await forAccount(Promise.race([loading, timeUp]))
      if (isAnswered) truth = hasHappened(before, getState()) ? 'happened' : 'not-happened'
      if (truth === 'happened' || (isAnswered && isOneAnswerEnough)) break
      await forAccount(Promise.race([timeout(wait), timeUp]))
    }
    return truth
  }

/** What has happened after all is seen as soon as somebody answers. */
const keepSearching =
  (queue: string, entry: Unsettled): Operation<Promise<void>> =>
  async dispatch => {
    while (unsettled.get(queue) === entry) {
      await timeout(SEARCH_MS)
      if (lastInQueue.has(queue) || unsettled.get(queue) !== entry) continue
      const truth = await dispatch(search(entry, true))
      if (truth !== 'unknown' && unsettled.get(queue) === entry) unsettled.delete(queue)
    }
  }

const settle =
  <R>(change: Change<R>): Operation<Promise<R | undefined>> =>
  async (dispatch, getState) => {
    const {id, queue = id, request, onDone, isSilent} = change
    const earlier = unsettled.get(queue)
    let truth: Truth = 'not-happened'
    if (earlier) {
      truth = await dispatch(search(earlier, true))
      if (truth !== 'unknown') unsettled.delete(queue)
      // Whoever tries again may have it already. Another change has not been sent yet.
      if (earlier.change.id !== id) {
        if (truth === 'unknown') throw new ConnectionError('Nobody has answered yet what became of an earlier change')
        truth = 'not-happened'
      }
    }
    let answer: R | undefined
    let failure: unknown
    const sent: Unsettled = {change, before: getState()}
    if (truth === 'not-happened') {
      try {
        answer = await forAccount(dispatch(request))
        truth = 'happened'
      } catch (error) {
        if (isRefusal(error)) {
          // Something is not as it was known here.
          if (error instanceof ServerError) void succeeds(() => dispatch(change.reload))
          throw error
        }
        failure = error
        truth = await dispatch(search(sent, hasEnded(error)))
      }
    }
    if (truth === 'not-happened') throw failure
    if (truth === 'unknown') {
      if (!unsettled.has(queue)) {
        unsettled.set(queue, sent)
        void dispatch(keepSearching(queue, sent)).catch(Logger.logFailure)
      }
      const notice = {title: strings.outcome_unknown_title, msg: strings.outcome_unknown_msg, explainsFailure: true}
      if (!isSilent) dispatch(showAlert(notice))
      throw new UnknownOutcomeError('Nobody has answered yet', {cause: failure})
    }
    await onDone?.(answer)
    return answer
  }

/** Sends the change. When its answer is lost, what the servers hold decides; it rejects only when it has not happened. */
export const carryOut =
  <R>(change: Change<R>): Operation<Promise<R | undefined>> =>
  dispatch => {
    const {id, queue = id} = change
    const same = underWay.get(id) as Promise<R | undefined> | undefined
    if (same) return same
    const previous = lastInQueue.get(queue) ?? Promise.resolve()
    const running = forAccount(previous.catch(() => undefined))
      .then(() => dispatch(settle(change)))
      .finally(() => {
        if (underWay.get(id) === running) underWay.delete(id)
        if (lastInQueue.get(queue) === running) lastInQueue.delete(queue)
      })
    underWay.set(id, running)
    lastInQueue.set(queue, running)
    return running
  }
