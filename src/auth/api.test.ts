/*
 * Plays answers of the authentication server to `authApi` and checks what reaches the caller: the
 * code and message of a failure, and how many requests were sent for it. `world.next` queues
 * answers for a path, and `world.asked` collects the requests, whose number tells a repeated
 * request from one given up at once. The tests about pauses switch to fake timers, since the real
 * ones would last up to fourteen seconds.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {authApi} from '~/auth/api'
import {requestAccount} from '~/base/http/account'
import {NavigationService} from '~/base/navigation'
import {SCREEN_MAINTENANCE_MODE} from '~/base/screenIds'
import {EMAIL, PASSWORD, visitAuth, world} from '../../tests/visitAuth'

visitAuth()
// Runs after a failed test as well, so fake timers never leak into the next test, where a wait
// would then hang.
afterEach(() => {
  vi.useRealTimers()
})
const PATH = '/players/resetPassword'
const answer = (status: number, body: unknown) => ({status, body})

// The second row also mentions a JWT of Cloudflare: the words of a rate limit have to be looked
// for before those of a bot check, or this page would lead to a second request.
test.each([
  ['a throttled answer', answer(429, {message: 'slow down'}), {code: 403, message: 'auth/too-many-requests'}],
  [
    'a forbidden page of the firewall',
    answer(403, '<title>403 Forbidden</title> Cloudflare JWT'),
    {code: 403, message: 'auth/too-many-requests'},
  ],
  [
    'a page that limits the rate',
    answer(403, 'You are being RATE limited. Cloudflare'),
    {code: 403, message: 'auth/too-many-requests'},
  ],
  ['a blocked visitor', answer(403, 'Sorry, blocked by Cloudflare'), {code: 403, message: 'auth/cloudflare-blocked'}],
  [
    "the server's own refusal",
    answer(409, {message: 'auth/email-already-in-use'}),
    {code: 409, message: 'auth/email-already-in-use'},
  ],
  ['words that are no JSON', answer(400, 'no'), {message: 'no'}],
  ['no connection', {status: 0}, {message: 'auth/connect-failed'}],
])('%s arrives as a failure with a code', async (_, planned, expected) => {
  world.next(PATH, planned)
  await expect(authApi.resetPassword({email: EMAIL})).rejects.toMatchObject(expected)
  // Neither a refusal nor a lost connection is tried again; only the answers of a broken server
  // are.
  expect(world.asked).toHaveLength(1)
})

test('a missing bot check is made once, for the account in the body', async () => {
  world.accounts.botChecks.required = true
  // The check yields no clearance, so the second request is refused like the first, which has to
  // end in a failure and not in another check.
  const check = vi.spyOn(requestAccount.botCheck, 'createNewTurnstileJwt').mockResolvedValue(undefined)
  await expect(authApi.signOutOfAllDevices({firebaseIdToken: 'old'})).rejects.toMatchObject({
    code: 403,
    message: 'auth/cloudflare-blocked',
  })
  expect(check.mock.calls).toEqual([['old', true, 'api-client-auth']])
  expect(world.asked).toHaveLength(2)
  // Whoever signs in next must not have to prove anything for the last one.
  await expect(authApi.signOut({refreshToken: 'old'})).rejects.toMatchObject({code: 403})
  // The body of `signOut` has only a refresh token, so no account is named, and the false says
  // that the check must stay out of sight.
  expect(check.mock.lastCall).toEqual([undefined, false, 'api-client-auth'])

  const {botChecks} = world.accounts
  vi.spyOn(requestAccount.botCheck, 'getJwt').mockReturnValue(
    botChecks.trade(botChecks.pass('local-visible'), 'local-visible'),
  )
  await authApi.signInWithEmailAndPassword({email: EMAIL, password: PASSWORD})
  vi.restoreAllMocks()
})

test('a broken server is asked four times in all, also when it answers with a page, and is not quoted to the player', async () => {
  vi.useFakeTimers()
  world.next(PATH, answer(500, {message: 'at line 3'}), answer(503, '<html>'), answer(502, ''), answer(500, 'x'))
  // The expectation is attached before the clock moves; otherwise the promise would reject during
  // the advance with nobody listening.
  const rejection = expect(authApi.resetPassword({email: EMAIL})).rejects.toMatchObject({code: 500, message: ''})
  // The pauses are 2, 4 and 8 seconds, so requests go out at 0, 2, 6 and 14 seconds: three by 13.9
  // and the fourth by 14.1.
  await vi.advanceTimersByTimeAsync(13_900)
  expect(world.asked).toHaveLength(3)
  await vi.advanceTimersByTimeAsync(200)
  await rejection
  expect(new Set(world.asked.map(({body}) => JSON.stringify(body))).size).toBe(1)
  expect(world.asked).toHaveLength(4)
})

test('maintenance leads to its screen; there it counts as a server that is not back yet', async () => {
  const maintenance = answer(503, {message: 'Maintenance Mode'})
  // The first answer opens the maintenance screen and fails. The second comes while that screen is
  // in front, so it is followed by a pause of two seconds and a third request, which succeeds.
  world.next(PATH, maintenance, maintenance)
  await expect(authApi.resetPassword({email: EMAIL})).rejects.toMatchObject({message: 'maintenance mode'})
  await vi.waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_MAINTENANCE_MODE))
  vi.useFakeTimers()
  const request = authApi.resetPassword({email: EMAIL})
  await vi.advanceTimersByTimeAsync(2100)
  await request
})
