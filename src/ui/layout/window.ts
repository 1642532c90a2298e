import {useSyncExternalStore} from 'react'
import {isLargeWindow} from '~/platform/checks'
import {device} from '~/platform/current'

/** Follows the window: true from a landscape tablet on. Drawn again only when it crosses that line. */
export const useIsLargeWindow = () => useSyncExternalStore(device.onWindowResize, isLargeWindow)
