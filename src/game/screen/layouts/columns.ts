import {useSyncExternalStore} from 'react'
import {device} from '~/platform/current'

const hasThreeColumns = () => device.windowSize().width >= 1240
/** Drawn again only when the window crosses the line. */
export const useHasThreeColumns = () => useSyncExternalStore(device.onWindowResize, hasThreeColumns)
