/**
 * A server client is a table of calls, a line each:
 *
 *     acceptFriendRequest: core.post('/friendRequests/{id}/accept', {id: text}, FriendRequest)
 *
 * Values named in the path go there; the others go into the query of a GET and into the body of the rest.
 * A field that writes its value in another way, or under another name (`from`), does so here too.
 */
import {accountEpoch} from '~/base/account'
import {forAccount} from '~/base/answers'
import {jsonHeaders, send, sendWithAccount, shortIdsHeader, type SendOptions, wayOfSending} from '~/base/http/transport'
import {isGameServer, ServerUrlManager} from '~/base/http/serverUrls'
import {dataChanged, retryWithExponentialBackoff, shareLoad, timeout} from '~/base/loads'
import {isPlain, type Field, type FieldWithDefault, type Makes} from '~/base/record'
import {AccountLeftError, ExpectedError} from '~/base/errors'

/** A failed request, with the HTTP status and the server's message. */
export class ServerError extends ExpectedError {
  constructor(
    readonly code: number,
    message: string,
    readonly data?: unknown,
    readonly abortRetry = false,
  ) {
    super(message)
  }
  /** An earlier try has failed, perhaps after the server had done what is refused now. */
  isAfterFailedTry = false
  /** The server has decided: it would say the same again. Not so for an expired sign-in, a timeout and throttling. */
  get isRefusal() {
    return isRefusal(this.code)
  }
}
const isRefusal = (code: number) => code >= 400 && code < 500 && ![401, 408, 429].includes(code)

/**
 * What a failed request tells of the change that it asked for.
 *
 * | | | |
 * | --- | --- | --- |
 * | `notDone` | 4xx, also for an expired sign-in and throttling | nothing has been done |
 * | `answered` | 2xx that can't be read, or a refusal that may be due to an earlier try | the server would say the same again |
 * | `failed` | 5xx | the server has given up, perhaps after the change |
 * | `lost` | no answer, 408, or a proxy that has given up: 502, 504 | the server may still be at work |
 */
export function fateOf(error: unknown): 'notDone' | 'answered' | 'failed' | 'lost' {
  if (error instanceof AccountLeftError) return 'notDone'
  if (!(error instanceof ServerError) || [408, 502, 504].includes(error.code)) return 'lost'
  if (error.code >= 500) return 'failed'
  return error.code >= 400 && !error.isAfterFailedTry ? 'notDone' : 'answered'
}

interface Optional<T> extends Field<T> {
  readonly optional: true
}
export const optional = <T>(field: Field<T>): Optional<T> => ({...field, optional: true})
type Fields = {readonly [name: string]: Field<any>}
type Value<F> = F extends Field<infer T> ? T : never
type RequiredArgs<G extends Fields> = {
  [K in keyof G as G[K] extends Optional<any> | FieldWithDefault<any> ? never : K]: Value<G[K]>
}
type OptionalArgs<G extends Fields> = {
  [K in keyof G as G[K] extends Optional<any> | FieldWithDefault<any> ? K : never]?: Value<G[K]> | undefined
}
type Args<G extends Fields, A> = RequiredArgs<G> & OptionalArgs<G> & (A extends WithArgs<any, infer X> ? X : {})
type Call<G extends Fields, A> = (
  ...args: {} extends Args<G, A> ? [args?: Args<G, A>] : [args: Args<G, A>]
) => Promise<Answered<A>>

/** Parses a response's body; `undefined` for a malformed one. */
type Answer<T> = {fromObject(object: unknown): T | undefined} | Field<T> | WithArgs<T, any>
interface Maybe<T> extends Field<T | undefined> {
  readonly maybe: true
  /** The failures that also mean that there is nothing. */
  readonly isNothing?: (code: number) => boolean
}
interface WithArgs<T, X> {
  readWithArgs(body: unknown, args: X): T | undefined
}
type Answered<A> =
  A extends Makes<infer T>
    ? T
    : A extends WithArgs<infer T, any>
      ? T
      : A extends Maybe<infer T>
        ? T | undefined
        : A extends Field<infer T>
          ? T
          : A extends Answer<infer T>
            ? T
            : never
function read<T>(answer: Answer<T>, body: unknown, args: unknown) {
  if ('readWithArgs' in answer) return answer.readWithArgs(body, args)
  if ('read' in answer) return answer.read(body)
  return answer.fromObject(body)
}

/** The answer may be missing (204, null, or an empty body). */
export const maybe = <A extends Answer<any>>(answer: A): Maybe<Answered<A>> => ({
  read: body => read(answer, body, undefined),
  maybe: true,
})
/** Missing or refused, whatever the reason: for what a player may not have. `isNothing` tells which statuses mean that. */
export const orNothing = <A extends Answer<any>>(answer: A, isNothing = isRefusal): Maybe<Answered<A>> => ({
  ...maybe(answer),
  isNothing,
})
export const nothing: Maybe<void> = {read: () => undefined, maybe: true}
/** The answer can be read only together with values of the call; those that the row does not name are not sent. */
export const withArgs = <T, X extends object>(
  readWithArgs: (body: unknown, args: X) => T | undefined,
): WithArgs<T, X> => ({readWithArgs})

export interface Options {
  /** How often the request is tried, with exponential backoff: by default once, and three times when it only reads. */
  readonly tries?: number
  readonly withClientId?: boolean
  /** Changes nothing, although it is no GET. */
  readonly onlyReads?: boolean
  /** Sent without an account; `shortIds` adds the header of the short item ids. */
  readonly signedOut?: boolean | 'shortIds'
  /** Names of values that go into the query though the method has a body. */
  readonly query?: readonly string[]
  /** The name of the value that is the whole body, such as a bare list. */
  readonly body?: string
  /** Failures that a retry cannot change. */
  readonly isFinal?: (code: number, message: string) => boolean | Promise<boolean>
  /** The error message for a status, in place of the server's. */
  readonly meaning?: Readonly<Record<number, string>>
}

/** Leaves ordinary ids and times as they are and escapes what would change the address. */
export const escaped = (value: unknown) => String(value).replace(/[/?#&=%+\s\\]/g, encodeURIComponent)
/** A segment such as ".." changes the path even when it is escaped, and an id never looks like one. */
function pathSegment(value: unknown) {
  if (value === undefined || /^\.{0,2}$/.test(String(value))) throw new ServerError(400, `"${value}" is no id`)
  return escaped(value)
}

function addressOf(path: string, values: Readonly<Record<string, unknown>>, inQuery: (name: string) => boolean) {
  const remaining = new Map(Object.entries(values).filter(([, value]) => value !== undefined))
  const filled = path.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = remaining.get(name)
    remaining.delete(name)
    return pathSegment(value)
  })
  const query = [...remaining]
    .filter(([name]) => inQuery(name))
    // The inventory's cache marker may be an object: its entries are the query.
    .flatMap(([name, value]) =>
      isPlain(value) ? Object.entries(value) : [value].flat().map(each => [name, each] as const),
    )
    .map(([name, value]) => `${name}=${escaped(value)}`)
  const body = Object.fromEntries([...remaining].filter(([name]) => !inQuery(name)))
  return {address: query.length ? `${filled}?${query.join('&')}` : filled, body}
}

/** Client errors are not retried, except for a timeout and throttling. */
const isPermanent = (code: number) => code >= 400 && code < 500 && code !== 408 && code !== 429

export async function failure(
  response: Response,
  isFinal: NonNullable<Options['isFinal']> = isPermanent,
): Promise<ServerError> {
  const body = await response.text().catch(() => '')
  let json: {message?: unknown; data?: unknown} = {}
  try {
    json = JSON.parse(body) ?? {}
  } catch {
    /* an error's body need not be JSON */
  }
  const message = typeof json.message === 'string' ? json.message : body.slice(0, 500) || `${response.status}`
  return new ServerError(response.status, message, json.data, await isFinal(response.status, message))
}

async function answerOf<T>(
  response: Response,
  answer: Answer<T>,
  args: object,
  {isFinal, meaning}: Options,
): Promise<T> {
  const mayBeMissing = 'maybe' in answer
  if (!response.ok) {
    if (mayBeMissing && (answer as Maybe<T>).isNothing?.(response.status)) return undefined as T
    const fixedMessage = meaning?.[response.status]
    throw fixedMessage ? new ServerError(response.status, fixedMessage) : await failure(response, isFinal)
  }
  const raw = response.status === 204 ? '' : await response.text()
  let body: unknown
  try {
    body = raw === '' ? undefined : JSON.parse(raw)
  } catch {
    throw new ServerError(response.status, 'The answer is not JSON', undefined, true)
  }
  const isEmpty = body === undefined || body === null
  if (isEmpty && mayBeMissing) return undefined as T
  // An empty list may come without content.
  const value = read(answer, body, args) ?? (isEmpty ? read(answer, [], args) : undefined)
  if (value === undefined && !mayBeMissing)
    throw new ServerError(response.status, 'The answer is not what it should be', undefined, true)
  return value as T
}

/** The values of a call as the server wants them, by its own names. */
const valuesOf = (fields: Fields, args: Readonly<Record<string, unknown>>) =>
  Object.fromEntries(
    Object.entries(fields).map(([key, {from = key, write, initial}]) => {
      const value = args[key] ?? initial
      return [from, value !== undefined && write ? write(value) : value]
    }),
  )

/** So that one lost answer is not taken for "there is none". */
const TRIES_TO_READ = 3

const METHODS = ['get', 'post', 'put', 'delete'] as const
type Table = {
  readonly [M in (typeof METHODS)[number]]: <G extends Fields, A extends Answer<any> = Field<void>>(
    path: string,
    fields?: G,
    answer?: A,
    options?: Options,
  ) => Call<G, A>
}

type Transport = typeof sendWithAccount
function transmit(
  url: string,
  method: string,
  body: object | undefined,
  options: Options,
  call: SendOptions,
  request: Transport,
) {
  if (!options.signedOut) return request(url, method, body, {withClientId: options.withClientId, ...call})
  const headers = {...jsonHeaders, ...(options.signedOut === 'shortIds' && shortIdsHeader)}
  return send(url, method, headers, body, call.isSentOnce)
}
const load = shareLoad(transmit)
const change: typeof transmit = async (...args) => {
  dataChanged()
  return transmit(...args).finally(dataChanged)
}

/** `at` gives the base URL at the time of the call; `request` replaces the transport, for a server with its own authentication. */
export function server(at: () => string, request: Transport = sendWithAccount): Table & {at(address: string): Table} {
  const row =
    (method: string) =>
    (path: string, fields: Fields = {}, answer: Answer<unknown> = nothing, options: Options = {}) => {
      const isInQuery = (name: string) => method === 'GET' || !!options.query?.includes(name)
      const hasBody = Object.entries(fields).some(
        ([key, {from = key}]) => !path.includes(`{${from}}`) && !isInQuery(from),
      )
      return async (args: Record<string, unknown> = {}) => {
        const {address, body: named} = addressOf(path, valuesOf(fields, args), isInQuery)
        const body = options.body ? (named[options.body] as object) : named
        const call = {epoch: accountEpoch(), ...wayOfSending()}
        const isLoad = (method === 'GET' || !!options.onlyReads) && !call.isSentOnce
        const attempt = async () => {
          const run = isLoad ? load : change
          const response = await run(at() + address, method, hasBody ? body : undefined, options, call, request)
          // Others may read the same response.
          return answerOf(response.clone(), answer, args, options)
        }
        const {tries = isLoad ? TRIES_TO_READ : 1} = options
        const answered = retryWithExponentialBackoff(attempt, tries)
        return options.signedOut ? answered : forAccount(answered)
      }
    }
  const table = Object.fromEntries(METHODS.map(name => [name, row(name.toUpperCase())])) as unknown as Table
  return {...table, at: address => server(() => address, request)}
}

export const core = server(ServerUrlManager.getBaseUrlServerCore)
export const game = server(ServerUrlManager.getBaseUrlServerGame)

export interface AtGameServer {
  readonly gameServerUrl: string
}
/** The game server at that address. Any other address is refused, since the account's token goes with each request. */
export const gameServer = ({gameServerUrl}: AtGameServer) => {
  if (!isGameServer(gameServerUrl)) throw new ServerError(400, `${gameServerUrl} is no game server`)
  return game.at(gameServerUrl)
}

/** How long an answer is held back for those of other servers. */
const WAIT_FOR_OTHERS_MS = 3000

/**
 * Asks every game server and resolves to the successful answers. Rejects only when all fail. A server that hangs is not
 * waited for: what matters of its answer is done in `ask`.
 */
export async function everyGameServer<R>(ask: (address: string) => Promise<R>): Promise<R[]> {
  const values: R[] = []
  const asked = ServerUrlManager.getAllBaseUrlServerGame().map(async address => {
    values.push(await ask(address))
  })
  const all = Promise.allSettled(asked)
  const first = new Promise<void>(resolve => {
    for (const each of asked) each.then(resolve, () => undefined)
  })
  await Promise.race([all, first.then(() => timeout(WAIT_FOR_OTHERS_MS))])
  if (!values.length) throw ((await all)[0] as PromiseRejectedResult).reason
  return [...values]
}
