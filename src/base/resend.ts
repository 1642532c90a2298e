/** For requests that say how something is to be from now on: they do no harm when they are sent again. */
import {onAccountLeft} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {ConnectionError} from '~/base/errors'
import {fateOf, ServerError} from '~/base/http/requests'
import {LONGEST_WAIT_ONCE_IN_MS, sendOnce} from '~/base/http/transport'
import {timeout} from '~/base/loads'
import type {Operation} from '~/base/store'

/** What a page that closes must still send, as a bare request. */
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
  const requests = [...waiting]
  waiting.clear()
  for (const request of requests) void succeeds(request)
}

const FIRST_PAUSE_MS = 500
const LONGEST_PAUSE_MS = 5000
const MAX_FAILURES = 5
/** Longer than most tunnels. */
const LONGEST_SILENCE_MS = 90_000
/** Requests that wait for each other give up together, so it is known of all of them for how long nobody has answered. */
const silence = {since: 0, lastNoticed: -Infinity}
/** Notes that the try got no answer, and tells whether another one of the same length would take too long. */
function isSilentForTooLong(triedAt: number) {
  if (triedAt > silence.lastNoticed + 2 * LONGEST_PAUSE_MS) silence.since = triedAt
  const now = Date.now()
  silence.lastNoticed = now
  return now + (now - triedAt) > silence.since + LONGEST_SILENCE_MS
}

async function repeat<R>(request: () => Promise<R>, isOver: (triedAt: number) => boolean): Promise<R> {
  let failures = 0
  for (let pause = FIRST_PAUSE_MS; ; pause = Math.min(2 * pause, LONGEST_PAUSE_MS)) {
    const triedAt = Date.now()
    try {
      return await forAccount(request())
    } catch (error) {
      if (fateOf(error) === 'notDone' || fateOf(error) === 'answered') throw error
      if (error instanceof ServerError ? ++failures === MAX_FAILURES : isOver(triedAt)) throw error
    }
    await forAccount(timeout(pause))
  }
}

/** For what shows at once: the request is sent again when its answer is lost, or the server has failed. */
export const sendUntilAnswered = <R>(request: () => Promise<R>): Promise<R> => repeat(request, isSilentForTooLong)

/** Whoever waits hears soon that there is no connection… */
const LAST_TRY_MS = 12_000
/** …and within half a minute that something before it is still being sent. */
export const LONGEST_WAIT_MS = 28_000

interface Awaited<R> {
  /** Runs it after those that must arrive before it. */
  readonly inTurn?: (send: () => Promise<R>) => Promise<R>
  /** Shows what has become of it when its answer is lost, if anything can. */
  readonly reload: Operation<unknown> | undefined
}
/** For what a button or a spinner waits for: it is sent again, too, but not once the player has read that it has failed. */
export const sendWhileAwaited =
  <R>(request: () => Promise<R>, {inTurn: takeTurn = send => send(), reload}: Awaited<R>): Operation<Promise<R>> =>
  async dispatch => {
    const pressedAt = Date.now()
    const waited = () => Date.now() - pressedAt
    const sending = takeTurn(async () => {
      if (waited() >= LONGEST_WAIT_MS) throw new ConnectionError('Nobody waits for it any more')
      // On a line that hangs a try gives up in time for another. The last one may wait for a slow server as long as the
      // player does, unless somebody waits for something else, too.
      const send = () => {
        const isPatient = waited() + LONGEST_WAIT_ONCE_IN_MS >= LAST_TRY_MS && waiting.size <= 1
        return sendOnce(request, isPatient ? LONGEST_WAIT_MS - waited() : undefined)
      }
      return repeat(send, () => waited() >= LAST_TRY_MS)
    })
    const tooLate = timeout(LONGEST_WAIT_MS).then(() => {
      throw new ConnectionError('Nobody has answered yet')
    })
    waiting.add(request)
    try {
      return await forAccount(Promise.race([sending, tooLate]))
    } catch (error) {
      if (reload && fateOf(error) !== 'notDone')
        void succeeds(async () => {
          await forAccount(sending.catch(() => undefined))
          await dispatch(untilLoaded(reload))
        })
      throw error
    } finally {
      waiting.delete(request)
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
