/*
 * Exercises the browser's device object against a DOM, with the browser functions that matter
 * replaced by spies or stubs. The module registers its visibilitychange listener when it is
 * imported, so a dispatched event is enough to reach it. The wake lock state also belongs to the
 * module, which is why the last test ends by switching it off.
 */
import {expect, onTestFinished, test, vi} from 'vitest'
import {device} from '~/platform/web/device.web'

test('only web and mail addresses are opened', async () => {
  // A null result is also what a real window.open gives with noopener, so device.open must answer
  // true in spite of it.
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  for (const address of ['javascript:alert(1)', ' javascript:alert(1)', 'data:text/html,hi', 'file:///etc'])
    expect(await device.open(address)).toBe(false)
  expect(await device.open('https://a.example')).toBe(true)
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://a.example'])
})

test('without https, which the clipboard needs, a text is copied all the same, and the focus stays', async () => {
  vi.spyOn(navigator, 'clipboard', 'get').mockReturnValue(undefined as unknown as Clipboard)
  const copied: string[] = []
  // Stands in for the copy command: it records the selected text, and the new length of the list,
  // 1, becomes true for success.
  const execCommand = () => !!copied.push(String(getSelection()))
  Object.assign(document, {execCommand})
  const button = document.body.appendChild(document.createElement('button'))
  button.focus()
  expect(await device.copy('https://a.example/?b=c')).toBe(true)
  expect(copied).toEqual(['https://a.example/?b=c'])
  expect(document.activeElement).toBe(button)
})

test('what earlier versions kept in the local storage is found until it is written anew or removed', async () => {
  const {getItem, setItem, removeItem, getAllKeys} = device.storage
  localStorage.setItem('opened-event', 'false')
  expect([await getItem('opened-event'), await getAllKeys()]).toEqual(['false', ['opened-event']])
  await setItem('opened-event', 'true')
  expect([await getItem('opened-event'), await getAllKeys()]).toEqual(['true', ['opened-event']])
  await removeItem('opened-event')
  expect([await getItem('opened-event'), await getAllKeys()]).toEqual([undefined, []])
})

test('a screen that is kept lit stays so after a look at another tab, until it may go dark', async () => {
  const request = vi.fn(async () => ({release: async () => {}}))
  // The stub inherits from the real navigator and adds just the wake lock.
  vi.stubGlobal('navigator', Object.assign(Object.create(navigator), {wakeLock: {request}}))
  onTestFinished(() => void vi.unstubAllGlobals())
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))
  device.keepAwake(true)
  comeBack()
  // One request comes from keepAwake, the second from the return to the page. After
  // keepAwake(false) the count has to stay at two.
  expect(request).toHaveBeenCalledTimes(2)
  device.keepAwake(false)
  comeBack()
  expect(request).toHaveBeenCalledTimes(2)
})
