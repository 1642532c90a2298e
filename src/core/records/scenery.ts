/** The places behind avatars, and the pictures shown while the app starts. */
import {from, record, text} from '~/base/record'
import {picture} from '~/core/records/imageInfo'
import {Purchasable} from '~/core/records/purchasable'

/**
 * One field definition serves all the day and night pictures below, so they are all read in the
 * same way.
 */
const background = picture('backgrounds')
const screen = picture('loadingScreens')

/** A place without wide pictures shows its large ones in wide windows. */
export class Background extends record(
  {
    imageStoreDay: background,
    imageStoreNight: background,
    imageSmallDay: background,
    imageSmallNight: background,
    imageLargeDay: background,
    imageLargeNight: background,
    imageLargeDayWide: from('imageLargeDay', background),
    imageLargeNightWide: from('imageLargeNight', background),
    backgroundColorDay: text,
    backgroundColorNight: text,
  },
  Purchasable,
) {}

/**
 * Unlike in `Background`, the wide pictures have no `from`: a large picture does not stand in for
 * a wide one here, so an item has to bring both.
 */
export class LoadingScreen extends record(
  {
    imageLarge: screen,
    imageLargeWide: screen,
    imageStore: screen,
    imageStoreWide: screen,
    imagePrimaryColor: text,
    posterUrl: text,
  },
  Purchasable,
) {}

/**
 * Built when the module loads, so it is there before any catalogue is. It names no price, which
 * leaves `costInSilver` and `costInRoses` at -1, not sold.
 */
export const DEFAULT_LOADING_SCREEN = new LoadingScreen({
  id: 'hyx',
  rarity: 'COMMON',
  imagePrimaryColor: '#10101E',
  imageLarge: {fileName: 'brindlemoor_large.png', width: 420, height: 740},
  imageLargeWide: {fileName: 'brindlemoor_large.wide.png', width: 640, height: 360},
  imageStore: {fileName: 'brindlemoor_store.png', width: 70, height: 125},
  imageStoreWide: {fileName: 'brindlemoor_store.wide.png', width: 107, height: 60},
})
