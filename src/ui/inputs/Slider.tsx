/*
 * Turns a drag, a key or a screen reader's action into a value between two bounds. A touch first
 * has to measure where the area lies on the page; until the answer comes, moves only store their
 * position, and a release only leaves a note that it happened. After that each move reports a
 * value if it differs from the last one, and the release reports the final one. Keys and actions
 * need no measuring and report both at once.
 */
import {useRef, useState} from 'react'
import {View, type GestureResponderEvent, type StyleProp, type ViewStyle} from 'react-native'
import {clamp} from '~/base/numbers'
import {KeyView} from '~/ui/inputs/KeyView'
import {themedStyles} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'
import {FORWARD} from '~/ui/layout/direction'

const useStyles = themedStyles(({look}) => ({
  area: {
    height: 40,
    borderRadius: 20,
    justifyContent: 'center',
    ...webStyle({cursor: 'pointer', touchAction: 'pan-y', userSelect: 'none'}),
  },
  track: {height: 10, borderRadius: 5, backgroundColor: look.well, boxShadow: `0px 0px 0px 1px ${look.wellEdge}`},
  filled: {height: 10, borderRadius: 5, backgroundColor: look.accent},
  knob: {
    position: 'absolute',
    width: 26,
    height: 26,
    marginLeft: -13,
    borderRadius: 13,
    backgroundColor: '#fffdf8',
    boxShadow: `0px 3px 0px ${look.wellEdge}, 0px 0px 0px 1px ${look.wellEdge}`,
  },
}))

interface SliderProps {
  value?: number
  minimumValue?: number
  maximumValue?: number
  /** 0 for any value between. */
  step?: number
  onValueChange?: (value: number) => void
  onSlidingComplete?: (value: number) => void
  accessibilityLabel?: string
  style?: StyleProp<ViewStyle>
}
export function ThemedSlider({
  value = 0,
  minimumValue: from = 0,
  maximumValue: to = 1,
  step = 0,
  onValueChange,
  onSlidingComplete,
  accessibilityLabel,
  style,
}: SliderProps) {
  const styles = useStyles()
  const area = useRef<View>(null)
  // Changes during a gesture without a render of its own. The field last holds the value reported
  // most recently, so that small moves within one step are not reported again.
  const place = useRef({left: 0, width: 1, x: 0, last: value, known: false, released: false})
  const [held, setHeld] = useState<number>()
  // While a drag lasts its own value is shown, so a caller that is slow to hand the value back, or
  // never does, cannot pull the knob away from the finger.
  const shown = clamp(held ?? value, from, to)
  // An empty range puts the knob at the start instead of dividing by zero.
  const part = to > from ? (shown - from) / (to - from) : 0

  // Steps are counted from the lower bound, not from zero: from 1 in steps of 2 come 1, 3 and 5.
  // Rounding to six places removes the dust of binary fractions: with steps of 0.1 from 0, a
  // wanted 0.34 becomes 3 steps, or 0.30000000000000004, and is reported as 0.3.
  const fit = (wanted: number) => {
    const stepped = step ? from + Math.round((wanted - from) / step) * step : wanted
    return Number(clamp(stepped, from, to).toFixed(6))
  }
  const change = (next: number) => {
    if (next === place.current.last) return
    place.current.last = next
    setHeld(next)
    onValueChange?.(next)
  }
  const end = () => {
    setHeld(undefined)
    onSlidingComplete?.(place.current.last)
  }
  // With the area's left edge at 20 and a width of 200, a touch at 70 is a quarter of the way:
  // 0.25 in a range from 0 to 1, or 0.75 where the layout runs from right to left. Positions
  // beyond the ends are clamped by fit.
  const moveTo = (x: number) => {
    place.current.x = x
    if (!place.current.known) return
    const fromLeft = (x - place.current.left) / place.current.width
    change(fit(from + (FORWARD > 0 ? fromLeft : 1 - fromLeft) * (to - from)))
  }
  const start = ({nativeEvent: {pageX}}: GestureResponderEvent) => {
    // Measured anew for each touch, as the area may have moved since the last one, for instance by
    // scrolling.
    Object.assign(place.current, {x: pageX, last: shown, known: false, released: false})
    // The place is told a moment later; a quick tap has ended by then.
    area.current?.measure((_x, _y, width, _height, left) => {
      Object.assign(place.current, {left, width: width || 1, known: true})
      // Takes the stored position rather than the first one, since the finger may have moved on in
      // the meantime.
      moveTo(place.current.x)
      if (place.current.released) end()
    })
  }
  // Ending before the measurement is back would report the value from before the touch, so the
  // measuring callback does it then.
  const release = () => {
    if (place.current.known) end()
    else place.current.released = true
  }
  // Without a step, one press moves by a twentieth of the range: 0.05 from 0 to 1, and 0.25 with
  // PageUp. At a bound nothing changes and nothing is reported.
  const by = (steps: number) => () => {
    place.current.last = shown
    const next = fit(shown + steps * (step || (to - from) / 20))
    if (next !== shown) {
      onValueChange?.(next)
      onSlidingComplete?.(next)
    }
  }
  return (
    <KeyView
      ref={area}
      role="slider"
      accessible
      focusable
      tabIndex={0}
      accessibilityLabel={accessibilityLabel}
      aria-valuemin={from}
      aria-valuemax={to}
      aria-valuenow={shown}
      accessibilityActions={[{name: 'increment'}, {name: 'decrement'}]}
      onAccessibilityAction={({nativeEvent: {actionName}}) => by(actionName === 'increment' ? 1 : -1)()}
      keys={{
        ArrowRight: by(FORWARD),
        ArrowUp: by(1),
        ArrowLeft: by(-FORWARD),
        ArrowDown: by(-1),
        PageUp: by(5),
        PageDown: by(-5),
      }}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={start}
      onResponderMove={({nativeEvent}) => moveTo(nativeEvent.pageX)}
      onResponderRelease={release}
      onResponderTerminate={release}
      style={[styles.area, style]}
    >
      <View style={styles.track}>
        <View style={[styles.filled, {width: `${part * 100}%`}]} />
      </View>
      <View style={[styles.knob, {start: `${part * 100}%`}]} />
    </KeyView>
  )
}
