import {expect, test, vi} from 'vitest'
import {MailtoUtils} from '~/base/mailto'
import {showAlert} from '~/base/modals'
import {answer, called} from '~/platform/fake/current'

test('a letter is begun in the mail program; without one the player gets the address', async () => {
  const dispatch = vi.fn()
  const write = (options?: {subject?: string; body?: string}) =>
    MailtoUtils.openMailto('help@a.b', dispatch as never, options)
  await write()
  await write({subject: 'A & B', body: 'one\ntwo'})
  await write({body: ''})
  expect(called('device.open').flat()).toEqual([
    'mailto:help@a.b',
    'mailto:help@a.b?subject=A%20%26%20B&body=one%0Atwo',
    'mailto:help@a.b?body=',
  ])
  answer('device.open', false)
  await write()
  answer('device.copy', false)
  await write()
  expect(dispatch.mock.calls.flat()).toEqual(['Copied: help@a.b', 'help@a.b'].map(msg => showAlert({msg})))
})
