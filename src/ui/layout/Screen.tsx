import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {KeyboardAvoidingViewPadded, ScrollView} from '~/ui/layout/layout'
import {useInsets} from '~/ui/layout/safeArea'
import {ThemedStatusBar} from '~/ui/layout/ThemedStatusBar'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Scenery} from '~/ui/pictures/Scenery'
import {Tiles} from '~/ui/pictures/Tiles'
import {useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

/** Wide enough for two cards side by side, narrow enough to be read. */
const COLUMN = 760

export interface ScreenProps {
  /** The screen's id, by which tests and tools find it. */
  id: string
  /** The village, or the theme's plain ground. */
  scenery?: boolean
  /** In a wide window all of it is a panel of `width` in front of the village. */
  panel?: boolean
  /** Stands above the content and does not scroll: usually a `Navbar`. */
  header?: ReactNode
  /** Stands below the content, for what must always be at hand. */
  footer?: ReactNode
  /** The content scrolls as one, and stays above the keyboard. Leave it out for screens that hold a `List` of their own. */
  scrolls?: boolean
  /** In wide windows the content stands in a column of this width; `full` takes all. */
  width?: number | 'full'
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The root of every screen. */
export function Screen({id, scenery, panel, header, footer, scrolls, width = COLUMN, style, children}: ScreenProps) {
  const {look, isDark} = useTheme()
  const {top, right, bottom, left} = useInsets()
  const isFloating = useIsLargeWindow() && panel
  const column = width === 'full' ? styles.full : [styles.column, {maxWidth: width}]
  const tiles = <Tiles source={pictureSource('background_tile_standard')} opacity={isDark ? 0.035 : 0.28} />
  const content = (
    <>
      {header}
      {scrolls ? (
        <KeyboardAvoidingViewPadded style={styles.fill}>
          <ScrollView
            style={styles.fill}
            contentContainerStyle={[column, styles.padded, {paddingBottom: 20 + (footer ? 0 : bottom)}, style]}
          >
            {children}
          </ScrollView>
        </KeyboardAvoidingViewPadded>
      ) : (
        <View style={[column, styles.fill, !footer && {paddingBottom: bottom}, style]}>{children}</View>
      )}
      {footer && <View style={[column, {paddingBottom: bottom}]}>{footer}</View>}
    </>
  )
  const panelStyle = isFloating && [column, styles.panel, {backgroundColor: look.page, borderColor: look.cardEdge}]
  return (
    <View
      testID={id}
      style={[styles.screen, {backgroundColor: look.page, paddingTop: top, paddingRight: right, paddingLeft: left}]}
    >
      <ThemedStatusBar />
      {scenery || isFloating ? <Scenery /> : tiles}
      {panel ? (
        <View style={[styles.fill, panelStyle]}>
          {isFloating && tiles}
          {content}
        </View>
      ) : (
        content
      )}
    </View>
  )
}

// What is only hidden can be scrolled to: a browser that looks for the focused field would push the whole screen aside.
const clipped = {overflow: 'hidden', ...webStyle({overflow: 'clip'})} as const
const styles = StyleSheet.create({
  screen: {flex: 1, ...clipped},
  fill: {flex: 1, minHeight: 0},
  column: {width: '100%', alignSelf: 'center'},
  full: {width: '100%'},
  panel: {width: '95%', marginVertical: 24, borderRadius: 24, borderBottomWidth: 5, ...clipped},
  padded: {padding: 16, gap: 14},
})
