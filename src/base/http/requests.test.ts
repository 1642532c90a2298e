/*
 * Runs rows of a small call table through the real transport, with only `fetch` and, in places,
 * the account stubbed. Each request is recorded in `sent` and takes the next response from
 * `answers`; when that queue is empty it gets a 200 with `{id: 'a'}`. So answers are queued before
 * the call, and a try too many shows as a surprising success or in the length of `sent`. The last
 * tests replace `fetch`, the timers or the account, to reach stalls and changes of account.
 */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {AccountLeftError, ConnectionError} from '~/base/errors'
import {requestAccount} from '~/base/http/account'
import {core, everyGameServer, maybe, optional, orNothing, withArgs} from '~/base/http/requests'
import {sendOnce} from '~/base/http/transport'
import {NavigationService} from '~/base/navigation'
import {from, list, number, record, text, type Field} from '~/base/record'
import {
  SCREEN_CHANGE_EMAIL,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_HOME,
  SCREEN_MAINTENANCE_MODE,
} from '~/base/screenIds'
import {openScreens} from '../../../tests/screens'

class Hat extends record({id: text}) {}
const api = {
  hat: core.get('/hats/{id}', {id: text, since: optional(text)}, Hat),
  hats: core.get('/hats', {colour: list(text)}, list({read: Hat.fromObject.bind(Hat)})),
  wear: core.put('/hats/{id}/wear', {id: text, tilt: number, etag: optional(text)}, maybe(Hat), {query: ['etag']}),
  share: core.post(
    '/hats/share',
    {hat: from('hatId', {read: () => undefined, write: hat => hat.id} as Field<Hat>), note: optional(text)},
    withArgs((friends, {greeting}: {greeting: string}) =>
      Array.isArray(friends) ? friends.map(name => `${greeting} ${name}`) : undefined,
    ),
    {meaning: {403: 'banned'}},
  ),
  news: core.get('/hats/news', {}, orNothing(Hat)),
}
/**
 * `fetch`'s options are spread into each entry, so `keepalive` and the headers can be checked as
 * they were handed over.
 */
const sent: {url: string; method: string; headers: Record<string, string>; body?: string; keepalive?: boolean}[] = []
const answers: Response[] = []
/** What reads is tried three times. */
const answerReads = (answer: () => Response) => answers.push(answer(), answer(), answer())
/**
 * A 204 may not be constructed with a body, not even an empty string, hence null for `undefined`.
 */
const json = (status: number, body: unknown) => new Response(body === undefined ? null : JSON.stringify(body), {status})

beforeEach(() => {
  // Both arrays are emptied in place, because the helpers and stubs hold on to them; answers that
  // a test left over would otherwise reach the next one.
  sent.length = answers.length = 0
  // The notice of throttling would wait for the navigator of a later test.
  vi.spyOn(NavigationService, 'push').mockResolvedValue()
  // Stubbed anew for each test, which also undoes the stubs that single tests put in its place.
  vi.stubGlobal('fetch', async (url: string, init: object) => {
    sent.push({url, ...init} as never)
    return answers.shift() ?? json(200, {id: 'a'})
  })
})

test('values go where the row says, and nothing in them can change the address', async () => {
  await api.hat({id: 'a/../b?c=1', since: '2026-12-26T10:00:00.000Z'})
  // The default answer is an object, which is no list of hats.
  answers.push(json(200, []))
  await api.hats({colour: ['red', 'blue&green']})
  await api.wear({id: 'a', tilt: 3, etag: 'x y'})
  // `URL` resolves dot segments as a browser does, so an unescaped `a/../b` would show up here as
  // `/core/hats/b`.
  expect(sent.map(({url, method, body}) => [method, new URL(url).pathname + new URL(url).search, body])).toEqual([
    ['GET', '/core/hats/a%2F..%2Fb%3Fc%3D1?since=2026-12-26T10:00:00.000Z', undefined],
    ['GET', '/core/hats?colour=red&colour=blue%26green', undefined],
    ['PUT', '/core/hats/a/wear?etag=x%20y', '{"tilt":3}'],
  ])
  // Refused while the address is built, before anything is sent: `sent` stays at three and the
  // next call is the fourth.
  await expect(api.hat({id: '..'})).rejects.toThrow('is no id')
  // The default answer is no array, so this call rejects; only what it sent matters here.
  await api.share({hat: new Hat({id: 'a'}), greeting: 'Hello'}).catch(() => {})
  expect(sent.map(({keepalive}) => keepalive)).toEqual([false, false, true, true])
})

test('an answer becomes a record, a refusal or a wrong answer never does', async () => {
  expect(await api.hat({id: 'a'})).toBeInstanceOf(Hat)
  answers.push(json(204, undefined))
  expect(await api.wear({id: 'a', tilt: 1})).toBeUndefined()
  // A 409 is final even for a row that reads. Were it tried again, the default answer would make
  // the call succeed.
  answers.push(json(409, {message: 'too small', data: {size: 3}}))
  await expect(api.hat({id: 'a'})).rejects.toMatchObject({code: 409, message: 'too small', data: {size: 3}})
  // A 502 is retried, so all three tries need it. Its body is no JSON and therefore becomes the
  // message itself.
  answerReads(() => new Response('<html>', {status: 502}))
  await expect(api.hat({id: 'a'})).rejects.toMatchObject({code: 502, message: '<html>'})
  // One answer for each call: not JSON, JSON of the wrong kind, and empty where the row requires a
  // record. None of them is retried.
  answers.push(new Response('nope'), json(200, 'text'), json(200, null))
  for (const _ of [1, 2, 3]) await expect(api.hat({id: 'a'})).rejects.toThrow('answer')
})

test('one lost answer is asked for again by what reads, and by nothing else', async () => {
  const fail = () => answers.push(json(500, {}))
  fail()
  expect(await api.hat({id: 'a'})).toBeInstanceOf(Hat)
  fail()
  await expect(api.wear({id: 'a', tilt: 1})).rejects.toMatchObject({code: 500})
  fail()
  // `sendOnce` takes away the three tries of a GET, so the queued 500 is final.
  await expect(sendOnce(() => api.hat({id: 'a'}))).rejects.toMatchObject({code: 500})
  // Two for the retried read, one for the change and one for the read in `sendOnce`.
  expect(sent).toHaveLength(4)
})

test('who asks for the same at the same time shares a request; after a change it is asked anew', async () => {
  const asked = () => sent.map(({method}) => method)
  expect((await Promise.all([api.hat({id: 'a'}), api.hat({id: 'a'})])).map(({id}) => id)).toEqual(['a', 'a'])
  expect(asked()).toEqual(['GET'])
  await Promise.all([
    api.hat({id: 'a'}),
    api.wear({id: 'a', tilt: 1}).then(() => api.hat({id: 'a'})),
    api.hat({id: 'a'}),
  ])
  // After the first GET come the first read, the PUT, the third read and the one after the PUT.
  // Data counts as changed both before and after a PUT, so the third read can't join the first,
  // nor the last one join the third.
  expect(asked()).toEqual(['GET', 'GET', 'PUT', 'GET', 'GET'])
  sent.length = 0
  // Some changes are a GET.
  await Promise.all([1, 2].map(() => sendOnce(() => api.hat({id: 'a'}))))
  // Within `sendOnce` a GET goes the way of a change, which is not shared, so two equal ones are
  // both sent.
  expect(asked()).toEqual(['GET', 'GET'])
})

test('a row can write a value in its own way, read the answer with values that stay here, and say what a refusal means', async () => {
  answers.push(json(200, ['Ada']), json(200, {}), json(403, {message: 'no'}))
  const share = () => api.share({hat: new Hat({id: 'a'}), greeting: 'Hello'})
  expect(await share()).toEqual(['Hello Ada'])
  // `greeting` is no field of the row: it reaches the reader but not the server. The missing
  // `note` is left out.
  expect(sent[0]!.body).toBe('{"hatId":"a"}')
  await expect(share()).rejects.toThrow('answer')
  await expect(share()).rejects.toMatchObject({code: 403, message: 'banned'})
})

const share = () => api.share({hat: new Hat({id: 'a'}), greeting: 'Hello'})
// The last column is the expected value or, for a failure, its code. An empty answer is read a
// second time as `[]`, which suits a list but not a record.
test.each([
  ['a list without content is empty', () => api.hats({colour: []}), 204, []],
  ['also one with a reader of its own', share, 204, []],
  ['a record without content is a failure', () => api.hat({id: 'a'}), 204, 204],
  ['what is refused is not there', api.news, 400, undefined],
  ['what is not found is not there', api.news, 404, undefined],
  ['a missing sign-in says nothing about it', api.news, 401, 401],
  ['nor does throttling', api.news, 429, 429],
  ['nor does a broken server', api.news, 500, 500],
] as const)('%s', async (_, request, status, expected) => {
  // 429 and 500 are retried by `news`; with fewer answers the default one would end the tries with
  // a hat.
  answerReads(() => json(status, undefined))
  expect(await request().catch(error => error.code)).toEqual(expected)
})

test('an expired sign-in and a stale bot check are mended once each, then the answer stands', async () => {
  const tokens = vi
    .spyOn(requestAccount.account, 'getIdTokenOrFirebaseIdToken')
    .mockImplementation(async force => (force ? 'new' : 'old'))
  const clearance = vi.spyOn(requestAccount.botCheck, 'createNewTurnstileJwt')
  const expired = () => json(401, {message: 'Credentials are required to access this resource'})
  const unchecked = () => json(403, {message: 'Cloudflare JWT missing'})
  // The 403 brings a new bot check, the 401 a new token. The try with the new token may renew the
  // bot check once more, so the second 401 is the fourth answer and stands.
  answers.push(unchecked(), expired(), unchecked(), expired())
  await expect(api.hat({id: 'a'})).rejects.toMatchObject({code: 401})
  expect(sent.map(({headers}) => headers.Authorization)).toEqual([
    'Bearer old',
    'Bearer old',
    'Bearer new',
    'Bearer new',
  ])
  // Once with the old token and once with the new one.
  expect(clearance).toHaveBeenCalledTimes(2)
  tokens.mockRestore()
  clearance.mockRestore()
})

test.each([
  ['an expired sign-in', 401, 'Credentials are required to access this resource'],
  ['a missing bot check', 403, 'Cloudflare JWT missing'],
  ['a broken server', 500, 'oh'],
])('after %s nothing is tried again as the next player', async (_, status, message) => {
  vi.stubGlobal('fetch', async (url: string, init: object) => {
    sent.push({url, ...init} as never)
    // The account leaves while its request is under way. The epoch was taken at the call and is
    // compared before each sending, so no second request goes out.
    endAccountEpoch()
    return json(status, {message})
  })
  // Two tries, or the 500 would not be repeated anyway and its case would prove nothing.
  const claim = core.post('/gifts/claim', {}, Hat, {tries: 2})
  await expect(claim()).rejects.toBeInstanceOf(AccountLeftError)
  expect(sent).toHaveLength(1)
})

test('maintenance leads to its screen, whatever the request was, also when the answer is no JSON', async () => {
  openScreens(SCREEN_HOME)
  const wear = () => api.wear({id: 'a', tilt: 1})
  // The first 503 has no readable message and is an ordinary failure; only the second names
  // maintenance.
  answers.push(new Response('busy', {status: 503}), json(503, {message: 'Maintenance mode'}))
  await expect(wear()).rejects.toMatchObject({code: 503})
  expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_HOME)
  await expect(wear()).rejects.toMatchObject({code: 503})
  // The request doesn't wait for the navigation that it starts.
  await vi.waitFor(() => expect(NavigationService.getCurrentScreenId()).toBe(SCREEN_MAINTENANCE_MODE))
  NavigationService.setTopLevelNavigator(undefined)
})

test('one game server that is down hides nothing of the other', async () => {
  const ask = async (address: string) => {
    if (address.endsWith('/games')) throw new Error('down')
    return address
  }
  // The failed server is left out of the result, without a gap or an error.
  expect(await everyGameServer(ask)).toHaveLength(1)
  await expect(
    everyGameServer(async () => {
      throw new Error('down')
    }),
  ).rejects.toThrow('down')
})

test('a game server that hangs does not hold back the other for long', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  onTestFinished(() => void vi.useRealTimers())
  // The second promise never settles, so only the limit of three seconds after the first answer
  // can end the wait.
  const answers = everyGameServer(address => (address.endsWith('/games') ? Promise.resolve(1) : new Promise(() => {})))
  await vi.advanceTimersByTimeAsync(3000)
  expect(await answers).toEqual([1])
})

test('an answer that stalls after its headers ends as a lost connection', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  onTestFinished(() => void vi.useRealTimers())
  vi.stubGlobal('fetch', async (_: string, {signal}: {signal: AbortSignal}) => {
    const stalled = {
      ok: true,
      status: 200,
      clone: () => stalled,
      // Like a real body, it fails once the request is aborted; until then it neither ends nor
      // breaks.
      text: () => new Promise((_, reject) => signal.addEventListener('abort', () => reject(new Error('aborted')))),
    }
    return stalled
  })
  // The rejection comes while the clock is advanced, so it is caught from the start.
  const failure = api.wear({id: 'a', tilt: 1}).catch(error => error)
  // The usual limit; in `sendOnce` it would be nine seconds.
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await failure).toBeInstanceOf(ConnectionError)
})

test('who must confirm their address is asked to once, and may then correct it in peace', async () => {
  const {account} = requestAccount
  requestAccount.account = {...account, isEmailVerificationRequired: async () => true}
  onTestFinished(() => void Object.assign(requestAccount, {account}))
  const refused = async () => {
    answers.push(json(401, {message: 'no'}))
    await api.hat({id: 'a'}).catch(() => {})
    // Navigation is started without being awaited, so it gets a turn of the event loop before the
    // screens are compared.
    await new Promise(resolve => setTimeout(resolve))
  }
  const {names} = openScreens(SCREEN_HOME)
  await refused()
  expect(names()).toEqual([SCREEN_EMAIL_VERIFICATION_REQUIRED])
  // The confirmation screen is open but not in front. A reset would close the screen above it,
  // where the address is being corrected.
  const correcting = openScreens(SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_CHANGE_EMAIL)
  await refused()
  expect(correcting.names()).toEqual([SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_CHANGE_EMAIL])
})
