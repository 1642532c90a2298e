import {useSyncExternalStore} from 'react'
import {isLargeWindow} from '~/platform/checks'
import {device} from '~/platform/current'

/** Follows the window: true from a landscape tablet on. Drawn again only when it crosses that line. */
export const useIsLargeWindow = () => useSyncExternalStore(device.onWindowResize, isLargeWindow)

/** A phone on its side: what stands above each other elsewhere stands side by side. */
export function isLowWindow() {
  const {width, height} = device.windowSize()
  return height < 520 && width > Math.max(480, height)
}
export const useIsLowWindow = () => useSyncExternalStore(device.onWindowResize, isLowWindow)

/** From a tablet on there is room for two columns of cards. */
const TABLET_WIDTH = 600
const hasTwoColumns = () => device.windowSize().width >= TABLET_WIDTH
export const useHasTwoColumns = () => useSyncExternalStore(device.onWindowResize, hasTwoColumns)

const phoneWidth = () => (hasTwoColumns() ? undefined : device.windowSize().width)
/** For what is fitted to a phone's width; undefined from a tablet on. */
export const usePhoneWidth = () => useSyncExternalStore(device.onWindowResize, phoneWidth)

/** Phones of 360 points and less, upright: most of the cheaper ones. */
const isNarrowWindow = () => device.windowSize().width <= 360
export const useIsNarrowWindow = () => useSyncExternalStore(device.onWindowResize, isNarrowWindow)
