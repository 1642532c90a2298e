/*
 * Lays out the page of a draw: a bar with title and balances, a centred stage, and controls below
 * or beside it. `useStageSize` gives the room for the stage in numbers, so that a drawing can fit
 * itself in. Both use the same two constants and the same test for a low window, so a change to
 * the layout has to be made in both.
 */
import type {ReactNode} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {Motion} from '~/ui/animation/Motion'
import {Currencies, type CurrenciesProps} from '~/ui/indicators/Currencies'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useSafeAreaSize} from '~/ui/layout/safeAreaSize'
import {useIsLowWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import {styleConstants} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

/**
 * The room kept for the controls: this height below the stage, or the width beneath it when they
 * stand beside the stage.
 */
const CONTROLS_HEIGHT = 128
const CONTROLS_WIDTH = 220

/** The room that a draw has between the bar and its controls. */
export function useStageSize() {
  const {width, height} = useSafeAreaSize()
  const isLow = useIsLowWindow()
  const belowBar = height - styleConstants.NAVBAR_HEIGHT
  // A low safe area of 800 by 360 leaves 580 in width and all the height under the bar. One of 400
  // by 800 keeps its full width and gives up the bar's height and another 128.
  return isLow ? {width: width - CONTROLS_WIDTH, height: belowBar} : {width, height: belowBar - CONTROLS_HEIGHT}
}

interface DrawScreenProps {
  id: string
  title: string
  /**
   * Spread after `darkenBackground`, so it can override that, but before `style`, which it cannot.
   */
  purse?: CurrenciesProps
  /** Below the stage, or beside it in a low window. Without any, the stage reaches the lower edge. */
  controls?: ReactNode
  children: ReactNode
}

/** The dark stage of the chest and the wheels, in both themes. */
export function DrawScreen({id, title, purse, controls, children}: DrawScreenProps) {
  // In a low window the controls' column is drawn even when it is empty, which keeps the stage at
  // the width that `useStageSize` reports.
  const isLow = useIsLowWindow()
  const {width} = useWindowDimensions()
  // Roses take up more of the bar, so below a width of 480 the title moves onto the stage. Without
  // roses it stays in the bar at any width.
  const isTitleInBar = !purse?.showsRoses || width >= 480
  return (
    <ThemeProvider isDark>
      <Screen
        id={id}
        width="full"
        style={[styles.page, isLow && styles.row]}
        header={
          <Navbar title={isTitleInBar ? title : undefined}>
            <Currencies darkenBackground {...purse} style={styles.purse} />
          </Navbar>
        }
      >
        <View style={styles.stage}>
          {!isTitleInBar && (
            <ThemedText variant="title" role="heading" style={styles.title}>
              {title}
            </ThemedText>
          )}
          {children}
        </View>
        {(isLow || controls !== undefined) && (
          <View style={[styles.controls, isLow ? {width: CONTROLS_WIDTH} : {height: CONTROLS_HEIGHT}]}>{controls}</View>
        )}
      </Screen>
    </ThemeProvider>
  )
}

/** Light that turns behind a prize. Its parent centres it. */
export const Rays = ({size}: {size: number}) => (
  <Motion name="zoomIn" duration={500} style={styles.rays}>
    <Motion name="spin" duration={24_000} repeat={Infinity}>
      <Picture name="light_rays" size={size} />
    </Motion>
  </Motion>
)

/**
 * The rays are out of the layout's flow and take no touches, so the light neither shifts the prize
 * nor catches presses meant for what it covers.
 */
const styles = StyleSheet.create({
  page: painted('radial-gradient(ellipse closest-side, #6b4fb866, #6b4fb800)'),
  purse: {marginLeft: 'auto'},
  row: {flexDirection: 'row'},
  stage: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  title: {marginBottom: 24, textAlign: 'center'},
  controls: {alignItems: 'center', justifyContent: 'center', gap: 10, paddingHorizontal: 20},
  rays: {position: 'absolute', pointerEvents: 'none'},
})
