/*
 * Collects facts about the window, the device and the language and shows them in an alert, one per
 * line. It first reads the stored settings and, if they were readable, initialises the language
 * from them, because the table includes the language in use. The labels are fixed English texts
 * and not taken from `strings`.
 */
import {Dimensions, PixelRatio} from 'react-native'
import {ImageResolution} from '~/base/imageResolution'
import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {LanguageUtils, strings} from '~/base/texts/strings'
import {WINDOW_HEIGHT, WINDOW_WIDTH} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'
import {loadStoredSettings} from '~/settings/storage'

/**
 * For a width of 390, a height of 844, a scale of 3 and a font scale of 1 this gives "390 x 844,
 * scale 3, font scale 1".
 */
const size = ({width, height, scale, fontScale}: {width: number; height: number; scale: number; fontScale: number}) =>
  `${width} x ${height}, scale ${scale}, font scale ${fontScale}`

/** For letters to the support, who read English. */
export const showDeviceInformation = (): Operation<Promise<void>> => async dispatch => {
  const {settings, readable} = await loadStoredSettings()
  // Awaited before the table is built, so that the two language lines at its end are read after
  // the initialisation. Unreadable settings leave the language as it is.
  if (readable) await LanguageUtils.init(settings.appLanguage ?? '')
  const {model, manufacturer, brand, systemName, deviceName, buildNumber} = PlatformServices.deviceInformation
  // The static window size comes from constants, the dynamic one is measured at this moment, so
  // the two can differ after a resize or rotation. The mode follows the static size, and a square
  // window counts as landscape.
  const lines: readonly (readonly [string, unknown])[] = [
    ['Window (static)', `${WINDOW_WIDTH} x ${WINDOW_HEIGHT}`],
    ['Window (dynamic)', size(Dimensions.get('window'))],
    ['Screen', size(Dimensions.get('screen'))],
    ['Mode', WINDOW_WIDTH < WINDOW_HEIGHT ? 'Portrait' : 'Landscape'],
    ['Model', model],
    ['Manufacturer', manufacturer],
    ['Brand', brand],
    ['System', systemName],
    ['Device name', deviceName],
    ['Pixel ratio', PixelRatio.get()],
    ['Pixel ratio (image resolution)', ImageResolution.getPixelRatio()],
    ['Build number', buildNumber],
    ['Interface language', strings.getInterfaceLanguage()],
    ['Language', strings.getLanguage()],
  ]
  // Any falsy value reads as "unknown", which covers null and undefined but also an empty text and
  // 0.
  dispatch(
    showAlert({
      title: 'Device Info',
      msg: lines.map(([label, value]) => `${label}: ${value || 'unknown'}`).join('\n'),
    }),
  )
}
