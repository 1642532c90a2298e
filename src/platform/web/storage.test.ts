/*
 * Runs the storage module against a mocked `idb-keyval` whose connections can be closed and whose
 * disk can be full. The disk is a map outside the module, so a test can see what was really
 * written. Each test loads the module afresh through `visitWith`, after the number of broken
 * connections is set.
 */
import {expect, onTestFinished, test, vi} from 'vitest'

const disk = new Map<string, string>()
/** How many connections the browser closes, one after the other, before one works. */
let closed = 0
let failure = 'InvalidStateError'
let isFull = false
vi.mock('idb-keyval', () => {
  // Counts down with each connection: after `closed = 2` the first two are closed and the third
  // works.
  const connection = () => ({isClosed: closed-- > 0})
  const use =
    (run: (key: string, value: string) => unknown) =>
    async (...args: any[]) => {
      // The store is the last argument of each call, and for `keys` and `clear` the only one.
      if (args.pop().isClosed) throw new DOMException('The connection is gone', failure)
      return run(args[0], args[1])
    }
  return {
    createStore: connection,
    get: use(key => disk.get(key)),
    set: use((key, value) => {
      if (isFull) throw new DOMException('No room', 'QuotaExceededError')
      disk.set(key, value)
    }),
    del: use(key => void disk.delete(key)),
    keys: use(() => [...disk.keys()]),
    clear: use(() => disk.clear()),
  }
})

async function visitWith(closedConnections: number) {
  // The module remembers its connection and whether storage was refused; without a reset the next
  // test would inherit both.
  vi.resetModules()
  vi.stubGlobal('indexedDB', {})
  // Must be set before the import, for the module connects while it loads.
  closed = closedConnections
  disk.clear()
  disk.set('tokens', 'secret')
  return (await import('~/platform/web/storage.web')).storage
}

test.each(['InvalidStateError', 'UnknownError'])(
  'after an %s the connection is opened again, and nothing is lost',
  async name => {
    failure = name
    const storage = await visitWith(1)
    // Both calls fail on the same closed connection. Only the first to notice replaces it; the
    // other repeats its question on the new one.
    expect(await Promise.all([storage.getItem('tokens'), storage.setItem('order', 'paid')])).toEqual([
      'secret',
      undefined,
    ])
    expect(disk.get('order')).toBe('paid')
  },
)

test('a browser without storage remembers for the visit, and what is removed is removed from the disk as soon as that works', async () => {
  // The retry fails as well, so the module falls back to memory and no longer reads the disk.
  const storage = await visitWith(2)
  await storage.setItem('theme', 'dark')
  expect([await storage.getItem('theme'), await storage.getItem('tokens'), disk.has('theme')]).toEqual([
    'dark',
    undefined,
    false,
  ])
  // The removal tries the disk once more, now over the third connection, which works.
  await storage.removeItem('tokens')
  await storage.removeItem('theme')
  expect([disk.size, await storage.getItem('theme')]).toEqual([0, undefined])
})

test('on a full disk small values are kept all the same, and read again by the next visit', async () => {
  const storage = await visitWith(0)
  isFull = true
  onTestFinished(() => {
    isFull = false
    localStorage.clear()
  })
  await storage.setItem('tokens', 'new')
  await expect(storage.setItem('chats', 'x'.repeat(100_000))).rejects.toThrow('No room')
  // The old value must leave the disk, since the disk is read before local storage.
  expect([disk.has('tokens'), await storage.getItem('tokens')]).toEqual([false, 'new'])
  isFull = false
  await storage.setItem('tokens', 'newer')
  expect(await storage.getItem('tokens')).toBe('newer')
  // Has to clear local storage too, or the older 'new' kept there would show up again.
  await storage.removeItem('tokens')
  expect(await storage.getItem('tokens')).toBeUndefined()
})
