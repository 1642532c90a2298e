/** Which arrangement of the game's screen suits the window. */
import {useSyncExternalStore} from 'react'
import {isLargeWindow} from '~/platform/checks'
import {device} from '~/platform/current'
import {isLowWindow} from '~/ui/layout/window'

export type Shape = 'smallPhone' | 'phone' | 'tablet' | 'sideways' | 'twoColumns' | 'threeColumns'

function windowShape(): Shape {
  const {width, height} = device.windowSize()
  if (isLowWindow()) return 'sideways'
  if (isLargeWindow()) return width >= 1240 ? 'threeColumns' : 'twoColumns'
  if (width >= 600 && height >= 800) return 'tablet'
  return width < 350 || height < 680 ? 'smallPhone' : 'phone'
}
/** Renders again only when the window changes its shape. */
export const useShape = () => useSyncExternalStore(device.onWindowResize, windowShape)

const isWide = (shape: Shape) => shape === 'twoColumns' || shape === 'threeColumns'
/** Chat and roles are docked beside the board. A large phone on its side is wide enough for that, but too low. */
export const isWideLayout = () => isWide(windowShape())
export const useIsWideLayout = () => isWide(useShape())

/** Every pixel counts: smaller type, tighter spacing. */
export function useIsCramped() {
  const shape = useShape()
  return shape === 'smallPhone' || shape === 'sideways'
}
