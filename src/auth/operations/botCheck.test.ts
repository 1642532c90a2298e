/*
 * Drives the clearance code against fake storage, a fake server and the list of shown checks, in
 * which a test plays the page by calling `finish`. The pending creation lives in a module variable
 * and so outlasts a test. For that reason each test begins with the reset mark set, which makes
 * the first creation drop whatever is still pending, and ends by finishing the checks left over.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {
  CloudflareTurnstileManager as manager,
  loadClearance,
  isResetRequested,
  keepClearanceFresh,
} from '~/auth/operations/botCheck'
import {botChecks} from '~/auth/operations/botCheckWidget'
import {called, happen, stored} from '~/platform/fake/current'
import {visitAuth, world} from '../../../tests/visitAuth'

const RESET = 'cloudflare-turnstile-reset-global-promise'
visitAuth()
beforeEach(() => {
  stored.set(RESET, 'true')
})
afterEach(() => {
  vi.useRealTimers()
  // `finish` replaces the list instead of changing it, so this loop walks a fixed snapshot. The
  // error is not the retry code, so no new check follows.
  for (const check of botChecks.now()) check.finish({error: 'over'})
})

const keyOf = (address: string) => new URL(address).searchParams.get('siteKey')!
/**
 * A check appears only after the storage has been read and written, so its arrival has to be
 * awaited.
 */
const shown = (count: number) =>
  vi.waitFor(() => {
    expect(botChecks.now()).toHaveLength(count)
    return botChecks.now()
  })
/** Passes the check that is shown, as its page would. */
async function pass() {
  const [check] = await shown(1)
  check!.finish({token: world.accounts.botChecks.pass(keyOf(check!.address))})
}
const verified = () => world.asked.filter(({path}) => path === '/auth/cloudflareTurnstile/verify')

test('two who need a clearance wait for one check, and the clearance outlives the run', async () => {
  const both = Promise.all([
    manager.createNewTurnstileJwt(undefined, true, 'a'),
    manager.createNewTurnstileJwt(undefined, true, 'b'),
  ])
  await pass()
  const [one, two] = await both
  expect(one).toBeTruthy()
  expect([two, manager.getJwt(), await loadClearance()]).toEqual([one, one, one])
  // One request served both callers, and it has no `idToken` key, since none was given.
  expect(verified().map(({body}) => Object.keys(body))).toEqual([['token', 'siteKey']])
  expect(botChecks.now()).toEqual([])
})

test('the visible check does not wait for an invisible one, an invisible one waits for any', async () => {
  const quiet = manager.createNewTurnstileJwt('id', false, 'quiet')
  await shown(1)
  const open = manager.createNewTurnstileJwt('id', true, 'open')
  const checks = await shown(2)
  expect(checks.map(({visible, address}) => [visible, keyOf(address)])).toEqual([
    [false, 'local-invisible'],
    [true, 'local-visible'],
  ])
  // The older one ends first and must not hide the newer one from the next caller.
  checks[0]!.finish({error: 'x'})
  expect(await quiet).toBeUndefined()
  // `quiet` has ended, but `forget` clears only its own creation. `open` is therefore still
  // pending, and this invisible request joins it.
  const third = manager.createNewTurnstileJwt('id', false, 'third')
  await pass()
  expect(await third).toBe(await open)
  expect(verified()).toHaveLength(1)
})

test('a passing weakness of the service is tried four times, any other failure once; the old clearance stays', async () => {
  const before = manager.getJwt()
  const token = manager.createNewTurnstileJwt(undefined, false, 'tag')
  const tags: (string | null)[] = []
  // The code counts as a number and as a string, because it is compared after `String()`.
  for (const code of [300030, '300030', 300030, 300030]) {
    const [check] = await vi.waitFor(() => {
      const now = botChecks.now()
      expect(now).toHaveLength(1)
      expect(new URL(now[0]!.address).searchParams.get('action')).not.toBe(tags.at(-1))
      return now
    })
    tags.push(new URL(check!.address).searchParams.get('action'))
    check!.finish({error: code})
  }
  expect(await token).toBeUndefined()
  // Each retry appends `-retry`. The fourth tag ends with three of them, which is where trying
  // stops.
  expect(tags).toEqual(['tag', 'tag-retry', 'tag-retry-retry', 'tag-retry-retry-retry'])

  const other = manager.createNewTurnstileJwt(undefined, false, 'tag')
  const [check] = await shown(1)
  // A message with neither token nor error is ignored and the check stays open. The token after it
  // ends the check, but brings no clearance.
  check!.finish({hello: 1})
  check!.finish({token: 'not believed'})
  expect([await other, botChecks.now().length, manager.getJwt()]).toEqual([undefined, 0, before])
})

test('a page that stays silent ends the wait', async () => {
  vi.useFakeTimers()
  const token = manager.createNewTurnstileJwt(undefined, false, 'tag')
  // An invisible check waits 30,000 ms, so this is just past its end.
  await vi.advanceTimersByTimeAsync(30_100)
  expect(await token).toBeUndefined()
})

test('the clearance is renewed at once and every ten minutes, in front only', async () => {
  vi.useFakeTimers()
  // Every creation writes the reset mark once, even if it then joins another, so these writes
  // count the renewals.
  const tags = () => called('device.storage.setItem').filter(([key]) => key === RESET).length
  const stop = keepClearanceFresh()
  await vi.advanceTimersByTimeAsync(599_000)
  expect(tags()).toBe(1)
  await vi.advanceTimersByTimeAsync(2_000)
  expect(tags()).toBe(2)
  happen('device.onAppState', 'inactive')
  // Leaving the front has already stopped the timer; this second state changes nothing.
  happen('device.onAppState', 'background')
  await vi.advanceTimersByTimeAsync(1_200_000)
  expect(tags()).toBe(2)
  happen('device.onAppState', 'active')
  await vi.advanceTimersByTimeAsync(100)
  expect(tags()).toBe(3)
  stop()
  await vi.advanceTimersByTimeAsync(1_200_000)
  expect(tags()).toBe(3)
})

test('the mark in the storage makes the next one start afresh', async () => {
  void manager.createNewTurnstileJwt(undefined, false, 'stuck')
  await shown(1)
  // Without the mark, the next invisible request would wait for `stuck`, and no second check would
  // appear.
  stored.set(RESET, 'true')
  void manager.createNewTurnstileJwt(undefined, false, 'afresh')
  await shown(2)
  expect(await isResetRequested()).toBe(false)
})
