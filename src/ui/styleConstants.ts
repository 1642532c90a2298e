/** Sizes and styles that many screens share. */
import {StyleSheet, type ViewStyle} from 'react-native'
import {AsyncStorageHelper} from '~/base/storage'
import {Logger} from '~/base/logger'
import {device} from '~/platform/current'
import {isLargeWindow, isSmallWindow, isWeb, WINDOW_ASPECT_RATIO} from '~/platform/checks'
import {colors} from '~/ui/palette'

const fill = {position: 'absolute', inset: 0} as const
const centred = {alignItems: 'center', justifyContent: 'center'} as const
const all = {width: '100%', height: '100%'} as const

const commonStyles = StyleSheet.create({
  positionAbsoluteTopLeftRightBottom: fill,
  positionAbsoluteTopLeftRight: {position: 'absolute', top: 0, left: 0, right: 0},
  positionAbsoluteTopRight: {position: 'absolute', top: 0, right: 0},
  positionAbsoluteTopLeft: {position: 'absolute', top: 0, left: 0},
  positionAbsoluteTopLeftRightBottomCenter: {...fill, ...centred},
  centerVerticallyHorizontally: centred,
  centerVertically: {alignItems: 'center'},
  flexOne: {flex: 1},
  flexOneCenterVerticallyHorizontally: {flex: 1, ...centred},
  flexRow: {flexDirection: 'row'},
  flexRowCenterVertically: {flexDirection: 'row', alignItems: 'center'},
  flexRowOne: {flexDirection: 'row', flex: 1},
  flexRowOneCenterVerticallyHorizontally: {flexDirection: 'row', flex: 1, ...centred},
  widthHeight100: all,
  width100: {width: '100%'},
  height100: {height: '100%'},
  widthHeight100CenterVerticallyHorizontally: {...all, ...centred},
  widthHeight100ResizeModeContain: {...all, resizeMode: 'contain'},
  navbarContainer: {flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingRight: 6},
  tabsContainer: {flexDirection: 'row', ...centred, marginBottom: 8},
  tabTextContainer: {flex: 1, justifyContent: 'center'},
  tabText: {fontSize: 18, fontWeight: '800', paddingVertical: 10, textAlign: 'center'},
  huaweiFlashingFixContainer: {...all, backgroundColor: 'white', elevation: 1},
  italic: {fontStyle: 'italic'},
  bold: {fontWeight: 'bold'},
  textOutline: isWeb()
    ? ({textShadow: '0.1px 0.1px 2px black'} as ViewStyle)
    : {textShadowColor: 'black', textShadowOffset: {width: 0.1, height: 0.1}, textShadowRadius: 2},
})

const seat = {...(isWeb() && {maxWidth: '7vh' as never}), resizeMode: 'contain'} as const
const onSeat = {fontSize: 17, color: 'white', backgroundColor: 'transparent', textAlign: 'center'} as const
const amount = {position: 'absolute', right: 2, bottom: 3, backgroundColor: 'transparent', fontWeight: '600'} as const

const gameStyles = StyleSheet.create({
  divider: {width: '100%', height: 1, backgroundColor: colors.grayLight},
  nightControlView: {width: '100%', flex: 1, justifyContent: 'center', borderTopWidth: isWeb() ? 0 : 1},
  nightControlViewDayText: {...onSeat, marginTop: '-3%', paddingBottom: '4%'},
  nightControlViewText: {...onSeat, width: '100%', paddingHorizontal: 10},
  column: {flexDirection: 'column'},
  fullSize: all,
  persistentOverlay: {position: 'absolute', alignSelf: 'center', bottom: '1%', width: '40%', height: '40%', ...seat},
  persistentOverlaySide: {position: 'absolute', bottom: '5%', right: '5%', width: '40%', height: '40%', ...seat},
  selectionOverlayImage: {marginTop: '15%', width: '40%', height: '50%', ...seat},
  selectionOverlayContainer: {...all, ...centred},
  gameGridIcon: {width: '100%', marginTop: 2, ...(isWeb() && {height: '100%'})},
  barItemContainer: {paddingRight: 8},
  barItemDisabled: {opacity: 0.3},
  barItemActive: {backgroundColor: colors.accent},
  barItemHint: {bottom: 3},
  barItemAmountText: amount,
  barItemAmountTextNight: {...amount, color: colors.darkStyleText},
  barItemAmountTextDay: {...amount, color: colors.lightStyleText},
})

/** A seat is never taller than 1.35 times its width. */
function seatRatio(heightByWidth: number) {
  if (isLargeWindow()) return 0.75
  const height = 0.7 * heightByWidth
  return height <= 1.35 ? 1 / height : 1 / 1.35
}
const PLAYER_GRID_ASPECT_RATIO = seatRatio(WINDOW_ASPECT_RATIO)
/** Follows the browser's window; phones keep what they started with. */
function getPlayerGridAspectRatioResponsive() {
  if (!isWeb()) return PLAYER_GRID_ASPECT_RATIO
  const {width, height} = device.windowSize()
  return seatRatio(Math.min(Math.max(height / width, 0), 3))
}

/** Lists are narrower in wide windows: other things stand beside them. */
function share() {
  const {width, height} = device.windowSize()
  return isLargeWindow() ? (height < width ? 0.5 : 0.8) : undefined
}
/** May be a fraction in wide windows. At least one cell, however narrow the place. */
function inventoryItemColumns(width: number) {
  const fitting = Math.max(1, Math.floor(width / (isSmallWindow() ? 100 : 125)))
  const part = share()
  return part === undefined ? Math.min(fitting, 4) : fitting * part
}
const inventoryItemWidth = (width: number) => (width / inventoryItemColumns(width)) * (share() ?? 1)

/** What the player has chosen for all item lists. */
async function chosenColumns() {
  try {
    return Math.trunc(Number(await AsyncStorageHelper.getItem('inventory-columns-count'))) || undefined
  } catch (error) {
    Logger.logErrorDev('The number of item columns could not be read', error)
    return undefined
  }
}
const inventoryItemColumnsCustom = async (width: number) => (await chosenColumns()) ?? inventoryItemColumns(width)
const inventoryItemWidthCustom = async (width: number) => width / (await inventoryItemColumnsCustom(width)) - 10

export const styleConstants = {
  colors,
  commonStyles,
  gameStyles,
  /** Height of the top bars. */
  NAVBAR_HEIGHT: 42,
  PLAYER_GRID_ASPECT_RATIO,
  getPlayerGridAspectRatioResponsive,
  LONG_DEVICE: WINDOW_ASPECT_RATIO > 2,
  /** Pass these very lists: `SafeAreaView` knows them by identity. */
  SAFE_AREA_EDGES: {
    TOP: ['top'],
    TOP_LEFT_RIGHT: ['top', 'left', 'right'],
    TOP_BOTTOM: ['top', 'bottom'],
    BOTTOM: ['bottom'],
    NONE: [],
  },
  inventoryItemColumns,
  inventoryItemColumnsCustom,
  inventoryItemWidth,
  inventoryItemWidthCustom,
} as const
