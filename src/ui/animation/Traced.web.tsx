/*
 * Draws the outline with the browser's own animation. `pathLength={1}` makes every path count as
 * one unit long, so an offset from 1 to 0 reveals it whatever its real size; that takes three
 * quarters of the time, and the fill follows.
 */
import {useLayoutEffect, useRef} from 'react'
import {device} from '~/platform/current'
import {element} from '~/ui/element.web'
import type {TracedProps} from '~/ui/sharedProps'

/** An outline that is drawn as if by a pen, then filled. */
export function Traced({path, width, height, color}: TracedProps) {
  const line = useRef<SVGPathElement>(null)
  useLayoutEffect(() => {
    if (device.reducedMotion) return
    const drawn = line.current?.animate?.(
      [
        {strokeDashoffset: 1, fillOpacity: 0},
        {strokeDashoffset: 0, fillOpacity: 0, offset: 0.75},
        {strokeDashoffset: 0, fillOpacity: 1},
      ],
      {duration: 2200, easing: 'ease-in-out'},
    )
    // Cancelling rejects `finished`; without this handler each cleanup in mid-run would report an
    // unhandled rejection.
    drawn?.finished.catch(() => {})
    return () => drawn?.cancel()
  }, [path])
  return element('svg', {
    viewBox: '0 0 512 512',
    'aria-hidden': true,
    style: {width, height, overflow: 'visible'},
    children: (
      <path ref={line} d={path} pathLength={1} strokeDasharray={1} stroke={color} strokeWidth={5} fill={color} />
    ),
  })
}
