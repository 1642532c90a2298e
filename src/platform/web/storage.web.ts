import {clear, createStore, del, get, keys, set} from 'idb-keyval'
import type {Device} from '~/platform/services'

/** IndexedDB: chats grow past what the browser's local storage holds. A browser that refuses it, or cannot open it, remembers for the visit. */
const memory = new Map<string, string>()
const connect = () => createStore('brindlemoor', 'values')
let refused = typeof indexedDB === 'undefined'
let store = refused ? undefined : connect()

/** Safari deletes what a page has stored a week after the last visit, unless the page may keep it. Firefox would ask the player. */
if (!/firefox/i.test(navigator.userAgent)) void navigator.storage?.persist?.().catch(() => {})

/** An `UnknownError` may concern one value only; then the others can still be read and written. */
async function isUnusable({name}: Error) {
  if (name !== 'UnknownError') return name === 'InvalidStateError' || name === 'SecurityError'
  return get('probe', store).then(
    () => false,
    () => true,
  )
}

/** Earlier versions kept everything in the browser's local storage. What has not been written since is still there, and what a full disk refused. */
const older = {
  get: (key: string) => ifAllowed(() => localStorage.getItem(key) ?? undefined),
  remove: (key: string) => ifAllowed(() => localStorage.removeItem(key)),
  keys: () => ifAllowed(() => Object.keys(localStorage)) ?? [],
}
/** A browser may refuse access to its storage by throwing. */
function ifAllowed<T>(access: () => T) {
  try {
    return access()
  } catch {
    return undefined
  }
}

/** On a full disk there is still room for what is small, such as an order or the settings. */
const LARGEST_ON_FULL_DISK = 20_000
async function setItem(key: string, value: string) {
  try {
    await set(key, value, store)
  } catch (error) {
    if ((error as Error).name !== 'QuotaExceededError' || value.length > LARGEST_ON_FULL_DISK) throw error
    if (!ifAllowed(() => (localStorage.setItem(key, value), true))) throw error
    // It would be read first.
    await del(key, store)
  }
}

/** A browser may close the connection without a word, or lose what answers it. The next one works. */
async function withNewConnection<T>(question: () => Promise<T>) {
  const usedStore = store
  try {
    return await question()
  } catch (error) {
    if (!['InvalidStateError', 'UnknownError'].includes((error as Error).name)) throw error
    if (store === usedStore) store = connect()
    return question()
  }
}

async function ask<T>(question: () => Promise<T>, otherwise: () => T): Promise<T> {
  if (refused) return otherwise()
  try {
    return await withNewConnection(question)
  } catch (error) {
    if (!(await isUnusable(error as Error))) throw error
    refused = true
    return otherwise()
  }
}

/** Tried on the disk even by a visit that has given it up: what must be forgotten may still lie there. */
async function remove(removal: () => Promise<void>, fromMemory: () => unknown) {
  fromMemory()
  if (!refused) await ask(removal, () => {})
  else if (store) await withNewConnection(removal).catch(() => {})
}

/** Survives a reload, but is not there for whoever opens the browser next. */
export const secrets: Device['secrets'] = {
  get: async key => ifAllowed(() => sessionStorage.getItem(key) ?? undefined),
  set: async (key, value) => ifAllowed(() => sessionStorage.setItem(key, value)),
  remove: async key => ifAllowed(() => sessionStorage.removeItem(key)),
}

export const storage: Device['storage'] & {clear(): Promise<void>} = {
  getItem: key =>
    ask(
      async () => (await get<string>(key, store)) ?? older.get(key),
      () => memory.get(key) ?? older.get(key),
    ),
  setItem: (key, value) =>
    ask(
      () => setItem(key, value),
      () => {
        memory.set(key, value)
      },
    ),
  async removeItem(key) {
    older.remove(key)
    await remove(
      () => del(key, store),
      () => memory.delete(key),
    )
  },
  getAllKeys: () =>
    ask(
      async () => [...new Set([...(await keys<string>(store)), ...older.keys()])],
      () => [...new Set([...memory.keys(), ...older.keys()])],
    ),
  clear: () =>
    remove(
      () => clear(store),
      () => memory.clear(),
    ),
}
