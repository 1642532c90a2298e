/**
 * What the player decides in a phase: a vote, a choice, the use of an ability. It is shown at once, but lost if the
 * connection was dead already, and the snapshot on the next one takes it back. Then it is sent again.
 */
import type {Query, RootState} from '~/base/store'
import {currentGame} from '~/game/connection/currentGame'
import {recordCommands, type SentCommand} from '~/game/connection/sentCommands'
import {connection} from '~/game/connection/socket'
import {KEY_DAY} from '~/game/state/phase'
import {isNight} from '~/game/state/queries/status'
import {KEY_GAME_STATUS} from '~/game/state/status'

interface Decision {
  readonly subject: Query<unknown>
  readonly before: string
  readonly commands: readonly SentCommand[]
}
let decisions: readonly Decision[] = []
let decidedIn = {game: currentGame(), time: ''}
/** So many of the decisions were sent on a connection that has been lost since. */
let doubtful = 0

const read = (subject: Query<unknown>, state: RootState) => JSON.stringify(subject(state) ?? null)
const timeOf = (state: RootState) => `${KEY_GAME_STATUS(state)} ${KEY_DAY(state)} ${isNight(state)}`

function forgetOlder(state: RootState) {
  const time = timeOf(state)
  if (decidedIn.game === currentGame() && decidedIn.time === time) return
  decisions = []
  doubtful = 0
  decidedIn = {game: currentGame(), time}
}

/**
 * `act` sends the decision. `subject` reads what it changes, as the app shows it and the server's snapshot tells it.
 * `before` is the state before the change was shown.
 */
export function decide<T>(subject: Query<unknown>, before: RootState, act: () => T): T {
  const {result, commands} = recordCommands(act)
  forgetOlder(before)
  decisions = [...decisions, {subject, before: read(subject, before), commands}]
  return result
}

export function decisionsInDoubt() {
  doubtful = decisions.length
}

/** Sends again what the first snapshot after a lost connection lacks. The same choice sent twice would be taken back. */
export function hearSnapshot(getState: () => RootState, hear: () => void) {
  const sent = decisions.slice(0, doubtful)
  // What has been decided since goes out by itself, and holds.
  const later = new Set(decisions.slice(doubtful).map(({subject}) => subject))
  const subjects = [...new Set(sent.map(({subject}) => subject))].filter(subject => !later.has(subject))
  const shown = subjects.map(subject => read(subject, getState()))
  doubtful = 0
  hear()
  forgetOlder(getState())
  if (!decisions.length) return
  subjects.forEach((subject, i) => {
    const known = read(subject, getState())
    if (known === shown[i]) return
    const ofSubject = sent.filter(decision => decision.subject === subject)
    const firstLost = ofSubject.findLastIndex(({before}) => before === known)
    if (firstLost < 0) return
    for (const {commands} of ofSubject.slice(firstLost)) for (const command of commands) connection.emit(...command)
  })
}
