/** The device's storage: strings by key, and JSON values that a failed read never overwrites. */
import {onAccountLeft} from '~/base/account'
import {Logger} from '~/base/logger'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'

const DISK_FULL_SIGNS = ['NSCocoaErrorDomain', 'disk', 'manifest.json', 'QuotaExceeded']
let hasWarnedOfFullDisk = false

export const AsyncStorageHelper = {
  ...device.storage,
  getItem: (key: string) => device.storage.getItem(key),
  removeItem: (key: string) => device.storage.removeItem(key),
  getAllKeys: () => device.storage.getAllKeys(),
  /** False when the device is full: the app goes on without the stored value, and the player is told once. */
  async setItem(key: string, value: string) {
    try {
      await device.storage.setItem(key, value)
      return true
    } catch (error) {
      const message = `${(error as Error)?.name} ${(error as Error)?.message}`
      if (!DISK_FULL_SIGNS.some(sign => message.includes(sign))) throw error
      if (!hasWarnedOfFullDisk) device.alert(strings.formatString(strings.error_disk_space_full, 'Brindlemoor'))
      hasWarnedOfFullDisk = true
      return false
    }
  },
  multiRemove: async (keys: readonly string[]) => {
    await Promise.all(keys.map(key => device.storage.removeItem(key)))
  },
}

/** `unreadable` is not "nothing stored": what could not be read is never overwritten. */
type Read<T> =
  | {readonly state: 'found'; readonly value: T}
  | {readonly state: 'nothing'}
  | {readonly state: 'unreadable'}

const queues = new Map<string, Promise<unknown>>()
/** Serializes the work on a key, so that a read-modify-write is never interleaved. */
function enqueue<R>(key: string, run: () => Promise<R>): Promise<R> {
  const result = (queues.get(key) ?? Promise.resolve()).then(run, run)
  const done = result
    .catch(() => {})
    .finally(() => {
      if (queues.get(key) === done) queues.delete(key)
    })
  queues.set(key, done)
  return result
}

async function read<T>(key: string, check: (value: unknown) => T | undefined): Promise<Read<T>> {
  try {
    const text = await AsyncStorageHelper.getItem(key)
    if (text === undefined) return {state: 'nothing'}
    const value = check(parseJson(text))
    if (value !== undefined) return {state: 'found', value}
    // Keep a copy of the damaged text, since the next write replaces it.
    await AsyncStorageHelper.setItem(`${key}.damaged`, text)
    return {state: 'nothing'}
  } catch (error) {
    Logger.logErrorDev(`Reading ${key} failed`, error)
    return {state: 'unreadable'}
  }
}
function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

interface Stored<T> {
  /** Undefined when there is no value or it could not be read. */
  get(): Promise<T | undefined>
  read(): Promise<Read<T>>
  /** False when it was not stored. Never throws. */
  set(value: T): Promise<boolean>
  /** Changes what is stored; resolves to false, without writing, if the old value could not be read. */
  update(change: (old: T | undefined) => T): Promise<boolean>
  remove(): Promise<void>
}

const ACCOUNT_KEYS = 'keys-of-account'
const declaredKeys = new Set<string>()
const registeredKeys = new Set<string>()
const asKeyList = (value: unknown) => (Array.isArray(value) ? (value as readonly string[]) : undefined)
/** A feature that has not been loaded since the start cannot remove its values itself: their keys are kept on the device. */
async function registerAccountKey(key: string) {
  if (registeredKeys.has(key)) return
  registeredKeys.add(key)
  await enqueue(ACCOUNT_KEYS, async () => {
    const old = await read(ACCOUNT_KEYS, asKeyList)
    await AsyncStorageHelper.setItem(
      ACCOUNT_KEYS,
      JSON.stringify([...new Set([...(old.state === 'found' ? old.value : []), key])]),
    )
  })
}
onAccountLeft(() => {
  registeredKeys.clear()
  void enqueue(ACCOUNT_KEYS, async () => {
    const old = await read(ACCOUNT_KEYS, asKeyList)
    if (old.state !== 'found') return
    await AsyncStorageHelper.multiRemove(old.value.filter(key => !declaredKeys.has(key)))
    await AsyncStorageHelper.removeItem(ACCOUNT_KEYS)
  }).catch(error => Logger.logErrorDev("Removing the account's values failed", error))
})

/** A JSON value under a key; `check` turns what was stored into the value, or returns undefined. `ofAccount` values are removed on sign-out. */
export function stored<T>(
  key: string,
  check: (value: unknown) => T | undefined = value => value as T | undefined,
  {ofAccount = false} = {},
): Stored<T> {
  const write = async (value: T) => {
    try {
      if (ofAccount) await registerAccountKey(key)
      return await AsyncStorageHelper.setItem(key, JSON.stringify(value))
    } catch (error) {
      Logger.logErrorDev(`Storing ${key} failed`, error)
      return false
    }
  }
  const entry: Stored<T> = {
    read: () => enqueue(key, () => read(key, check)),
    get: async () => {
      const found = await entry.read()
      return found.state === 'found' ? found.value : undefined
    },
    set: value => enqueue(key, () => write(value)),
    update: change =>
      enqueue(key, async () => {
        const old = await read(key, check)
        return old.state === 'unreadable' ? false : write(change(old.state === 'found' ? old.value : undefined))
      }),
    remove: () => enqueue(key, () => AsyncStorageHelper.removeItem(key)),
  }
  if (ofAccount) {
    declaredKeys.add(key)
    onAccountLeft(() => {
      void entry.remove().catch(error => Logger.logErrorDev(`Removing ${key} failed`, error))
    })
  }
  return entry
}
