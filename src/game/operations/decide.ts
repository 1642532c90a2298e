/**
 * What the player decides in a phase: a vote, a choice, the use of an ability. It is shown at once, but lost if the
 * connection was dead already, and the snapshot on the next one takes it back. Then it is sent again, with what has been
 * decided while there was no connection. A new phase ends both.
 */
import type {Operation, Query, RootState} from '~/base/store'
import {currentGame} from '~/game/connection/currentGame'
import {recordCommands, type SentCommand} from '~/game/connection/sentCommands'
import {connection} from '~/game/connection/socket'
import {KEY_DAY} from '~/game/state/phase'
import {isNight} from '~/game/state/queries/status'
import {KEY_GAME_STATUS} from '~/game/state/status'

interface Decision {
  /** Reads what is decided, as the app shows it and the server's snapshot tells it. */
  readonly subject: Query<unknown>
  /** Gives the result of `send`. */
  readonly send: () => boolean
  /**
   * The optimistic update, until the server's answer. It runs again when the decision is sent again: a player who saw it
   * gone would tap once more, which takes it back.
   */
  readonly show: Operation<unknown>
}
interface SentDecision extends Pick<Decision, 'subject' | 'show'> {
  readonly before: string
  readonly commands: readonly SentCommand[]
  readonly isSent: boolean
}
let decisions: readonly SentDecision[] = []
let decidedIn = {game: currentGame(), time: ''}
let hasLostConnection = false

const read = (subject: Query<unknown>, state: RootState) => JSON.stringify(subject(state) ?? null)
const timeOf = (state: RootState) => `${KEY_GAME_STATUS(state)} ${KEY_DAY(state)} ${isNight(state)}`

function forgetOlder(state: RootState) {
  const time = timeOf(state)
  if (decidedIn.game === currentGame() && decidedIn.time === time) return
  decisions = []
  decidedIn = {game: currentGame(), time}
}

/**
 * Sends it and shows it. False when there is no connection that could be restored: then nothing is shown. Where it has been
 * shown already, `before` is the state from before that: the answer may have come by now.
 */
export const decide =
  ({subject, send, show}: Decision, before?: RootState): Operation<boolean> =>
  (dispatch, getState) => {
    const known = before ?? getState()
    const isSent = !connection.isInterrupted()
    const {result, commands} = recordCommands(send, !isSent)
    forgetOlder(known)
    decisions = [...decisions, {subject, show, before: read(subject, known), commands, isSent}]
    if (result && !before) dispatch(show)
    return result
  }

export function decisionsInDoubt() {
  hasLostConnection = true
}

/**
 * Of the decisions about one subject those that the server has not heard: all since the state that it knows, since the
 * same choice sent twice would be taken back. Where the state tells nothing, those that were never sent.
 */
function unheard(ofSubject: readonly SentDecision[], shown: string, known: string) {
  const states = [...ofSubject.map(({before}) => before), shown]
  const heard = states.lastIndexOf(known)
  return ofSubject.filter(({isSent}, i) => (heard < 0 || states[i] === states[i + 1] ? !isSent : i >= heard))
}

/** The first snapshot after a lost connection is compared with what was shown until then. */
export const hearSnapshot =
  (hear: () => void): Operation =>
  (dispatch, getState) => {
    const subjects = [...new Set(decisions.map(({subject}) => subject))]
    const shown = subjects.map(subject => read(subject, getState()))
    hear()
    forgetOlder(getState())
    if (!hasLostConnection) return
    hasLostConnection = false
    const lost = subjects.flatMap((subject, i) =>
      unheard(
        decisions.filter(decision => decision.subject === subject),
        shown[i]!,
        read(subject, getState()),
      ),
    )
    decisions = decisions.map(decision => ({...decision, isSent: true}))
    for (const {commands, show} of lost) {
      dispatch(show)
      for (const command of commands) connection.emit(...command)
    }
  }
