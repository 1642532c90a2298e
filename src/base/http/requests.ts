/**
 * A server client is a table of calls, a line each:
 *
 *     acceptFriendRequest: core.post('/friendRequests/{id}/accept', {id: text}, FriendRequest)
 *
 * Values named in the path go there; the others go into the query of a GET and into the body of the rest.
 * A field that writes its value in another way, or under another name (`from`), does so here too.
 */
import {createFetchRequest, jsonHeaders, send, shortIdsHeader} from '~/base/http/createFetchRequest'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {retryWithExponentialBackoff} from '~/base/loads'
import type {Field, FieldWithDefault, Makes} from '~/base/record'
import {ExpectedError} from '~/base/errors'

/** What went wrong, with the status and the server's own words. */
export class ServerError extends ExpectedError {
  constructor(
    readonly code: number,
    message: string,
    readonly data?: unknown,
    readonly abortRetry = false,
  ) {
    super(message)
  }
}

interface Optional<T> extends Field<T> {
  readonly optional: true
}
export const optional = <T>(field: Field<T>): Optional<T> => ({...field, optional: true})
type Given = {readonly [name: string]: Field<any>}
type Value<F> = F extends Field<infer T> ? T : never
type Needed<G extends Given> = {
  [K in keyof G as G[K] extends Optional<any> | FieldWithDefault<any> ? never : K]: Value<G[K]>
}
type Free<G extends Given> = {
  [K in keyof G as G[K] extends Optional<any> | FieldWithDefault<any> ? K : never]?: Value<G[K]> | undefined
}
type Args<G extends Given, A> = Needed<G> & Free<G> & (A extends WithArgs<any, infer X> ? X : {})
type Call<G extends Given, A> = (
  ...args: {} extends Args<G, A> ? [args?: Args<G, A>] : [args: Args<G, A>]
) => Promise<Answered<A>>

/** How an answer becomes a value; `undefined` for one that is not what it should be. */
export type Answer<T> = {fromObject(object: unknown): T | undefined} | Field<T> | WithArgs<T, any>
interface Maybe<T> extends Field<T | undefined> {
  readonly maybe: true
  readonly orRefused?: boolean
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
const read = <T>(answer: Answer<T>, body: unknown, args: unknown) =>
  'readWithArgs' in answer
    ? answer.readWithArgs(body, args)
    : 'read' in answer
      ? answer.read(body)
      : answer.fromObject(body)

/** The answer may be missing (204, null, or an empty body). */
export const maybe = <A extends Answer<any>>(answer: A): Maybe<Answered<A>> => ({
  read: body => read(answer, body, undefined),
  maybe: true,
})
/** Missing, or refused whatever the reason: the app goes on without it. */
export const orNothing = <A extends Answer<any>>(answer: A): Maybe<Answered<A>> => ({...maybe(answer), orRefused: true})
export const nothing: Maybe<void> = {read: () => undefined, maybe: true}
/** The answer can be read only together with values of the call; those that the row does not name are not sent. */
export const withArgs = <T, X extends object>(
  readWithArgs: (body: unknown, args: X) => T | undefined,
): WithArgs<T, X> => ({readWithArgs})

export interface Options {
  /** Reads that matter are repeated, waiting longer each time. */
  readonly tries?: number
  readonly withClientId?: boolean
  /** Sent without an account; `shortIds` adds the header of the short item ids. */
  readonly signedOut?: boolean | 'shortIds'
  /** Names of values that go into the query though the method has a body. */
  readonly query?: readonly string[]
  /** Codes and texts that a repeat cannot change. */
  readonly isFinal?: (code: number, message: string) => boolean | Promise<boolean>
  /** What a refusal with this code means, whatever its words. */
  readonly meaning?: Readonly<Record<number, string>>
}

/** Leaves ordinary ids and times as they are and escapes what would change the address. */
export const escaped = (value: unknown) => String(value).replace(/[/?#&=%+\s\\]/g, encodeURIComponent)
/** A step such as ".." changes the path even when it is escaped, and an id never looks like one. */
function step(value: unknown) {
  if (value === undefined || /^\.{0,2}$/.test(String(value))) throw new ServerError(400, `"${value}" is no id`)
  return escaped(value)
}

export function addressOf(path: string, values: Readonly<Record<string, unknown>>, inQuery: (name: string) => boolean) {
  const left = new Map(Object.entries(values).filter(([, value]) => value !== undefined))
  const filled = path.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = left.get(name)
    left.delete(name)
    return step(value)
  })
  const query = [...left]
    .filter(([name]) => inQuery(name))
    .flatMap(([name, value]) => (left.delete(name), [value].flat().map(each => `${name}=${escaped(each)}`)))
  return {address: query.length ? `${filled}?${query.join('&')}` : filled, body: Object.fromEntries(left)}
}

/** A refusal stays one, except for being too early or too late. */
const refused = (code: number) => code >= 400 && code < 500 && code !== 408 && code !== 429

export async function failure(
  response: Response,
  isFinal: NonNullable<Options['isFinal']> = refused,
): Promise<ServerError> {
  const body = await response.text().catch(() => '')
  let told: {message?: unknown; data?: unknown} = {}
  try {
    told = JSON.parse(body) ?? {}
  } catch {
    /* not every server speaks JSON when it fails */
  }
  const message = typeof told.message === 'string' ? told.message : body.slice(0, 500) || `${response.status}`
  return new ServerError(response.status, message, told.data, await isFinal(response.status, message))
}

async function answerOf<T>(
  response: Response,
  answer: Answer<T>,
  args: object,
  {isFinal, meaning}: Options,
): Promise<T> {
  const mayBeMissing = 'maybe' in answer
  if (!response.ok) {
    if (mayBeMissing && (answer as Maybe<T>).orRefused) return undefined as T
    const known = meaning?.[response.status]
    throw known ? new ServerError(response.status, known) : await failure(response, isFinal)
  }
  const raw = response.status === 204 ? '' : await response.text()
  let body: unknown
  try {
    body = raw === '' ? undefined : JSON.parse(raw)
  } catch {
    throw new ServerError(response.status, 'The answer is not JSON')
  }
  if (mayBeMissing && (body === undefined || body === null)) return undefined as T
  const value = read(answer, body, args)
  if (value === undefined && !mayBeMissing)
    throw new ServerError(response.status, 'The answer is not what it should be')
  return value as T
}

const METHODS = ['get', 'post', 'put', 'delete'] as const
type Table = {
  readonly [M in (typeof METHODS)[number]]: <G extends Given, A extends Answer<any> = Field<void>>(
    path: string,
    given?: G,
    answer?: A,
    options?: Options,
  ) => Call<G, A>
}

/** `at` gives the address at the time of the call; `request` is the way there, for a server that wants another than the account's. */
export function server(
  at: () => string,
  request: typeof createFetchRequest = createFetchRequest,
): Table & {at(address: string): Table} {
  const table = Object.fromEntries(
    METHODS.map(name => [
      name,
      (path: string, given: Given = {}, answer: Answer<unknown> = nothing, options: Options = {}) => {
        const method = name.toUpperCase()
        const hasBody =
          method !== 'GET' &&
          Object.entries(given).some(
            ([key, {from = key}]) => !path.includes(`{${from}}`) && !options.query?.includes(from),
          )
        return async (args: Record<string, unknown> = {}) => {
          const named = Object.fromEntries(
            Object.entries(given).map(([key, {from = key, write, initial}]) => {
              const value = args[key] ?? initial
              return [from, value !== undefined && write ? write(value) : value]
            }),
          )
          const {address, body} = addressOf(path, named, key => method === 'GET' || !!options.query?.includes(key))
          const once = async () =>
            answerOf(
              options.signedOut
                ? await send(
                    at() + address,
                    method,
                    {...jsonHeaders, ...(options.signedOut === 'shortIds' && shortIdsHeader)},
                    hasBody ? body : undefined,
                  )
                : await request(at() + address, method, hasBody ? body : undefined, options.withClientId),
              answer,
              args,
              options,
            )
          return options.tries ? retryWithExponentialBackoff(once, options.tries) : once()
        }
      },
    ]),
  ) as unknown as Table
  return {...table, at: address => server(() => address, request)}
}

export const core = server(ServerUrlManager.getBaseUrlServerCore)
export const game = server(ServerUrlManager.getBaseUrlServerGame)

/** Asks every game server and judges each answer alone: one that is down hides nothing of the other. */
export async function everyGameServer<R>(ask: (address: string) => Promise<R>): Promise<R[]> {
  const answers = await Promise.allSettled(ServerUrlManager.getAllBaseUrlServerGame().map(ask))
  const given = answers.filter(answer => answer.status === 'fulfilled').map(answer => answer.value)
  if (!given.length) throw (answers[0] as PromiseRejectedResult).reason
  return given
}
