/** What the servers send, as values: read once, never changed, copied with changes. */

/** How one field is read from plain data and written back. A value of the wrong kind counts as missing. */
export interface Field<T> {
  readonly read: (value: unknown) => T | undefined
  readonly write?: (value: any) => unknown
  readonly initial?: T
  /** Where the value stands when it is not under the field's own name. */
  readonly from?: string
}
export interface FieldWithDefault<T> extends Field<T> {
  readonly initial: T
}
export type Fields = {readonly [name: string]: Field<any>}
export type PlainObject = {readonly [name: string]: unknown}
export type ValueOf<F> = F extends FieldWithDefault<infer T> ? T : F extends Field<infer T> ? T | undefined : never
type Values<F extends Fields> = {readonly [K in keyof F]: ValueOf<F[K]>}

type Watch = <F extends Fields>(fields: F) => F
/** Tests note which fields ever have a value (`tests/watchFields.js`). */
export const watched: Watch = (globalThis as {watchFields?: Watch}).watchFields ?? (fields => fields)

/** Also a number, since servers may have numbers for ids. */
export const text: Field<string> = {
  read: value => (typeof value === 'string' ? value : Number.isFinite(value) ? String(value) : undefined),
}
export const flag: Field<boolean> = {read: value => (typeof value === 'boolean' ? value : undefined)}
export const number: Field<number> = {
  read: value => (typeof value === 'number' && Number.isFinite(value) ? value : undefined),
}
const LATEST_TIME = 8.64e15
/** A point in time as a date text. A server may send milliseconds. */
export const time: Field<string> = {
  read: value =>
    typeof value === 'number' && Math.abs(value) <= LATEST_TIME
      ? new Date(value).toISOString()
      : typeof value === 'string'
        ? value
        : undefined,
}
/** Kept as it comes; for values that the app only passes on or whose form a special rule reads. */
export const any = <T = unknown>(): Field<T> => ({read: value => (value ?? undefined) as T | undefined})
export const oneOf = <T extends string>(ids: readonly T[]): Field<T> => ({
  read: value => (ids.includes(value as T) ? (value as T) : undefined),
})

export const isPlain = (value: unknown): value is PlainObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
export const plain: Field<PlainObject> = {read: value => (isPlain(value) ? value : undefined)}
const valueAt = (object: PlainObject, name: string, field: Field<any>) => {
  const raw = object[name]
  return raw === undefined || raw === null ? undefined : field.read(raw)
}
const put = <T>(field: Field<T>, value: T) => (field.write ? field.write(value) : value)

export const list = <T>(of: Field<T>): Field<readonly T[]> => ({
  read: value => (Array.isArray(value) ? value.map(of.read).filter(item => item !== undefined) : undefined),
  write: (value: readonly T[]) => value.map(item => put(of, item)),
})
/** An object whose keys are ids. */
export const table = <T>(of: Field<T>): Field<Readonly<Record<string, T>>> => ({
  read: value =>
    isPlain(value)
      ? Object.fromEntries(
          Object.entries(value)
            .map(([id, item]) => [id, of.read(item)])
            .filter(([, item]) => item !== undefined),
        )
      : undefined,
  write: (value: Record<string, T>) =>
    Object.fromEntries(Object.entries(value).map(([id, item]) => [id, put(of, item)])),
})
/** An object whose keys are whole numbers, as a map. */
export const numbered = <T>(of: Field<T>): Field<ReadonlyMap<number, T>> => ({
  read: value =>
    value instanceof Map
      ? value
      : isPlain(value)
        ? new Map(Object.entries(table(of).read(value)!).map(([n, item]) => [Number(n), item]))
        : undefined,
  write: (value: ReadonlyMap<number, T>) => Object.fromEntries([...value].map(([n, item]) => [n, put(of, item)])),
})
/** A class of records. The type is inferred from the constructor, since all records share one `fromObject`. */
export type Makes<T> = (new (...args: any[]) => T) & {fromObject(value: any): unknown}
/** A record inside a record. */
export const one = <T extends object>(type: Makes<T>): Field<T> => ({
  read: value => type.fromObject(value) as T | undefined,
  write: (value: {toObject?(): unknown}) => (value.toObject ? value.toObject() : value),
})
export const or = <T>(field: Field<T>, initial: NoInfer<T>): FieldWithDefault<T> => ({...field, initial})
/** A field that the server sends under another name, or that falls back to another value of the object. */
export const from = <F extends Field<any>>(key: string, field: F): F => ({...field, from: key})

interface RecordBase {
  toObject(): Record<string, unknown>
}
interface Copied<F extends Fields> {
  /** An equal record but for the given fields. */
  copy(changes: Partial<Values<F>>): this
}
interface RecordClass<F extends Fields, I = RecordBase> {
  new (object?: object): Values<F> & Copied<F> & I
  readonly fields: F
  fromObject<R>(this: new (object?: object) => R, object: object): R
  fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined
  fromObjectArray<R>(this: new (object?: object) => R, list: unknown): R[]
}
type AnyRecordClass = RecordClass<any, any>

/** Passed to a parent's constructor to skip its work: the child class reads all fields, each once. */
const LEFT_TO_CHILD = {}

/** A class of records from its fields; with a parent, the parent's fields come first. */
export function record<F extends Fields>(fields: F): RecordClass<F>
export function record<F extends Fields, P extends AnyRecordClass>(
  fields: F,
  parent: P,
): RecordClass<P['fields'] & F, InstanceType<P>>
export function record(own: Fields, parent?: AnyRecordClass): AnyRecordClass {
  const fields: Fields = {...parent?.fields, ...watched(own)}
  const names = Object.keys(fields)
  const Parent = (parent ?? Root) as new (object?: object) => object
  class RecordType extends Parent {
    static readonly fields = fields
    constructor(object?: object) {
      super(LEFT_TO_CHILD)
      if (object === LEFT_TO_CHILD) return
      const target = this as Record<string, unknown>
      const source = (object ?? {}) as PlainObject
      for (const name of names) {
        const field = fields[name]!
        const value =
          valueAt(source, name, field) ?? (field.from === undefined ? undefined : valueAt(source, field.from, field))
        if (value !== undefined) target[name] = value
        else if (field.initial !== undefined) target[name] = field.initial
      }
    }
    toObject() {
      const plain: Record<string, unknown> = {}
      const self = this as unknown as PlainObject
      for (const name of names) if (self[name] !== undefined) plain[name] = put(fields[name]!, self[name])
      return plain
    }
  }
  return RecordType as unknown as AnyRecordClass
}

class Root {
  copy(changes: object) {
    const copy = Object.create(Object.getPrototypeOf(this))
    // A third of the time of `Object.assign`: players are copied on every death.
    for (const values of [this, changes] as PlainObject[])
      for (const name of Object.keys(values)) copy[name] = values[name]
    return copy
  }
  static fromObject(this: new (object?: object) => object, object: unknown) {
    return object instanceof this ? object : isPlain(object) ? new this(object) : undefined
  }
  static fromObjectArray(this: {fromObject(object: unknown): object | undefined}, values: unknown) {
    return Array.isArray(values) ? values.map(value => this.fromObject(value)).filter(item => item !== undefined) : []
  }
}
