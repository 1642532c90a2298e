import {expect, test, vi} from 'vitest'
import {device} from '~/platform/web/device.web'

test('only web and mail addresses are opened', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  for (const address of ['javascript:alert(1)', ' javascript:alert(1)', 'data:text/html,hi', 'file:///etc'])
    expect(await device.open(address)).toBe(false)
  expect(await device.open('https://a.example')).toBe(true)
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://a.example'])
})
