/*
 * Checks which errors the crash reporter is allowed to pass on and when reporting may begin. Both
 * tests go through the same helper, which stores a consent and then runs the analytics start, and
 * read the outcome from the fake platform's recorded calls and storage.
 */
import {expect, test} from 'vitest'
import {earlyReporting, initAnalytics} from '~/app/start/analytics'
import {changeCookiePermissions, CookiePermissions} from '~/app/start/consent'
import {createStore} from '~/base/createStore'
import {called, stored} from '~/platform/fake/current'

/**
 * The consent is saved first because initAnalytics decides by the permissions in the store.
 */
async function start(analytics: boolean) {
  const {dispatch} = createStore()
  const permissions = new CookiePermissions({essentials: true, analytics})
  await dispatch(changeCookiePermissions(permissions))
  await dispatch(initAnalytics())
}
/**
 * The message is harmless on purpose: only the stack names the frame, so the case passes only if
 * the filter searches the stack as well.
 */
const thrownIn = (frame: string) => Object.assign(new Error('No view'), {stack: `Error: No view\n at ${frame}`})

test.each<[string, unknown, boolean]>([
  ['a bug', new TypeError('x is not a function'), true],
  ['a lost connection', new TypeError('Network request failed'), false],
  ["a lost connection in Firefox's words", new TypeError('NetworkError when attempting to fetch resource.'), false],
  ['a refusal thrown as a record', {code: 401}, false],
  ["the toolkit's measuring", thrownIn('offsetRectBetweenParentAndChild'), false],
  ["the toolkit's touch responder", new Error('Cannot record touch end without a touch start.'), false],
  ["Android's illegal argument", new Error('java.lang.IllegalArgumentException: pointerIndex out of range'), false],
])('the filter judges %s', async (_, error, isReported) => {
  await start(true)
  // The filter is private to its module, so it is taken from the options given to the reporter.
  const [[options]] = called('crashReporting.start') as [[{shouldReport(error: unknown): boolean}]]
  expect(options.shouldReport(error)).toBe(isReported)
})

// Refusing must leave both the reporter and the flag untouched. After consent the flag is stored
// as the text 'true' and read back as a boolean.
test('reporting waits for consent; once it has run, the next start begins it early', async () => {
  await start(false)
  expect([called('crashReporting.start'), await earlyReporting.get()]).toEqual([[], undefined])
  await start(true)
  expect([stored.get('analytics-early-init-enabled'), await earlyReporting.get()]).toEqual(['true', true])
})
