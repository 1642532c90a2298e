/*
 * Checks stored JSON values against a fake device, whose contents the tests read and plant
 * directly and whose calls they can make fail.
 */
import {expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {stored} from '~/base/storage'
import {answer, called, stored as device} from '~/platform/fake/current'

const numbers = stored<number[]>('numbers', value => (Array.isArray(value) ? value : undefined))

test('changes follow each other, and a value that could not be read is not overwritten', async () => {
  // All three start at once; without the queue for the key each would read the same old value and
  // the last write would win.
  await Promise.all([1, 2, 3].map(n => numbers.update(old => [...(old ?? []), n])))
  expect(await numbers.get()).toEqual([1, 2, 3])
  answer('device.storage.getItem', () => {
    throw new Error('busy')
  })
  // An unreadable old value stops `update` before it calls the change, so the empty list is not
  // written.
  expect([await numbers.read(), await numbers.update(() => [])]).toEqual([{state: 'unreadable'}, false])
  expect(device.get('numbers')).toBe('[1,2,3]')
})

test('damaged text is put aside and the value can be stored again', async () => {
  device.set('numbers', '[1,2')
  expect(await numbers.get()).toBeUndefined()
  expect(await numbers.update(old => [...(old ?? []), 7])).toBe(true)
  expect([device.get('numbers'), device.get('numbers.damaged')]).toEqual(['[7]', '[1,2'])
})

test('a full device is said once and loses nothing else', async () => {
  answer('device.storage.setItem', () => {
    // The message contains `disk`, one of the signs of a full device; another error would be
    // logged, without an alert.
    throw new Error('No space left on disk')
  })
  expect([await numbers.set([1]), await numbers.set([2])]).toEqual([false, false])
  expect(called('device.alert')).toEqual([
    ['Brindlemoor could not save: this device is out of space. Free some and try again.'],
  ])
})

test('what belongs to an account is removed when it leaves, also what an earlier run has stored', async () => {
  const draft = stored<string>('draft', undefined, {ofAccount: true})
  await draft.set('hello')
  expect(device.get('keys-of-account')).toBe('["draft"]')
  // The second key is not declared in this run, so only this list leads to its removal; `volume`
  // is not in it and stays.
  device.set('keys-of-account', '["draft","chat-of-a-feature-not-loaded"]')
  device.set('chat-of-a-feature-not-loaded', '"secret"')
  device.set('volume', '3')
  endAccountEpoch()
  expect(await draft.get()).toBeUndefined()
  await vi.waitFor(() => expect([...device.keys()]).toEqual(['volume']))
})
