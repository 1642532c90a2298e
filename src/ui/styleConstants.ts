/** Sizes and styles that many screens share. */
import {webStyle} from '~/ui/webStyle'
import {StyleSheet, type ViewStyle} from 'react-native'
import {device} from '~/platform/current'
import {isLargeWindow, isSmallWindow, isWeb} from '~/platform/checks'

const commonStyles = StyleSheet.create({
  textOutline: isWeb()
    ? ({textShadow: '0.1px 0.1px 2px black'} as ViewStyle)
    : {textShadowColor: 'black', textShadowOffset: {width: 0.1, height: 0.1}, textShadowRadius: 2},
})

/** Covers the parent. */
export const fill = {position: 'absolute', inset: 0} as const
/** For what can be chosen: `borderColor` then marks it. Inset shadows are missing before Android 10. */
export const chosenFrame = {borderWidth: 2, borderColor: 'transparent'} as const
/** Centres a view's children both ways. */
export const centred = {alignItems: 'center', justifyContent: 'center'} as const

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

export const styleConstants = {
  commonStyles,
  /** Height of the top bars. */
  NAVBAR_HEIGHT: 42,
  inventoryItemWidth,
} as const

/** For what takes sideways swipes, and for the content of what scrolls in it: browsers would take them for "back". */
export const swipeable = {flexGrow: 1, ...webStyle({touchAction: 'pan-y pinch-zoom'})}

/** For what has the focus only so that it is read. Not a style sheet's entry: the page's own rule would win over that. */
export const noRing = webStyle({outlineStyle: 'none'})
