/** How a message of the game connection is described: who takes care of it, and what it carries. */
import {flag, isPlain, list, number, plain, table, text, watched, type Field, type FieldWithDefault} from '~/base/record'
import {UNCHANGED, type Unchanged} from '~/base/store'
import type {RoleConstant} from '~/roles/records/catalogue'

type IdOf<Constant extends string> = Constant extends `${infer First}_${infer Rest}` ? `${Lowercase<First>}-${IdOf<Rest>}` : Lowercase<Constant>
export type RoleId = IdOf<RoleConstant>
/** Who acts on a message: a part of the game, or the role with this id. */
type Owner = 'game' | 'lobby' | 'chat' | 'voice' | 'drafting' | 'role-cards' | 'mini-games' | 'hangman' | RoleId

interface Optional<T> extends Field<T> {
  readonly optional: true
}
export const optional = <T>(field: Field<T>): Optional<T> => ({...field, optional: true})

interface Kept<T> extends Field<T> {
  readonly isKept: true
}
/**
 * A state's field that a server may leave out, since the app also knows the value by itself. Missing, it reads as `UNCHANGED`,
 * which leaves a key of the store as it is; once the value has ended, `null` is sent.
 */
export const kept = <T>({read}: Field<T>): Kept<T> => ({read, isKept: true})

/** A count that `null` ends: nothing is left. Missing, it has the app's own default. */
export const countOrNone = {read: (value: unknown) => number.read(value), ofNull: 0}

type Shape = {readonly [name: string]: Field<any>}
type Value<F> = F extends Field<infer T> ? T : never
type FreeName<S extends Shape> = {[K in keyof S]: S[K] extends Optional<any> ? K : never}[keyof S]
type ObjectOf<S extends Shape> = {readonly [K in Exclude<keyof S, FreeName<S>>]: Value<S[K]>} & {readonly [K in FreeName<S>]?: Value<S[K]> | undefined}
type PartsOf<S extends Shape> = {readonly [K in keyof S]?: Value<S[K]> | (S[K] extends Kept<any> ? Unchanged : never) | undefined}

function readObject(shape: Shape, value: unknown, mayMiss: (field: Field<any>) => boolean) {
  if (!isPlain(value)) return undefined
  const read: Record<string, unknown> = {}
  for (const name in shape) {
    const field = shape[name]!
    const raw = value[name]
    const given = raw === null && 'ofNull' in field ? field.ofNull : raw
    const found = (given === undefined || given === null ? undefined : field.read(given)) ?? field.initial
    if (found !== undefined) read[name] = found
    else if ('isKept' in field && raw !== null) read[name] = UNCHANGED
    else if (!mayMiss(field)) return undefined
  }
  return read
}
/** Nothing when a field is missing or wrong that is not optional. */
export const object = <S extends Shape>(shape: S): Field<ObjectOf<S>> => {
  const fields = watched(shape)
  return {read: value => readObject(fields, value, field => 'optional' in field) as ObjectOf<S> | undefined}
}
/** Every field may be missing. */
const parts = <S extends Shape>(shape: S): Field<PartsOf<S>> => {
  const fields = watched(shape)
  return {read: value => readObject(fields, value, () => true) as PartsOf<S> | undefined}
}

/**
 * Who may receive a role's event. `own`, the default: players with that role. `holder`: also players whom the role has given
 * something or done something to. `team`: one team. `all`: everybody, spectators too.
 */
type Audience = 'own' | 'holder' | 'team' | 'all'

export interface Message<P = any> {
  readonly owner: Owner
  /** On a role's command, `all` means that everybody may notice its use at night. */
  readonly audience?: Audience
  readonly payload: Field<P> | FieldWithDefault<P>
  /** Tells how something stands now, so that it also has its place in the snapshot of a game. */
  readonly isState?: true
  /** How a state reads that no longer holds. Without it, a snapshot that lacks the state says nothing about it. */
  readonly ended?: P
  /** Writes out what would otherwise be missing: `null` for a kept field that has ended. */
  readonly complete?: (payload: P) => unknown
  /** Goes as an object, not as its JSON text. */
  readonly asObject?: true
}
export type Payload<M> = M extends Message<infer P> ? P : never

const isField = (value: Shape | Field<any>): value is Field<any> => typeof value.read === 'function'

interface Describe {
  <P>(owner: Owner, payload: Field<P>): Message<P>
  <S extends Shape = {}>(owner: Owner, payload?: S): Message<ObjectOf<S>>
}
/** A message from the server: something has happened. */
export const event: Describe = (owner: Owner, payload: Shape | Field<any> = {}): Message => ({owner, payload: isField(payload) ? payload : object(payload)})
/** A message from the app: the player does something. */
export const command = event

/** How something stands. What is missing is not set, or no longer; but see `kept`. */
export function state<P>(owner: Owner, payload: Field<P>): Message<P> & {readonly isState: true}
export function state<S extends Shape>(owner: Owner, payload: S): Message<PartsOf<S>> & {readonly isState: true}
export function state(owner: Owner, payload: Shape | Field<any>): Message & {readonly isState: true} {
  if (isField(payload)) return {owner, payload, isState: true, ended: payload.initial}
  const names = Object.keys(payload)
  const keptNames = names.filter(name => 'isKept' in payload[name]!)
  const complete = (value: unknown) => (isPlain(value) ? {...value, ...Object.fromEntries(keptNames.map(name => [name, value[name] ?? null]))} : value)
  const field = parts(payload)
  return {
    owner,
    payload: field,
    isState: true,
    ...(names.length > 0 && {ended: field.read(complete({}))}),
    ...(keptNames.length > 0 && {complete}),
  }
}

const addressedTo =
  (audience: Audience) =>
  <M extends Message>(message: M): M => ({...message, audience})
export const toHolder = addressedTo('holder')
export const toTeam = addressedTo('team')
export const toAll = addressedTo('all')

/** What goes over the wire: JSON text, without the absent fields; nothing for an empty payload. */
export function pack<P>(message: Message<P>, payload: P): unknown[] {
  if (message.asObject) return [payload]
  const json = JSON.stringify(message.complete?.(payload) ?? payload ?? {})
  return json === '{}' ? [] : [json]
}
/** What came over the wire, read field by field; nothing when it cannot be used. */
export function unpack<P>(message: Message<P>, raw: unknown): P | undefined {
  let value = raw
  if (typeof raw === 'string')
    try {
      value = raw === '' ? undefined : JSON.parse(raw)
    } catch {
      return undefined
    }
  return value === undefined || value === null ? (message.payload.initial ?? message.payload.read({})) : message.payload.read(value)
}

// What most payloads are made of.
export {number, plain, table, text}
/** Things are looked up by their ids: `constructor` would find something in every table. */
export const id: Field<string> = {
  read: value => {
    const found = text.read(value)
    return found !== undefined && found in Object.prototype ? undefined : found
  },
}
export const ids = list(id)
export const day = number
export const count = number
export const yes = flag
export const plains = list(plain)
export const days = table(number)
