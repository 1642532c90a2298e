/** Questions about the running platform and window. Layouts are chosen by the window, never by the platform. */
import {device, PlatformServices} from '~/platform/current'

export const isWeb = () => device.os === 'web' || device.os === 'desktop'
/** From a landscape tablet on. */
export function isLargeWindow() {
  const {width, height} = device.windowSize()
  return width >= 900 && height / width < 0.9
}
export const isSmallWindow = () => !isLargeWindow()
export const MODEL_NAME = PlatformServices.deviceInformation.model.toLowerCase()

const atStart = device.windowSize()
export const WINDOW_WIDTH = atStart.width
export const WINDOW_HEIGHT = atStart.height
export const DEVICE_WITH_SMALL_WIDTH = WINDOW_WIDTH < 360

export const PlatformUtils = {
  isSteam: () => device.os === 'desktop',
  osIncludingSteam: () => (device.os === 'desktop' ? 'steam' : device.os),
}
export const SteamUtils = {
  getSteamId: () => device.shell?.steamId,
  sendIpc: (command: 'EXIT_GAME') => device.shell?.send(command),
}
