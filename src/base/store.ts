/** Imports nothing. The store's vocabulary: actions, slices, keys and queries. The only casts of the state stand here. */

export type SliceState = {readonly [name: string]: unknown}
export type RootState = {readonly [slice: string]: SliceState | undefined}
export interface Action<P = unknown> {
  readonly type: string
  readonly payload: P
}

/** Reads one thing out of the whole state. */
export type Query<T> = (state: RootState) => T

export interface Dispatch {
  <R>(operation: Operation<R>): R
  <A extends Action>(action: A): A
}
/** What the app does: run by the store, which passes `dispatch` and `getState` and returns the result. */
export type Operation<R = void> = (dispatch: Dispatch, getState: () => RootState) => R

export const createAction = <P = {}>(type: string, payload: P = {} as P): Action<P> => ({type, payload})

type Handler = (state: SliceState, action: Action<any>) => SliceState
type Handlers = {[type: string]: Handler}

/** A reducer that looks the action's type up in a table. Unknown actions leave the very same state. */
const handleActions =
  <S extends SliceState>(handlers: Handlers, initial: S) =>
  (state: S | undefined, action: Action): S => {
    const current = state ?? initial
    return Object.hasOwn(handlers, action.type) ? (handlers[action.type]!(current, action) as S) : current
  }

/** A value in a slice. It is itself the query that reads it; a missing value reads as `initial`. */
export interface Key<T> extends Query<T> {
  readonly slice: string
  readonly key: string
  readonly initial: T
  readonly same: (a: T, b: T) => boolean
}
type AnyKey = Key<any>

/** Collects the keys that the running query reads. */
let keysRead: Set<Query<unknown>> | undefined

/** Runs a query and adds to `keys` those it reads of `notifiesByKey` slices, also behind a `select`. */
export function trackKeys<T>(query: Query<T>, state: RootState, keys: Set<Query<unknown>>): T {
  const outer = keysRead
  keysRead = keys
  try {
    return query(state)
  } finally {
    keysRead = outer
  }
}

export const get = <T>(state: SliceState | undefined, key: Key<T>): T => {
  const value = state?.[key.key]
  return value === undefined ? key.initial : (value as T)
}

/** A copy with one value changed; `undefined` takes it out. The same state when nothing changes. */
export function set<T>(state: SliceState, key: Key<T>, value: NoInfer<T> | undefined): SliceState {
  const old = state[key.key] as T | undefined
  if (old === value || (old !== undefined && value !== undefined && key.same(old, value))) return state
  if (value !== undefined) return {...state, [key.key]: value}
  const {[key.key]: _, ...rest} = state
  return rest
}

export const update = <T>(state: SliceState, key: Key<T>, change: (value: T) => NoInfer<T> | undefined) =>
  set(state, key, change(get(state, key)))

/** An action creator that knows its type. */
export interface ActionCreator<P> {
  (...payload: {} extends P ? [payload?: P] : [payload: P]): Action<P>
  readonly type: string
}

/** In place of a field of `sets`: its key keeps the value that it has. */
export const UNCHANGED: unique symbol = Symbol('unchanged')
export type Unchanged = typeof UNCHANGED

type Keys = {readonly [field: string]: AnyKey}
type Fields<M extends Keys> = {readonly [F in keyof M]?: M[F] extends Key<infer T> ? T | Unchanged | undefined : never}

export interface Slice {
  readonly KEY_ROOT: string
  readonly reducer: (state: SliceState | undefined, action: Action) => SliceState
  /** A value without a default reads as `undefined` while it is missing. */
  key<T>(name: string): Key<T | undefined>
  key<T>(name: string, initial: T, same?: (a: T, b: T) => boolean): Key<T>
  /** The common case: each field of the payload goes under its key; a missing field clears it. */
  sets<M extends Keys>(type: string, keys: M): ActionCreator<Fields<M>>
  on<P = {}>(type: string, handle: (state: SliceState, payload: P) => SliceState): ActionCreator<P>
  /** Also handle an action that another slice has declared. */
  also<P>(action: ActionCreator<P>, handle: (state: SliceState, payload: P) => SliceState): void
}

interface Registered {
  readonly slice: Slice
  readonly handlers: Handlers
  readonly keys: Set<string>
  readonly ofAccount: boolean
  readonly notifiesByKey: boolean
}
const slices = new Map<string, Registered>()
const listeners = new Map<string, Set<string>>()
const reloading = typeof process !== 'undefined' && process.env.NODE_ENV === 'development'

function claim(taken: boolean, what: string) {
  if (taken && !reloading) throw new Error(`${what} is declared twice`)
}

/**
 * A named part of the store. What belongs to an account goes back to its defaults on sign-out,
 * unless the slice says that it belongs to the device.
 * A change runs the queries of all views; with `notifiesByKey` only those that have read a changed key.
 */
export function slice(root: string, {ofDevice = false, notifiesByKey = false} = {}): Slice {
  claim(slices.has(root), `The slice ${root}`)
  const handlers: Handlers = {}
  const keys = new Set<string>()
  const listen = (type: string) => {
    if (!listeners.has(type)) listeners.set(type, new Set())
    listeners.get(type)!.add(root)
  }
  const on = <P>(type: string, handle: (state: SliceState, payload: P) => SliceState): ActionCreator<P> => {
    claim(listeners.has(type), `The action ${type}`)
    handlers[type] = (state, action) => handle(state, action.payload)
    listen(type)
    return Object.assign((payload?: P) => createAction(type, payload), {type}) as ActionCreator<P>
  }
  const created: Slice = {
    KEY_ROOT: root,
    reducer: handleActions(handlers, {}),
    key<T>(name: string, initial?: T, same: (a: T, b: T) => boolean = Object.is): Key<any> {
      claim(keys.has(name), `The key ${name} of ${root}`)
      keys.add(name)
      const read = (state: RootState) => {
        if (notifiesByKey) keysRead?.add(key)
        return get(state[root], key)
      }
      const key: Key<any> = Object.assign(read, {slice: root, key: name, initial, same})
      return key
    },
    on,
    sets: (type, map) =>
      on<any>(type, (state, payload) => {
        let next = state
        for (const field in map) if (payload[field] !== UNCHANGED) next = set(next, map[field]!, payload[field])
        return next
      }),
    also(action, handle) {
      const before = handlers[action.type]
      handlers[action.type] = (state, dispatched) =>
        handle(before ? before(state, dispatched) : state, dispatched.payload)
      listen(action.type)
    },
  }
  slices.set(root, {slice: created, handlers, keys, ofAccount: !ofDevice, notifiesByKey})
  return created
}

/** Whether a slice without `notifiesByKey` has changed. */
export function concernsAllViews(before: RootState, after: RootState) {
  for (const [root, {notifiesByKey}] of slices) if (!notifiesByKey && before[root] !== after[root]) return true
  return false
}

/** Sign-out: resets every slice that belongs to the account. */
export const accountLeft = Object.assign(() => createAction('ACCOUNT_LEFT'), {type: 'ACCOUNT_LEFT'})
/** Several actions as one change: subscribers are notified once. */
export const batch = (...actions: readonly Action[]) => createAction('BATCH', actions)

export function rootReducer(state: RootState = {}, action: Action): RootState {
  if (action.type === 'BATCH') return (action.payload as readonly Action[]).reduce(rootReducer, state)
  if (action.type === accountLeft.type)
    return Object.fromEntries(Object.entries(state).filter(([root]) => !slices.get(root)?.ofAccount))
  const interested = listeners.get(action.type)
  if (!interested) return state
  let next = state
  for (const root of interested) {
    const old = next[root]
    const reduced = slices.get(root)!.slice.reducer(old, action)
    if (reduced !== old) next = {...next, [root]: reduced}
  }
  return next
}

/** A memoized query. Caches the last result only: an unbounded cache would grow with every game. */
export function select<A extends unknown[], R>(
  inputs: readonly [...{[I in keyof A]: Query<A[I]>}],
  compute: (...values: A) => R,
): Query<R> {
  let seen: RootState | undefined
  let last: unknown[] | undefined
  let result: R
  const keys = new Set<Query<unknown>>()
  const refresh: Query<R> = state => {
    let changed = !last
    const values: unknown[] = []
    for (let i = 0; i < inputs.length; i++) {
      values[i] = inputs[i]!(state)
      if (!changed && values[i] !== last![i]) changed = true
    }
    if (changed) {
      result = compute(...(values as A))
      last = values
    }
    seen = state
    return result
  }
  return state => {
    try {
      return state === seen ? result : trackKeys(refresh, state, keys)
    } finally {
      // The caller depends on these keys too, even when the result was cached.
      if (keysRead) for (const key of keys) keysRead.add(key)
    }
  }
}

/** One query per argument, made on first use. `forget` drops them, for those made per player. */
export function selectFor<K, R>(make: (argument: K) => Query<R>): ((argument: K) => Query<R>) & {forget(): void} {
  const queries = new Map<K, Query<R>>()
  const find = (argument: K) => {
    let query = queries.get(argument)
    if (!query) queries.set(argument, (query = make(argument)))
    return query
  }
  return Object.assign(find, {forget: () => queries.clear()})
}

/** Same items in the same order: keeps the old list, so that its views do not render again. */
export const sameItems = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((item, i) => item === b[i])

export const not =
  (condition: Query<boolean>): Query<boolean> =>
  state =>
    !condition(state)
