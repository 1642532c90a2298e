/*
 * Drags a mouse across the page, starting at a given distance from either edge of the window, and
 * checks whether the drawer reports that it opened. A start 5 points in must open it, one 100
 * points in must not.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {device} from '~/platform/current'
import {DrawerLayout} from '~/ui/layout/layout'
import {ThemedText} from '~/ui/Text'

it.each([
  {side: 'right', inset: 5, opens: true},
  {side: 'right', inset: 100, opens: false},
  {side: 'left', inset: 5, opens: true},
  {side: 'left', inset: 100, opens: false},
] as const)(
  'a swipe that begins $inset points from the $side edge opens the drawer: $opens',
  ({side, inset, opens}) => {
    const onDrawerOpen = vi.fn()
    render(
      <DrawerLayout
        drawerWidth={200}
        drawerPosition={side}
        renderNavigationView={() => null}
        onDrawerOpen={onDrawerOpen}
      >
        <ThemedText>page</ThemedText>
      </DrawerLayout>,
    )
    const page = screen.getByText('page')
    // `distance` runs inward from the chosen edge: on the right, with an inset of 5, a distance of
    // 60 lies 65 points from that edge.
    const touch = (type: string, distance: number) => {
      const clientX = side === 'left' ? inset + distance : device.windowSize().width - inset - distance
      const event = new MouseEvent(type, {bubbles: true, buttons: 1, clientX})
      // The gesture ignores moves that share a time stamp.
      fireEvent(page, Object.defineProperties(event, {timeStamp: {value: 1 + distance}, pageX: {value: clientX}}))
    }
    touch('mousedown', 0)
    // Rising distances also give the moves rising time stamps: 21, 61 and 121.
    for (const distance of [20, 60, 120]) touch('mousemove', distance)
    touch('mouseup', 120)
    expect(onDrawerOpen).toHaveBeenCalledTimes(opens ? 1 : 0)
  },
)
