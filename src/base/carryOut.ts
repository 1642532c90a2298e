/**
 * The one way to make a change that costs something, can't be repeated, or of which the player must know whether it worked.
 * Read it from the bottom:
 *
 * - `carryOut` is a press: it starts the change, or joins it, and waits for the outcome, but not for ever.
 * - `start` runs the change once for all its presses.
 * - `settle` waits for the queue and sends the request. If the answer is lost, `findOut` asks until the truth is known.
 * - `finish` does what follows, and shows an alert when no press waits for the outcome any more.
 */
import {onAccountLeft} from '~/base/account'
import {forAccount, succeeds} from '~/base/answers'
import {AccountLeftError, ConnectionError, ExpectedError} from '~/base/errors'
import {fateOf, ServerError} from '~/base/http/requests'
import {sendOnce} from '~/base/http/transport'
import {timeout} from '~/base/loads'
import {showLateAlert} from '~/base/modals'
import {sendUntilAnswered} from '~/base/resend'
import type {Operation, RootState} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'

/** Nobody has said yet whether the change has happened. The player has read that, and will read the answer, too. */
export class UnknownOutcomeError extends ExpectedError {
  readonly abortRetry = true
}

export interface Change<R, T = unknown> {
  /** Names what is changed. While it is under way, asking for it again sends nothing and gives the same result. */
  readonly id: string
  /** Changes that are recognised by the same value, such as a balance, follow each other. */
  readonly queue?: string
  /**
   * Sends it and stores its answer. If it has to wait for something before, it sends with `sendOnce`. Whatever else is to
   * be loaded belongs to `onDone`.
   */
  readonly request: Operation<Promise<R>>
  /** The server does it once, however often it is asked: when the answer is lost, the request is sent again. */
  readonly isRepeatable?: boolean
  /** Loads what shows the truth. It has no answer when it rejects or resolves to `false`. */
  readonly reload: Operation<Promise<T>>
  /**
   * Compares what was known before the request with what is known now. `loaded` is what `reload` has resolved to. Nothing
   * when that does not tell.
   */
  readonly hasHappened: (before: RootState, now: RootState, loaded: Exclude<T, false>) => boolean | undefined
  /**
   * What follows the change, once, however late it is known. The answer is missing when it was lost. Where the player no
   * longer waits for it, nothing may lead them away.
   */
  readonly onDone?: (answer: R | undefined, isAwaited: boolean) => unknown
  /** Tells it apart in alerts that come late, such as its price. */
  readonly name?: string
  /** The view shows by itself that nobody has answered yet, so no alert says it. */
  readonly isSilent?: boolean
}

/** How long a press waits for news of a lost answer, and then for what follows the change. */
const PATIENCE_MS = 15_000
/** How long a server may still be at work on a change whose answer is lost. */
const LONGEST_WORK_MS = 10_000
const LONGEST_PAUSE_MS = 5000
/** What nobody can tell for long is asked less often: a tenth of the time that it has taken is no long wait any more. */
const pauseAfter = (ms: number) => Math.max(LONGEST_PAUSE_MS, Math.min(ms / 10, 60_000))
/** A finger may be on its way to the button when a late outcome covers it. */
const REACTION_MS = 1000

interface Running<R> {
  readonly queue: string
  /** Of what was sent: a later press may have meant another price. */
  readonly name: string | undefined
  /** Resolves if the answer is lost. */
  readonly lost: Promise<void>
  /** Resolves when the change has happened and rejects when it has not, however long it takes to find out. */
  readonly outcome: Promise<R | undefined>
  /** Resolves when what follows has been done, too, or takes too long to wait for it. */
  readonly end: Promise<void>
  /** The newest press, which knows what is open now. */
  newestPress: Pick<Change<R>, 'onDone' | 'isSilent'>
  /** How many presses still wait. Without any, an alert tells the outcome. */
  waiting: number
}
/** By id, the oldest first. */
const underWay = new Map<string, Running<any>>()
onAccountLeft(() => underWay.clear())

/** The outcome, for those who cannot wait for ever. */
async function waitForOutcome<R>({lost, outcome, end}: Running<R>): Promise<R | undefined> {
  const silence = lost
    .then(() => timeout(PATIENCE_MS))
    .then(() => {
      throw new UnknownOutcomeError('Nobody has answered yet')
    })
  const answer = await Promise.race([outcome, silence])
  await end
  return answer
}

/** Asks until somebody answers. While a server may be at work, only a yes counts. */
const findOut =
  <R, T>({reload, hasHappened}: Change<R, T>, before: RootState, mayBeAtWork: boolean): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const lostAt = Date.now()
    const workEnds = lostAt + (mayBeAtWork ? LONGEST_WORK_MS : 0)
    let truth: boolean | undefined
    const ask = async (isCertain: boolean) => {
      const loaded = await dispatch(reload)
      if (loaded === false) return
      const isDone = hasHappened(before, getState(), loaded as Exclude<T, false>)
      if (isDone || isCertain) truth = isDone
    }
    for (let pause = 1000; truth === undefined; pause = Math.min(2 * pause, pauseAfter(Date.now() - lostAt))) {
      const isCertain = Date.now() >= workEnds
      // A line that hangs is not waited for. What it brings late counts all the same.
      await forAccount(Promise.race([succeeds(() => ask(isCertain)), timeout(LONGEST_PAUSE_MS)]))
      // The first answer that is certain must come while the player still waits.
      const rest = isCertain ? pause : Math.min(pause, Math.max(0, workEnds - Date.now()))
      if (truth === undefined) await forAccount(timeout(rest))
    }
    return truth
  }

/** Sends it again only where that does no harm. */
const send =
  <R, T>({request, isRepeatable}: Change<R, T>, onLost: () => void): Operation<Promise<R>> =>
  async dispatch => {
    try {
      return await forAccount(sendOnce(() => dispatch(request)))
    } catch (error) {
      const fate = fateOf(error)
      if (fate !== 'notDone') onLost()
      if (fate !== 'lost' || !isRepeatable) throw error
      return sendUntilAnswered(() => dispatch(request))
    }
  }

/** Sends the change when those before it are known. Resolves when it has happened and rejects when it has not. */
const settle =
  <R, T>(change: Change<R, T>, queue: string, onLost: () => void): Operation<Promise<R | undefined>> =>
  async (dispatch, getState) => {
    for (const earlier of [...underWay.values()].filter(other => other.queue === queue))
      await forAccount(waitForOutcome(earlier)).catch(error => {
        if (error instanceof AccountLeftError) throw error
        if (error instanceof UnknownOutcomeError) throw new ConnectionError('An earlier change is not known yet')
      })
    const before = getState()
    try {
      return await dispatch(send(change, onLost))
    } catch (error) {
      const fate = fateOf(error)
      if (fate !== 'notDone') {
        if (await dispatch(findOut(change, before, fate === 'lost'))) return undefined
      } else if (error instanceof ServerError) {
        // Something is not as it was known here.
        void succeeds(() => dispatch(change.reload))
      }
      throw error
    }
  }

const finish =
  <R>(running: Omit<Running<R>, 'end'>): Operation<Promise<void>> =>
  async dispatch => {
    const tellUnlessAwaited = (msg: string) => {
      if (!running.waiting && !running.newestPress.isSilent) {
        // Whatever else was not known then is told, too.
        const replaces = strings.outcome_unknown_title
        dispatch(showLateAlert({msg: sentences(running.name, msg), replaces}))
      }
    }
    let answer: R | undefined
    try {
      answer = await running.outcome
    } catch (error) {
      if (!(error instanceof AccountLeftError)) tellUnlessAwaited(strings.outcome_failed_msg)
      return
    }
    const isAwaited = running.waiting > 0
    const reaction = isAwaited ? undefined : timeout(REACTION_MS)
    tellUnlessAwaited(strings.outcome_done_msg)
    // The change has happened, even if this fails.
    const followUp = succeeds(async () => running.newestPress.onDone?.(answer, isAwaited))
    await Promise.race([followUp, timeout(PATIENCE_MS)])
    await reaction
  }

const start =
  <R, T>(change: Change<R, T>): Operation<Running<R>> =>
  dispatch => {
    const {id, queue = id, name} = change
    let onLost!: () => void
    const lost = new Promise<void>(resolve => (onLost = resolve))
    const outcome = forAccount(dispatch(settle(change, queue, onLost)))
    const begun = {queue, name, lost, outcome, newestPress: change, waiting: 0}
    const end = dispatch(finish(begun)).finally(() => {
      if (underWay.get(id) === running) underWay.delete(id)
    })
    const running: Running<R> = Object.assign(begun, {end})
    underWay.set(id, running)
    return running
  }

/**
 * Makes the change once. It resolves when that has happened and rejects when it has not: if the answer is lost, what the
 * servers hold decides. If nobody says anything for a while, it rejects with an `UnknownOutcomeError`.
 */
export const carryOut =
  <R, T = unknown>(change: Change<R, T>): Operation<Promise<R | undefined>> =>
  async dispatch => {
    const running: Running<R> = underWay.get(change.id) ?? dispatch(start(change))
    running.newestPress = change
    running.waiting++
    try {
      return await forAccount(waitForOutcome(running))
    } catch (error) {
      if (error instanceof UnknownOutcomeError) {
        running.waiting--
        const msg = sentences(running.name, strings.outcome_unknown_msg)
        if (!change.isSilent)
          dispatch(showLateAlert({title: strings.outcome_unknown_title, msg, explainsFailure: true}))
      }
      throw error
    }
  }
