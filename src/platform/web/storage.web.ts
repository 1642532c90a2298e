import {clear, createStore, del, get, keys, set} from 'idb-keyval'
import type {Device} from '~/platform/services'

/** IndexedDB: chats grow past what the browser's local storage holds. A browser that refuses it, or cannot open it, remembers for the visit. */
const memory = new Map<string, string>()
let refused = typeof indexedDB === 'undefined'
const store = refused ? undefined : createStore('brindlemoor', 'values')

/** An `UnknownError` may concern one value only; then the others can still be read and written. */
async function isUnusable({name}: Error) {
  if (name !== 'UnknownError') return name === 'InvalidStateError' || name === 'SecurityError'
  return get('probe', store).then(
    () => false,
    () => true,
  )
}

async function ask<T>(question: () => Promise<T>, otherwise: () => T): Promise<T> {
  if (refused) return otherwise()
  try {
    return await question()
  } catch (error) {
    if (!(await isUnusable(error as Error))) throw error
    refused = true
    return otherwise()
  }
}

export const storage: Device['storage'] & {clear(): Promise<void>} = {
  getItem: key =>
    ask(
      () => get<string>(key, store),
      () => memory.get(key),
    ),
  setItem: (key, value) =>
    ask(
      () => set(key, value, store),
      () => {
        memory.set(key, value)
      },
    ),
  removeItem: key =>
    ask(
      () => del(key, store),
      () => {
        memory.delete(key)
      },
    ),
  getAllKeys: () =>
    ask(
      () => keys<string>(store),
      () => [...memory.keys()],
    ),
  clear: () =>
    ask(
      () => clear(store),
      () => memory.clear(),
    ),
}
