/** Questions about the running platform and window. Layouts are chosen by the window, never by the platform. */
import {device, PlatformServices} from '~/platform/current'

export const isWeb = () => device.os === 'web' || device.os === 'desktop'
export const isWebDeprecated = isWeb
/** From a landscape tablet on. */
export function isLargeWindow() {
  const {width, height} = device.windowSize()
  return width >= 900 && height / width < 0.9
}
export const isSmallWindow = () => !isLargeWindow()
/** Browsers on phones zoom into fields with smaller letters. */
export const needsInputZoomFix = isWeb
export const MODEL_NAME = PlatformServices.deviceInformation.model.toLowerCase()

const atStart = device.windowSize()
export const WINDOW_WIDTH = atStart.width
export const WINDOW_HEIGHT = atStart.height
/** Height by width; below 0.8 is a wide window. */
export const WINDOW_ASPECT_RATIO = WINDOW_HEIGHT / WINDOW_WIDTH
export const DEVICE_WITH_SMALL_WIDTH = WINDOW_WIDTH < 360
export const DEVICE_WITH_SMALL_HEIGHT = WINDOW_HEIGHT < 640
export const DEVICE_WIDTH_IS_TABLET = WINDOW_WIDTH >= 700

export const platformChecks = {
  isWeb,
  isWebDeprecated,
  isSmallWindow,
  isLargeWindow,
  needsInputZoomFix,
  MODEL_NAME,
  WINDOW_HEIGHT,
}
export const PlatformUtils = {
  isSteam: () => device.os === 'desktop',
  osIncludingSteam: () => (device.os === 'desktop' ? 'steam' : device.os),
}
export const SteamUtils = {
  getSteamId: () => device.shell?.steamId,
  sendIpc: (command: 'EXIT_GAME') => device.shell?.send(command),
}
