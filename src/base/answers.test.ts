/*
 * Checks what becomes of a request that fails: whether it counts as a bug, whether it is repeated,
 * how long others wait behind it and when it is given up. Most tests use fake timers and hand in a
 * request that fails as the case needs, then compare the calls made with the time that has passed.
 * The tests for forms go one layer deeper and replace fetch itself.
 */
import {expect, onTestFinished, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {succeeds} from '~/base/answers'
import {createStore} from '~/base/createStore'
import {AccountLeftError, ConnectionError} from '~/base/errors'
import {core, ServerError} from '~/base/http/requests'
import {timeout} from '~/base/loads'
import {wayOfSending} from '~/base/http/transport'
import {text} from '~/base/record'
import {inTurn, sendUntilAnswered, sendWaiting, sendWhileAwaited} from '~/base/resend'
import {called} from '~/platform/fake/current'
import {takeLoggedErrors} from '../../tests/loggedErrors'

test.each([
  [new TypeError('x is not a function'), true],
  [new ServerError(500, 'Broken'), false],
  [new ConnectionError('Failed to fetch'), false],
  [new AccountLeftError(), false],
])('an operation that fails with %s is reported as a bug: %s', async (error, isBug) => {
  // The failure becomes false in each row and is not thrown on. Only the TypeError is logged and
  // reported; server errors, lost connections and a changed account are part of normal use.
  expect(await succeeds(() => Promise.reject(error))).toBe(false)
  expect(takeLoggedErrors()).toEqual(isBug ? [error] : [])
  expect(called('crashReporting.report')).toHaveLength(isBug ? 1 : 0)
})

test.each([
  ['throttled', new ServerError(429, 'Too many'), 1],
  ['refused as signed out', new ServerError(401, 'Who are you?'), 1],
  ['answered without content', new ServerError(204, 'Nothing'), 1],
  ['lost by a proxy', new ServerError(502, 'Bad gateway'), 5],
  ['answered by a broken server', new ServerError(500, 'Broken'), 5],
])('what may be repeated and is %s', async (_, error, times) => {
  vi.useFakeTimers()
  const request = vi.fn(() => Promise.reject(error))
  // The expectation is attached before the time advances. Otherwise the promise would reject with
  // nobody listening and count as an unhandled rejection.
  const sending = expect(sendUntilAnswered(request)).rejects.toBe(error)
  await vi.advanceTimersByTimeAsync(10_000)
  await sending
  vi.useRealTimers()
  // The first call is included: 429, 401 and 204 settle the matter at once, while 500 and 502 lead
  // to four more tries.
  expect(request).toHaveBeenCalledTimes(times)
})

test('what may be repeated waits for the end of a tunnel, and whatever waits behind it gives up together with it', async () => {
  vi.useFakeTimers()
  let isDark = true
  const request = vi.fn(async () => {
    if (isDark) throw new ConnectionError('Failed to fetch')
    return 'saved'
  })
  const turns = inTurn()
  const send = () => turns(() => sendUntilAnswered(request)).catch(() => 'not saved')
  const saved = send()
  await vi.advanceTimersByTimeAsync(60_000)
  isDark = false
  // No new call to send is needed: the attempt still being repeated after a minute of darkness
  // succeeds within the next five seconds.
  await vi.advanceTimersByTimeAsync(5000)
  expect(await saved).toBe('saved')

  isDark = true
  await vi.advanceTimersByTimeAsync(60_000)
  const switches = Promise.all([send(), send(), send()])
  // One sending was seen above to last beyond 60 seconds, so three that each took their full time
  // in turn would need more than 180. Ending within 95 shows that they give up together.
  await vi.advanceTimersByTimeAsync(95_000)
  expect(await switches).toEqual(Array(3).fill('not saved'))
  vi.useRealTimers()
})

test('on a line that hangs nobody waits for more than half a minute; what was given up is not sent after something newer', async () => {
  vi.useFakeTimers()
  const {dispatch} = createStore()
  const turns = inTurn()
  const arrived: string[] = []
  let hangs = true
  const reload = vi.fn(async () => true)
  const save = (value: string) => {
    const request = async () => {
      arrived.push(value)
      if (!hangs) return 'saved'
      await timeout(30_000)
      throw new ConnectionError('The request took too long')
    }
    return dispatch(sendWhileAwaited(request, {inTurn: turns, reload})).catch(() => 'not saved')
  }
  const given = Promise.all(['a', 'b', 'c'].map(save))
  await vi.advanceTimersByTimeAsync(29_000)
  // Only 'a' ever went out; it held the turn, and 'b' and 'c' were given up behind it without
  // being sent.
  expect([await given, arrived, reload.mock.calls.length]).toEqual([Array(3).fill('not saved'), ['a'], 0])
  hangs = false
  const last = save('d')
  await vi.advanceTimersByTimeAsync(60_000)
  // Nothing arrives after 'd', so no older value can overwrite it, and reload has run once for
  // each of the three that were given up.
  expect([await last, arrived.at(-1), reload.mock.calls.length]).toEqual(['saved', 'd', 3])
  vi.useRealTimers()
})

const LOST = 60_000
/** A line on which each request is answered after so many ms; 0 is refused at once. */
function answerAfter(...times: number[]) {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const arrived: string[] = []
  vi.stubGlobal('fetch', async (_: string, {body, signal}: RequestInit) => {
    arrived.push(JSON.parse(String(body)).note)
    // Each request takes the next time from the list, and 100 ms once it is used up. The operator
    // matters: it keeps a 0, which stands for a refusal.
    const time = times.shift() ?? 100
    // An abort ends the wait early, and the line below then fails like fetch does without a
    // network. A request of 60 seconds can thus be cut short by its sender.
    await Promise.race([timeout(time), new Promise(resolve => signal!.addEventListener('abort', resolve))])
    if (!time || signal!.aborted) throw new TypeError('Failed to fetch')
    return new Response('{}')
  })
  const {dispatch} = createStore()
  const turns = inTurn()
  const put = core.put('/note', {note: text})
  const save = (note: string) =>
    dispatch(sendWhileAwaited(() => put({note}), {inTurn: turns, reload: undefined})).then(
      () => 'saved',
      () => 'not saved',
    )
  return {arrived, save}
}
test.each([
  ['a server needs longer than a dead line is given', [12_000, 12_000]],
  ['the network has changed, and the next try is lost', [0, LOST, 100]],
])('a form is saved although %s', async (_, times) => {
  const saved = answerAfter(...times).save('a')
  // In the second row the first try is refused at once and the second would take 60 seconds. To be
  // saved within 28, it has to be aborted in time for the third, which needs 100 ms.
  await vi.advanceTimersByTimeAsync(28_000)
  expect(await saved).toBe('saved')
})

test.each([
  ['at once', 0],
  ['during its last try', 11_000],
])('a form that is never answered is given up in time for the one that is saved %s', async (_, pause) => {
  const {arrived, save} = answerAfter(LOST, LOST)
  const first = save('a')
  await vi.advanceTimersByTimeAsync(pause)
  const second = save('b')
  await vi.advanceTimersByTimeAsync(30_000)
  // Both lost tries belong to 'a'. The list is empty when 'b' is sent, so it is answered after 100
  // ms, even if it was started while 'a' was in its last try.
  expect([await first, await second, arrived]).toEqual(['not saved', 'saved', ['a', 'a', 'b']])
})

test('whoever closes the page while a form is being saved has saved it; what has been answered is not sent again', async () => {
  const {dispatch} = createStore()
  const ways: string[] = []
  let answer!: () => void
  const request = async () => {
    ways.push(wayOfSending().isSentOnce ? 'with the page' : 'beyond it')
    await new Promise<void>(resolve => (answer = resolve))
  }
  const saving = dispatch(sendWhileAwaited(request, {reload: undefined}))
  await timeout(1)
  // The second request overwrites answer, so the function that answers the first has to be kept
  // before sendWaiting is called.
  const answerFirst = answer
  sendWaiting()
  answerFirst()
  await saving
  // The saving is over, so this call must add no third entry. The repeated request itself is never
  // answered; the answer to the first was enough.
  sendWaiting()
  expect(ways).toEqual(['with the page', 'beyond it'])
})

test('what an account has sent is not sent again in the name of the next one', async () => {
  const request = vi.fn(async () => {
    await timeout(1)
    // The account changes while the request is under way. A lost connection would normally be
    // repeated, but here it must end as AccountLeftError after a single call.
    endAccountEpoch()
    throw new ConnectionError('Failed to fetch')
  })
  await expect(sendUntilAnswered(request)).rejects.toBeInstanceOf(AccountLeftError)
  expect(request).toHaveBeenCalledOnce()
})
