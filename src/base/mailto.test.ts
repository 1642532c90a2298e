/*
 * Checks the link handed to the device, and the alert that takes over when it cannot be opened.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {MailtoUtils} from '~/base/mailto'
import {KEY_ALERT} from '~/base/modals'
import {answer, called} from '~/platform/fake/current'

test('a letter is begun in the mail program; without one the player gets the address', async () => {
  const {dispatch, getState} = createStore()
  const write = (options?: {subject?: string; body?: string}) => MailtoUtils.openMailto('help@a.b', dispatch, options)
  await write()
  await write({subject: 'A & B', body: 'one\ntwo'})
  // An empty body is still sent along; only undefined parts are dropped.
  await write({body: ''})
  expect(called('device.open').flat()).toEqual([
    'mailto:help@a.b',
    'mailto:help@a.b?subject=A%20%26%20B&body=one%0Atwo',
    'mailto:help@a.b?body=',
  ])
  answer('device.open', false)
  await write()
  expect(KEY_ALERT(getState())?.msg).toBe('Copied: help@a.b')
  // With copying refused too, the alert shows the bare address and claims no copy.
  answer('device.copy', false)
  await write()
  expect(KEY_ALERT(getState())?.msg).toBe('help@a.b')
})
