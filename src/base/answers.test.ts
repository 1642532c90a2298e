import {expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {succeeds} from '~/base/answers'
import {createStore} from '~/base/createStore'
import {AccountLeftError, ConnectionError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {timeout} from '~/base/loads'
import {LONGEST_WAIT_ONCE_IN_MS, mustBeSentOnce} from '~/base/http/transport'
import {inTurn, sendUntilAnswered, sendWaiting, sendWhileAwaited} from '~/base/resend'
import {called} from '~/platform/fake/current'
import {takeLoggedErrors} from '../../tests/loggedErrors'

test.each([
  [new TypeError('x is not a function'), true],
  [new ServerError(500, 'Broken'), false],
  [new ConnectionError('Failed to fetch'), false],
  [new AccountLeftError(), false],
])('an operation that fails with %s is reported as a bug: %s', async (error, isBug) => {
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
  const sending = expect(sendUntilAnswered(request)).rejects.toBe(error)
  await vi.advanceTimersByTimeAsync(10_000)
  await sending
  vi.useRealTimers()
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
  await vi.advanceTimersByTimeAsync(5000)
  expect(await saved).toBe('saved')

  isDark = true
  await vi.advanceTimersByTimeAsync(60_000)
  const switches = Promise.all([send(), send(), send()])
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
  expect([await given, arrived, reload.mock.calls.length]).toEqual([Array(3).fill('not saved'), ['a'], 0])
  hangs = false
  const last = save('d')
  await vi.advanceTimersByTimeAsync(60_000)
  expect([await last, arrived.at(-1), reload.mock.calls.length]).toEqual(['saved', 'd', 3])
  vi.useRealTimers()
})

test.each([
  ['a server needs longer than a dead line is given', [12_000, 12_000]],
  ['the network has changed, and the next try is lost', [0, Infinity, 100]],
])('a form is saved although %s', async (_, answerTimes) => {
  vi.useFakeTimers()
  const {dispatch} = createStore()
  const request = async () => {
    const answerTime = answerTimes.shift()!
    const longestWait = mustBeSentOnce() ? LONGEST_WAIT_ONCE_IN_MS : 30_000
    await timeout(Math.min(answerTime, longestWait))
    if (!answerTime || answerTime > longestWait)
      throw new ConnectionError('No connection, or the request took too long')
    return 'saved'
  }
  const saving = dispatch(sendWhileAwaited(request, {reload: undefined})).catch(() => 'not saved')
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await saving).toBe('saved')
  vi.useRealTimers()
})

test('whoever closes the page while a form is being saved has saved it; what has been answered is not sent again', async () => {
  const {dispatch} = createStore()
  const ways: string[] = []
  let answer!: () => void
  const request = async () => {
    ways.push(mustBeSentOnce() ? 'with the page' : 'beyond it')
    await new Promise<void>(resolve => (answer = resolve))
  }
  const saving = dispatch(sendWhileAwaited(request, {reload: undefined}))
  await timeout(1)
  const answerFirst = answer
  sendWaiting()
  answerFirst()
  await saving
  sendWaiting()
  expect(ways).toEqual(['with the page', 'beyond it'])
})

test('what an account has sent is not sent again in the name of the next one', async () => {
  const request = vi.fn(async () => {
    await timeout(1)
    endAccountEpoch()
    throw new ConnectionError('Failed to fetch')
  })
  await expect(sendUntilAnswered(request)).rejects.toBeInstanceOf(AccountLeftError)
  expect(request).toHaveBeenCalledOnce()
})
