/** Which views a change of the store concerns. A full board has a thousand subscriptions, and a vote concerns few. */
import type {Store} from '~/base/createStore'
import {concernsAllViews, trackKeys, type Query, type RootState} from '~/base/store'

type Listener = () => void
interface Listeners {
  readonly all: Set<Listener>
  readonly byKey: Map<Query<unknown>, Set<Listener>>
}

function affectedBy(before: RootState, after: RootState, {all, byKey}: Listeners) {
  if (concernsAllViews(before, after)) return new Set(all)
  const affected = new Set<Listener>()
  for (const [key, listeners] of byKey)
    if (key(before) !== key(after)) for (const listener of listeners) affected.add(listener)
  return affected
}

const listenersByStore = new WeakMap<Store, Listeners>()

/** The first call subscribes to the store, once for all views. */
function listenersOf(store: Store): Listeners {
  const existing = listenersByStore.get(store)
  if (existing) return existing
  const listeners: Listeners = {all: new Set(), byKey: new Map()}
  listenersByStore.set(store, listeners)
  let state = store.getState()
  store.subscribe(() => {
    const before = state
    state = store.getState()
    for (const listener of affectedBy(before, state, listeners)) if (listeners.all.has(listener)) listener()
  })
  return listeners
}

/** The subscription of one `useQuery`. It listens to every key that any `read` so far has depended on. */
export function createSubscriber<T>(store: Store) {
  const {all, byKey} = listenersOf(store)
  const keys = new Set<Query<unknown>>()
  let listener: Listener | undefined
  let last: {readonly query: Query<T>; readonly state: RootState; readonly value: T} | undefined

  function listenToKeys() {
    if (!listener) return
    for (const key of keys) byKey.set(key, (byKey.get(key) ?? new Set<Listener>()).add(listener))
  }

  return {
    subscribe(onChange: Listener) {
      listener = onChange
      all.add(onChange)
      listenToKeys()
      return () => {
        listener = undefined
        all.delete(onChange)
        for (const key of keys) byKey.get(key)?.delete(onChange)
      }
    },
    /** Returns the previous value while the new one is the `same`. */
    read(query: Query<T>, same: (a: T, b: T) => boolean): T {
      const state = store.getState()
      if (last?.query === query && last.state === state) return last.value
      const knownKeys = keys.size
      try {
        const value = trackKeys(query, state, keys)
        last = {query, state, value: last && same(last.value, value) ? last.value : value}
        return last.value
      } finally {
        if (keys.size > knownKeys) listenToKeys()
      }
    },
  }
}
