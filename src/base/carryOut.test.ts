/*
 * Plays out what may become of a payment's answer, against a small simulated server, and checks
 * that the payment is neither sent nor followed up twice. `pay` builds the change, `take` and
 * `fail` decide whether gems leave `server`, and `reload` copies the balance into the store, where
 * `hasHappened` looks for a drop. Time is faked and moves only when a test advances it. Changes
 * under way are kept by the module and not by the store, so a test has to bring its own to an end,
 * or the next `pay` would join them.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {carryOut, UnknownOutcomeError, type Change} from '~/base/carryOut'
import {createStore} from '~/base/createStore'
import {AccountLeftError, ConnectionError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {timeout} from '~/base/loads'
import {hideAlert, KEY_ALERT, showAlert} from '~/base/modals'
import {slice} from '~/base/store'
import {strings} from '~/base/texts/strings'

const wallet = slice('wallet-of-tests', {ofDevice: true})
const KEY_GEMS = wallet.key('gems', 100)
const gemsSet = wallet.sets('WALLET_LOADED', {gems: KEY_GEMS})

const LOST = new ConnectionError('No connection')
let store: ReturnType<typeof createStore>
/** What the server holds, and whether it can be reached. */
let server: {gems: number; isReachable: boolean; requests: number}
const onDone = vi.fn()

/**
 * Both ids share the queue `gems` by default, because a drop in the balance does not say which
 * payment caused it.
 */
const pay = (answer: () => Promise<string>, id = 'pay', queue = 'gems'): Change<string> => ({
  id,
  queue,
  request: () => {
    // Counted before the answer is decided, so that a request whose answer gets lost counts as
    // well.
    server.requests++
    return answer()
  },
  reload: async dispatch => {
    // `false` is no answer at all, so `findOut` keeps asking. A balance that has not dropped is an
    // answer.
    if (!server.isReachable) return false
    dispatch(gemsSet({gems: server.gems}))
    return true
  },
  // With 100 gems before and 90 now it has happened; with 100 and 100 it has not.
  hasHappened: (before, now) => KEY_GEMS(now) < KEY_GEMS(before),
  onDone,
})
const take = async () => {
  server.gems -= 10
  return 'a hat'
}
/**
 * The gems are gone before the error is thrown, so the caller sees a failure although the change
 * was made. With `fail` the balance stays as it was.
 */
const takeAndFail = (error: Error) => async () => {
  await take()
  throw error
}
const fail = (error: Error) => async () => {
  throw error
}
/**
 * Turns a rejection into a value, so a test can start a press, move the clock and look at the
 * outcome later without an unhandled rejection in between.
 */
const outcomeOf = (change: Change<string>) =>
  store.dispatch(carryOut(change)).then(
    answer => ['done', answer],
    error => ['failed', error],
  )
/** What the player reads. */
const alert = () => KEY_ALERT(store.getState())?.msg
/** Nobody answers until the player has read so. */
async function losePatience(change: Change<string>) {
  // It stays out of reach afterwards; the test itself decides when the server answers again.
  server.isReachable = false
  const outcome = outcomeOf(change)
  // The 15 seconds count from the loss of the answer, which comes at once here unless an earlier
  // payment is waited for.
  await vi.advanceTimersByTimeAsync(15_000)
  expect(await outcome).toEqual(['failed', expect.any(UnknownOutcomeError)])
}

beforeEach(() => {
  vi.useFakeTimers()
  store = createStore()
  server = {gems: 100, isReachable: true, requests: 0}
  onDone.mockClear()
})
afterEach(() => {
  vi.useRealTimers()
})

// Only the broken line needs time. The server may still be at work for 10 seconds, so the asks at
// 0, 1, 3 and 7 seconds could only confirm the change; the one at 10 seconds may deny it. After an
// error 500 the first ask already decides.
test.each([
  ['an answer', take, ['done', 'a hat'], 0],
  ['an answer that was lost', takeAndFail(LOST), ['done', undefined], 0],
  ['a server that has failed after the change', takeAndFail(new ServerError(500, 'no')), ['done', undefined], 0],
  ['a refusal', fail(new ServerError(409, 'no')), ['failed', new ServerError(409, 'no')], 0],
  ['a server that has failed', fail(new ServerError(500, 'no')), ['failed', new ServerError(500, 'no')], 0],
  // It may still be at work.
  ['a line that has broken', fail(LOST), ['failed', LOST], 15_000],
] as const)('%s', async (_, answer, expected, withinMs) => {
  const outcome = outcomeOf(pay(answer))
  await vi.advanceTimersByTimeAsync(withinMs)
  expect(await outcome).toEqual(expected)
  expect([server.requests, onDone.mock.calls.length]).toEqual([1, expected[0] === 'done' ? 1 : 0])
  expect(KEY_ALERT(store.getState())).toBeUndefined()
})

test('a change that the server completes late has happened', async () => {
  const outcome = outcomeOf(pay(fail(new ServerError(504, 'The proxy has given up'))))
  await vi.advanceTimersByTimeAsync(5000)
  // Taken 5 seconds after the loss: the ask at 3 seconds still saw 100 gems, the one at 7 seconds
  // sees 90.
  await take()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await outcome).toEqual(['done', undefined])
})

test('while it is under way it is not sent again; another payment waits for it', async () => {
  let finish!: () => void
  const slow = () => new Promise<void>(resolve => (finish = resolve)).then(take)
  const outcomes = [outcomeOf(pay(slow)), outcomeOf(pay(slow)), outcomeOf(pay(take, 'another'))]
  // Longer than the 15 seconds of patience, yet no press gives up, since patience starts with a
  // lost answer and this one is merely slow.
  await vi.advanceTimersByTimeAsync(25_000)
  expect(server.requests).toBe(1)
  finish()
  expect(await Promise.all(outcomes)).toEqual([1, 2, 3].map(() => ['done', 'a hat']))
  // Three presses, but two payments: the first two share one request and one `onDone`.
  expect([server, onDone.mock.calls.length]).toMatchObject([{gems: 80, requests: 2}, 2])
})

test.each([
  ['has happened', takeAndFail(LOST), {gems: 90, told: 'outcome_done_msg', calls: 1}],
  ['has not happened', fail(LOST), {gems: 100, told: 'outcome_failed_msg', calls: 0}],
] as const)('when nobody answers the player reads so, and later that it %s', async (_, answer, {gems, told, calls}) => {
  await losePatience(pay(answer))
  expect(KEY_ALERT(store.getState())).toMatchObject({title: strings.outcome_unknown_title, explainsFailure: true})
  // Asking has become rarer by now: 135 seconds after the loss a pause lasts up to 13.5 seconds, a
  // tenth of that time.
  await vi.advanceTimersByTimeAsync(120_000)
  store.dispatch(hideAlert())
  server.isReachable = true
  await vi.advanceTimersByTimeAsync(30_000)
  // No timer is left once the asking has ended. The 30 seconds cover a pause of 13.5 and the 15
  // second limit on what follows.
  expect([KEY_GEMS(store.getState()), alert(), vi.getTimerCount()]).toEqual([gems, strings[told], 0])
  expect(onDone.mock.calls).toEqual(Array(calls).fill([undefined, false]))
  expect(await outcomeOf(pay(take))).toEqual(['done', 'a hat'])
})

// The late outcome takes the place of the notice that nothing is known, even while that one is
// still behind the open question. Otherwise the player would read both.
test('an open question stays, and after it the player reads the outcome alone', async () => {
  store.dispatch(showAlert({msg: 'Leave the game?'}))
  await losePatience(pay(takeAndFail(LOST)))
  server.isReachable = true
  await vi.advanceTimersByTimeAsync(10_000)
  expect(alert()).toBe('Leave the game?')
  const read = []
  while (alert()) {
    store.dispatch(hideAlert())
    await vi.advanceTimersByTimeAsync(0)
    read.push(alert())
  }
  expect(read).toEqual([strings.outcome_done_msg, undefined])
})

test('late outcomes stand beside each other, and say of what they speak', async () => {
  await losePatience({...pay(takeAndFail(LOST)), name: '10 gems'})
  // Whoever presses again with another price waits for the first one.
  await losePatience({...pay(take, 'pay', 'gold'), name: '200 gold'})
  // It has its own `hasHappened`, because the 10 gems of the first payment would otherwise look
  // like its success. As that one runs in the queue `gems`, this one does not wait for it.
  await losePatience({...pay(fail(LOST), 'other', 'gold'), name: '5 gold', hasHappened: () => false})
  server.isReachable = true
  await vi.advanceTimersByTimeAsync(10_000)
  for (const [name, outcome] of [
    ['10 gems', strings.outcome_done_msg],
    ['5 gold', strings.outcome_failed_msg],
  ])
    expect(alert()).toContain(`${name}. ${outcome}`)
  expect(alert()).not.toContain('200 gold')
})

// The first press gives up after 15 seconds and is no longer counted as waiting, but the second,
// made at 10 seconds, still is. It gets the answer of the ask at 20 seconds, so no alert is due.
test('no alert tells what another press still waits for', async () => {
  server.isReachable = false
  const first = outcomeOf(pay(takeAndFail(LOST)))
  await vi.advanceTimersByTimeAsync(10_000)
  const second = outcomeOf(pay(take))
  await vi.advanceTimersByTimeAsync(6000)
  expect(await first).toEqual(['failed', expect.any(UnknownOutcomeError)])
  store.dispatch(hideAlert())
  server.isReachable = true
  await vi.advanceTimersByTimeAsync(5000)
  expect([await second, alert()]).toEqual([['done', undefined], undefined])
})

test.each([800, 2500])(
  'who asks on a line that takes %d ms hears within the wait that it has not happened',
  async ms => {
    const change = pay(fail(LOST))
    const reload: typeof change.reload = dispatch => timeout(ms).then(() => dispatch(change.reload))
    const outcome = outcomeOf({...change, reload})
    await vi.advanceTimersByTimeAsync(15_000)
    expect([await outcome, alert()]).toEqual([['failed', LOST], undefined])
  },
)

test.each([
  ['before it is known', false],
  ['as it becomes known', true],
])('whoever tries again %s does not pay again, in whatever currency', async (_, isKnown) => {
  await losePatience(pay(takeAndFail(LOST)))
  store.dispatch(hideAlert())
  server.isReachable = true
  // Stops within 100 ms of the alert. The change stays under way for a second after it, so a press
  // in that second joins it and sends nothing.
  while (isKnown && !alert()) await vi.advanceTimersByTimeAsync(100)
  const again = outcomeOf(pay(take, 'pay', 'gold'))
  await vi.advanceTimersByTimeAsync(5000)
  expect(await again).toEqual(['done', undefined])
  expect([server.requests, server.gems, onDone.mock.calls.length]).toEqual([1, 90, 1])
})

test('a payment of which nobody could tell is not taken for a later one', async () => {
  const other = outcomeOf(pay(take, 'another'))
  await losePatience(pay(fail(LOST)))
  expect(await other).toEqual(['done', 'a hat'])
  const later = outcomeOf(pay(take, 'another'))
  await vi.advanceTimersByTimeAsync(15_000)
  // Still 2 requests: the later payment was held back behind the unknown one. It fails with a
  // plain `ConnectionError`, since nothing of it was sent and its own outcome is not in doubt.
  expect([await later, server.requests]).toEqual([['failed', expect.any(ConnectionError)], 2])
  server.isReachable = true
  await vi.advanceTimersByTimeAsync(10_000)
  for (const id of ['another', 'pay']) expect(await outcomeOf(pay(take, id))).toEqual(['done', 'a hat'])
  expect(server).toMatchObject({gems: 70, requests: 4})
})

// `onDone` cannot turn a success into a failure. One that never ends holds up the queue for 15
// seconds at most.
test.each([
  ['fails', () => Promise.reject(LOST), 0],
  ['never ends', () => new Promise(() => {}), 15_000],
])('a change has happened, and the next is sent, also when what follows %s', async (_, follow, withinMs) => {
  onDone.mockImplementationOnce(follow)
  const outcomes = [outcomeOf(pay(take)), outcomeOf(pay(take, 'another'))]
  await vi.advanceTimersByTimeAsync(withinMs)
  expect(await Promise.all(outcomes)).toEqual([1, 2].map(() => ['done', 'a hat']))
  expect(alert()).toBeUndefined()
})

// The id is free again as soon as the account leaves, so the second `pay` sends its own request
// instead of joining the first.
test('an account that has left is told nothing, and the next one may send the same', async () => {
  server.isReachable = false
  const outcome = outcomeOf(pay(fail(LOST)))
  await vi.advanceTimersByTimeAsync(2000)
  endAccountEpoch()
  server.isReachable = true
  expect(await outcomeOf(pay(take))).toEqual(['done', 'a hat'])
  await vi.advanceTimersByTimeAsync(15_000)
  expect([await outcome, KEY_ALERT(store.getState())]).toEqual([['failed', expect.any(AccountLeftError)], undefined])
})
