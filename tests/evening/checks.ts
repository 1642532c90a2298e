/** What must never be, whatever the line did: checked against the record of the requests. */
import {strings} from '~/base/texts/strings'
import {CHANGES_NOTHING, LEADS_ON, REFUSES_PLAYER, TELLS_OF_LOAD} from './harmless.ts'
import type {Sent} from './line.ts'
import type {Step} from './steps.ts'

const FAILURES = /did not work|fail|^could not|couldn't|check your connection|went wrong|not saved|no connection/i
const JUST_NOW_MS = 4000
const LONGEST_REQUEST_MS = 30_000
/** How long after a lost request the player may read that it has failed. */
const LONGEST_SEARCH_MS = 60_000
/** When so many answers in a row were lost, or two took longest, nobody can tell. */
const MOST_TRIES = 5
/** Nor when none has come for so long: a form waits no longer. */
const LONGEST_PATIENCE_MS = 12_000
const LONGEST_TRY_MS = 9000

/** One GET opens chests. */
const isChange = ({method, path}: Sent) =>
  method === 'GET' ? path.endsWith('/lootBoxes/openAll') : !CHANGES_NOTHING.test(path)
const nameOf = ({method, path}: Sent) => `${method} ${path.replace(/[\w-]{20,}|\d+/g, '#')}`

/**
 * A failure that the player reads although the servers have just done what was asked. Nobody can tell which change is
 * meant when another one has really failed.
 */
export function untrueFailure(sent: readonly Sent[], readTexts: () => readonly string[]) {
  const since = (ms: number) => sent.filter(each => isChange(each) && (each.endedAt ?? 0) > Date.now() - ms)
  const isDone = ({status = 0}: Sent) => status >= 200 && status < 300
  const done = since(JUST_NOW_MS).findLast(
    each => isDone(each) && (each.fate.ends === 'after' || each.fate.msBack > LONGEST_REQUEST_MS),
  )
  if (!done) return undefined
  const lately = since(LONGEST_SEARCH_MS)
  const isGivenUp = (change: Sent) => {
    const tries = lately.filter(each => nameOf(each) === nameOf(change))
    const longTries = tries.filter(({sentAt, endedAt = 0}) => endedAt - sentAt >= LONGEST_REQUEST_MS)
    const isUnanswered = tries.every(({fate}) => fate.ends || fate.msBack >= LONGEST_TRY_MS)
    const lasted = Math.max(...tries.map(({endedAt = 0}) => endedAt)) - Math.min(...tries.map(({sentAt}) => sentAt))
    return tries.length >= MOST_TRIES || longTries.length > 1 || (isUnanswered && lasted >= LONGEST_PATIENCE_MS)
  }
  if (lately.some(each => !isDone(each) || isGivenUp(each))) return undefined
  const texts = readTexts()
  if (texts.some(text => REFUSES_PLAYER.test(text))) return undefined
  const failure = texts.find((text, index) => {
    // What has failed stands below this title.
    const explanation = text === strings.common_error ? texts[index + 1] : text
    return FAILURES.test(text) && !TELLS_OF_LOAD.test(explanation ?? '')
  })
  return failure && `"${failure}" after the servers have done ${nameOf(done)}`
}

/** To how many other screens a step may lead. */
const MOVES: {readonly [does in Step['does']]?: number} = {
  press: 1,
  'press twice': 2,
  back: 1,
  'open screen': 1,
  'tap notification': 2,
  // After long, the app begins at home.
  'leave the app for': 1,
  restart: 1,
}
const leadsNowhere = ({does, text}: Step) => !MOVES[does] || (does === 'press' && text !== undefined)

/** Finds who is led away from where they have gone, by an answer that was late. */
export class Way {
  private allowed = 0

  /**
   * `screens` are those seen before the step and after it, `answered` those on which something was begun that has now
   * been answered: whoever has come back there goes on from there.
   */
  follow(step: Step, screens: readonly string[], answered: readonly string[]) {
    if (!leadsNowhere(step)) this.allowed = MOVES[step.does]!
    for (const [index, screen] of screens.entries()) {
      const before = screens[index - 1] ?? screen
      if (screen === before) continue
      if (LEADS_ON.test(`${before} ${screen}`)) this.allowed = 1
      else if (this.allowed) this.allowed--
      else if (!answered.includes(before)) return `from ${before} to ${screen}`
    }
    return undefined
  }
}

/** Some changes ask for what they have changed as soon as they are answered, and end only with that. */
export function changesEnded(sent: readonly Sent[], since: number) {
  const changes = sent.filter(({method}) => method !== 'GET')
  const ended = sent.filter(({endedAt = 0}) => endedAt >= since)
  return changes.filter(change => ended.some(each => each === change || each.sentAt === change.endedAt))
}

function isPayment({method, purse}: Sent) {
  if (method === 'GET' || !purse) return false
  const [before, after] = purse.map(text => text.split('/').map(Number)) as [number[], number[]]
  return before.some((amount, index) => after[index]! < amount)
}

/** One press pays once, and not while the same payment is under way. */
export function payments(sent: readonly Sent[]) {
  const paid = sent.filter(isPayment)
  return paid.flatMap((one, index) => {
    const same = paid.slice(0, index).findLast(({path, body}) => path === one.path && body === one.body)
    if (!same) return []
    if (same.press === one.press) return [`${nameOf(one)} was paid twice for one press`]
    return same.endedAt! > one.sentAt ? [`${nameOf(one)} was paid again while the first was under way`] : []
  })
}
