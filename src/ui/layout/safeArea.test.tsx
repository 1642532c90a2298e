/*
 * Checks that two components using the same insets both follow a resize whose new padding can be
 * read only after the event.
 */
import {act, render} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {called} from '~/platform/fake/current'
import {useInsets} from '~/ui/layout/safeArea'

function Piece() {
  const {top, left} = useInsets()
  return <p>{`${top} ${left}`}</p>
}

test('every piece follows when the phone is turned, also when the covered sides move late', () => {
  vi.useFakeTimers()
  let covered = {'padding-top': '47px', 'padding-left': '0px'} as Record<string, string>
  vi.spyOn(globalThis, 'getComputedStyle').mockImplementation(
    () => ({getPropertyValue: (name: string) => covered[name] ?? ''}) as CSSStyleDeclaration,
  )
  const first = render(<Piece />).container
  const second = render(<Piece />).container
  const shown = () => [first.textContent, second.textContent]
  expect(shown()).toEqual(['47 0', '47 0'])

  // Runs each registered resize listener while the style still gives the old sides, so the change
  // below can be picked up only by the delayed second measurement that the timers run.
  act(() => called('device.onWindowResize').forEach(([resized]) => (resized as () => void)()))
  covered = {'padding-top': '0px', 'padding-left': '47px'}
  act(() => void vi.runAllTimers())
  expect(shown()).toEqual(['0 47', '0 47'])
})
