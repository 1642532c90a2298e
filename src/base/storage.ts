/** What the device remembers: texts by key, and JSON values that are never lost to a failed read. */
import {onAccountLeft} from '~/base/account'
import {Logger} from '~/base/logger'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'

const FULL = ['NSCocoaErrorDomain', 'disk', 'manifest.json', 'QuotaExceeded']
let told = false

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
      if (!FULL.some(sign => message.includes(sign))) throw error
      if (!told) device.alert(strings.formatString(strings.error_disk_space_full, 'Brindlemoor'))
      told = true
      return false
    }
  },
  multiGet: (keys: readonly string[]) =>
    Promise.all(keys.map(async key => [key, await device.storage.getItem(key)] as const)),
  multiRemove: async (keys: readonly string[]) => {
    await Promise.all(keys.map(key => device.storage.removeItem(key)))
  },
  mergeItem: async (key: string, value: string) => {
    const old = await device.storage.getItem(key)
    return AsyncStorageHelper.setItem(key, old ? JSON.stringify({...JSON.parse(old), ...JSON.parse(value)}) : value)
  },
}

/** `unreadable` is not "nothing stored": what could not be read is never overwritten. */
export type Read<T> =
  | {readonly state: 'found'; readonly value: T}
  | {readonly state: 'nothing'}
  | {readonly state: 'unreadable'}

const queues = new Map<string, Promise<unknown>>()
/** One after the other per key, so that a read-change-write is never interleaved. */
function inTurn<R>(key: string, run: () => Promise<R>): Promise<R> {
  const turn = (queues.get(key) ?? Promise.resolve()).then(run, run)
  const done = turn
    .catch(() => {})
    .finally(() => {
      if (queues.get(key) === done) queues.delete(key)
    })
  queues.set(key, done)
  return turn
}

async function read<T>(key: string, check: (value: unknown) => T | undefined): Promise<Read<T>> {
  try {
    const text = await AsyncStorageHelper.getItem(key)
    if (text === undefined) return {state: 'nothing'}
    const value = check(parsed(text))
    if (value !== undefined) return {state: 'found', value}
    // Damaged text is put aside, so that the value can be stored again and nothing is lost for good.
    await AsyncStorageHelper.setItem(`${key}.damaged`, text)
    return {state: 'nothing'}
  } catch (error) {
    Logger.logErrorDev(`Reading ${key} failed`, error)
    return {state: 'unreadable'}
  }
}
function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

export interface Stored<T> {
  /** The value, or nothing when there is none or it could not be read. */
  get(): Promise<T | undefined>
  read(): Promise<Read<T>>
  /** False when it was not stored. Never throws. */
  set(value: T): Promise<boolean>
  /** Changes what is stored; a value that could not be read stays, and the answer is false. */
  update(change: (old: T | undefined) => T): Promise<boolean>
  remove(): Promise<void>
}

const ACCOUNT_KEYS = 'keys-of-account'
const declared = new Set<string>()
const listed = new Set<string>()
const texts = (value: unknown) => (Array.isArray(value) ? (value as readonly string[]) : undefined)
/** A feature that has not been loaded since the start cannot remove its values itself: their keys are kept on the device. */
async function list(key: string) {
  if (listed.has(key)) return
  listed.add(key)
  await inTurn(ACCOUNT_KEYS, async () => {
    const old = await read(ACCOUNT_KEYS, texts)
    await AsyncStorageHelper.setItem(
      ACCOUNT_KEYS,
      JSON.stringify([...new Set([...(old.state === 'found' ? old.value : []), key])]),
    )
  })
}
onAccountLeft(() => {
  listed.clear()
  void inTurn(ACCOUNT_KEYS, async () => {
    const old = await read(ACCOUNT_KEYS, texts)
    if (old.state !== 'found') return
    await AsyncStorageHelper.multiRemove(old.value.filter(key => !declared.has(key)))
    await AsyncStorageHelper.removeItem(ACCOUNT_KEYS)
  }).catch(error => Logger.logErrorDev("Removing the account's values failed", error))
})

/** A JSON value under a key; `check` turns what was stored into the value, or refuses it. Values of an account are removed when it leaves. */
export function stored<T>(
  key: string,
  check: (value: unknown) => T | undefined = value => value as T | undefined,
  {ofAccount = false} = {},
): Stored<T> {
  const write = async (value: T) => {
    try {
      if (ofAccount) await list(key)
      return await AsyncStorageHelper.setItem(key, JSON.stringify(value))
    } catch (error) {
      Logger.logErrorDev(`Storing ${key} failed`, error)
      return false
    }
  }
  const made: Stored<T> = {
    read: () => inTurn(key, () => read(key, check)),
    get: async () => {
      const found = await made.read()
      return found.state === 'found' ? found.value : undefined
    },
    set: value => inTurn(key, () => write(value)),
    update: change =>
      inTurn(key, async () => {
        const old = await read(key, check)
        return old.state === 'unreadable' ? false : write(change(old.state === 'found' ? old.value : undefined))
      }),
    remove: () => inTurn(key, () => AsyncStorageHelper.removeItem(key)),
  }
  if (ofAccount) {
    declared.add(key)
    onAccountLeft(() => {
      void made.remove().catch(error => Logger.logErrorDev(`Removing ${key} failed`, error))
    })
  }
  return made
}
