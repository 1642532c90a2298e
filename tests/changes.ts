/** For whatever costs something or can't be repeated: a bad line neither sends it twice nor has the app tell an untruth. */
import {cleanup, fireEvent, screen} from '@testing-library/react'
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {createStore} from '~/base/createStore'
import {hideAlert, KEY_ALERT} from '~/base/modals'
import {accountLeft, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {drawDialogs} from './drawDialogs'
import {visitHub, type Hub} from './visitHub'

export interface ChangeRow {
  /** Gives the player and the world what the change needs. */
  readonly prepare?: (hub: Hub) => unknown
  /** What the button does. With `press`, what opens the dialog that it is in. */
  readonly change: (hub: Hub) => Operation<unknown>
  /** The name of the dialog's button. Once the change has happened, the dialog must have closed, or gone on. */
  readonly press?: string | RegExp
  /** The request that must arrive once, such as `POST /core/challenges/{id}/shuffle`. */
  readonly request: string
  /** What the app must hold like an app that has just been started: loaded by this, and read by that. */
  readonly load: Operation<Promise<unknown>>
  readonly shows: Query<unknown>
  /** An alert that belongs to the success. */
  readonly successAlert?: string
  /** The same, where only the answer holds what the success would show. */
  readonly alertWhenLost?: string
  /** Pressing again is another change, such as a second message. */
  readonly pressedOnce?: boolean
  /** Says how something is to be from now on, so that the app may send it again. */
  readonly isRepeatable?: boolean
  /** The view shows it at once, or that nobody has answered yet, so no alert says it. */
  readonly isSilent?: boolean
  /** Once the player has read that nobody answers, no alert tells what has become of it: whoever wants it presses again. */
  readonly isGivenUp?: boolean
}

/** For what is seen in several places: one after the other. */
export const loads =
  (...operations: readonly Operation<Promise<unknown>>[]): Operation<Promise<void>> =>
  async dispatch => {
    for (const operation of operations) await dispatch(operation)
  }

const LINE_BREAKS_FOR_MS = 5000
const LONG_BREAK_MS = 60_000
/** Whoever waits for an answer is told by then that there is none. */
const LONGEST_WAIT_MS = 30_000
const ANSWER_TAKES_MS = 25_000
/** Longer than any wait for a lost answer. */
const REST_MS = 90_000
/** So that a wrong name is reported with those that there are. */
const BEFORE_HOOKS_END = {timeout: 8000}
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))
const noConnection = () => new TypeError('Failed to fetch')

type Fault = (answer: Promise<Response>, breakLine: (ms?: number) => void) => Promise<Response>
/** What happens to the change's first answer. */
const faults: {readonly [name: string]: Fault} = {
  async 'its answer is lost'(answer) {
    await answer
    throw noConnection()
  },
  async 'its answer takes long, and the button is pressed again'(answer) {
    const response = await answer
    await wait(ANSWER_TAKES_MS)
    return response
  },
  async 'the line breaks once the server has it'(answer, breakLine) {
    await answer
    breakLine()
    throw noConnection()
  },
}

const nobodyAnswers: Fault = async (answer, breakLine) => {
  await answer
  breakLine(LONG_BREAK_MS)
  throw noConnection()
}

const lineHangs: Fault = () => {
  const hang = (_: string, {signal}: RequestInit = {}) =>
    new Promise((__, reject) => signal?.addEventListener('abort', () => reject(noConnection())))
  vi.stubGlobal('fetch', hang)
  return new Promise(() => {})
}

/** Lets the fault happen to the first request of that name, and counts how many arrive. */
function spoilLine(request: string, fault: Fault) {
  const ask = globalThis.fetch
  const isMeant = new RegExp(`^${request.replace(/\{\w+\}/g, '[^/]+')}$`)
  let arrived = 0
  let mayOutlivePage = false
  let isBroken = false
  const breakLine = (ms = LINE_BREAKS_FOR_MS) => {
    isBroken = true
    setTimeout(() => {
      isBroken = false
    }, ms)
  }
  vi.stubGlobal('fetch', async (url: string, init: RequestInit = {}) => {
    if (isBroken) throw noConnection()
    const answer = ask(url, init)
    if (!isMeant.test(`${init.method ?? 'GET'} ${new URL(url).pathname}`) || ++arrived > 1) return answer
    mayOutlivePage = !!init.keepalive
    const givenUp = new Promise<never>((_, reject) =>
      init.signal?.addEventListener('abort', () => reject(noConnection())),
    )
    return Promise.race([fault(answer, breakLine), givenUp])
  })
  return {arrived: () => arrived, mayOutlivePage: () => mayOutlivePage}
}

/** One request, counted from now on, or the answer to it arrives only when it is delivered. */
function hold(what: 'request' | 'answer', position = 0) {
  const ask = globalThis.fetch
  let count = 0
  let deliver = () => {}
  const delivered = new Promise<void>(resolve => (deliver = resolve))
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const isMeant = count++ === position
    if (isMeant && what === 'request') await delivered
    const answer = await ask(url, init)
    if (isMeant && what === 'answer') await delivered
    return answer
  })
  return {deliver, isHeld: () => count > position}
}

/** Each row goes through each fault: the app then holds what a new one loads, and has sent the change once. */
export function testChanges(rows: {readonly [name: string]: ChangeRow}) {
  describe.each(Object.entries(rows))('%s', (_, {prepare, change, request, load, shows, pressedOnce, ...row}) => {
    let hub: Hub
    const begin = async () => {
      vi.useRealTimers()
      hub = await visitHub()
      await prepare?.(hub)
      if (row.press) {
        cleanup()
        drawDialogs(hub)
        await hub.dispatch(change(hub))
        await screen.findByRole('button', {name: row.press}, BEFORE_HOOKS_END)
      }
      vi.useFakeTimers()
    }
    const findButton = () => screen.queryByRole('button', {name: row.press})
    const press = () => {
      if (row.press) fireEvent.click(findButton()!)
      else void Promise.resolve(hub.dispatch(change(hub))).catch(() => undefined)
    }
    const expectClosed = () => row.press && expect(findButton(), 'the button in the dialog').toBeNull()
    beforeEach(begin)
    afterEach(() => {
      vi.useRealTimers()
    })
    test.each(Object.entries(faults))('%s', async (__, fault) => {
      const isLate = fault === faults['its answer takes long, and the button is pressed again']
      const before = shows(hub.getState())
      const line = spoilLine(request, fault)
      press()
      await vi.advanceTimersByTimeAsync(5000)
      const canPress = !pressedOnce && (!row.press || findButton())
      if (canPress && line.arrived() && isLate) press()
      await vi.advanceTimersByTimeAsync(REST_MS)

      const fresh = createStore()
      await fresh.dispatch(load)
      if (row.isRepeatable) expect(line.arrived(), 'requests').toBeGreaterThan(0)
      else expect([line.arrived(), line.mayOutlivePage()], 'requests, repeated by a browser').toEqual([1, false])
      expect(shows(hub.getState())).toEqual(shows(fresh.getState()))
      expect(shows(hub.getState()), 'the change has no effect').not.toEqual(before)
      expectClosed()
      const expectedAlert = row.alertWhenLost ?? row.successAlert
      expect(KEY_ALERT(hub.getState())?.msg, 'what the player reads').toBe(expectedAlert)
    })
    const isFateShown = !row.isGivenUp || row.isRepeatable
    test.each([
      ...(isFateShown ? [['sees what has become of it', false] as const] : []),
      ['presses again before that', !pressedOnce] as const,
    ])('nobody answers for a minute: the player %s', async (__, pressesAgain) => {
      const line = spoilLine(request, nobodyAnswers)
      press()
      await vi.advanceTimersByTimeAsync(LONGEST_WAIT_MS)
      if (!row.isSilent) expect(KEY_ALERT(hub.getState()), 'what the player reads while nobody answers').toBeDefined()
      await vi.advanceTimersByTimeAsync(LONG_BREAK_MS - LONGEST_WAIT_MS - 1000)
      const wasTold = KEY_ALERT(hub.getState())?.title === strings.outcome_unknown_title
      if (pressesAgain) {
        hub.dispatch(hideAlert())
        press()
      }
      await vi.advanceTimersByTimeAsync(REST_MS)

      const fresh = createStore()
      await fresh.dispatch(load)
      if (row.isRepeatable) expect(line.arrived(), 'requests').toBeGreaterThan(0)
      else expect(line.arrived(), 'requests').toBe(1)
      expect(shows(hub.getState())).toEqual(shows(fresh.getState()))
      if (row.isGivenUp && !pressesAgain) return
      expectClosed()
      const usual = row.alertWhenLost ?? row.successAlert
      const isToldLater = wasTold && !pressesAgain && !row.alertWhenLost
      const expectedAlerts = isToldLater ? [strings.outcome_done_msg, row.successAlert] : [usual]
      // A payment is named before its outcome.
      const read = KEY_ALERT(hub.getState())?.msg?.replace(/^.*?\d.*?\. /, '')
      expect(expectedAlerts, 'what the player reads').toContain(read)
    })
    if (!row.isSilent)
      test('the line hangs: the player reads so', async () => {
        spoilLine(request, lineHangs)
        press()
        await vi.advanceTimersByTimeAsync(LONGEST_WAIT_MS)
        expect(KEY_ALERT(hub.getState())).toBeDefined()
      })
    test('after a sign-out its answer tells the next player nothing', async () => {
      const {deliver} = hold('answer')
      press()
      await vi.advanceTimersByTimeAsync(1000)
      endAccountEpoch()
      hub.dispatch(accountLeft())
      hub.asked.length = 0
      deliver()
      await vi.advanceTimersByTimeAsync(REST_MS)
      expect(KEY_ALERT(hub.getState())?.msg).toBeUndefined()
      expect(hub.asked.filter(({method, path}) => method !== 'GET' && !path.endsWith('meAndCheckAppVersion'))).toEqual(
        [],
      )
    })
    test('what is asked for after it is answered before it', async () => {
      const {deliver} = hold('request')
      press()
      await vi.advanceTimersByTimeAsync(500)
      void Promise.resolve(hub.dispatch(load)).catch(() => undefined)
      await vi.advanceTimersByTimeAsync(1000)
      deliver()
      await vi.advanceTimersByTimeAsync(REST_MS)

      const fresh = createStore()
      await fresh.dispatch(load)
      expect(shows(hub.getState())).toEqual(shows(fresh.getState()))
    })
    test('what was asked for before it arrives after it', async () => {
      // Each request of the load in turn.
      for (let position = 0; ; position++) {
        const {deliver, isHeld} = hold('answer', position)
        void Promise.resolve(hub.dispatch(load)).catch(() => undefined)
        await vi.advanceTimersByTimeAsync(500)
        if (!isHeld()) return expect(position, 'requests of the load').toBeGreaterThan(0)
        press()
        await vi.advanceTimersByTimeAsync(5000)
        deliver()
        await vi.advanceTimersByTimeAsync(REST_MS)

        const fresh = createStore()
        await fresh.dispatch(load)
        expect(shows(hub.getState()), `without answer ${position}`).toEqual(shows(fresh.getState()))
        await begin()
      }
    })
  })
}
