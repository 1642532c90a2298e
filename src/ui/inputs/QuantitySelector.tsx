/*
 * Shows a number between two step buttons, with optional jumps to either bound; the number is
 * plain text, an input or whatever the caller draws. The caller holds the value: a press or typed
 * text only reports a wanted one, which shows once it comes back in the props. A short press takes
 * one step, while a long press starts a chain of timers that goes on until the button is let go.
 * That chain reads the props through a ref refreshed after each render, so it counts on from the
 * newest value.
 */
import {useEffect, useRef, useState, type ReactNode} from 'react'
import {Pressable, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {clamp} from '~/base/numbers'
import {strings} from '~/base/texts/strings'
import {ThemedTextInput} from '~/ui/inputs/Fields'
import {Icon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface QuantitySelectorProps {
  value: number
  valueMin: number
  valueMax: number
  /**
   * May be told the value it already has, as when a held button has reached its bound.
   */
  onValueChanged: (value: number) => void
  /**
   * Wins over allowCustomAmount if both are given.
   */
  renderValue?: (value: number) => ReactNode
  showButtonMin?: boolean
  showButtonMax?: boolean
  /** The value can be typed. */
  allowCustomAmount?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/**
 * Also how long a button must be down before it counts as held.
 */
const SLOWEST_STEP_MS = 200
const FASTEST_STEP_MS = 25

/** A number with minus and plus. Holding one goes on, faster and faster. */
export function QuantitySelector(props: QuantitySelectorProps) {
  const {
    value,
    valueMin,
    valueMax,
    onValueChanged,
    renderValue,
    showButtonMin,
    showButtonMax,
    allowCustomAmount,
    containerStyle,
  } = props
  const {look} = useTheme()
  const face = {backgroundColor: look.raised, boxShadow: `0px 3px 0px ${look.raisedEdge}`}
  // The timers keep calling the functions of the render in which the hold began. With that
  // render's own props, a hold that started at 5 would report 6 over and over.
  const latest = useRef(props)
  useEffect(() => {
    latest.current = props
  })
  // Kept in a ref, since neither the pace nor the timer is drawn and a change needs no render.
  const held = useRef<{delay: number; timer?: ReturnType<typeof setTimeout>}>({delay: SLOWEST_STEP_MS})
  /** A button that is disabled while it is down never hears that it was let go, so it waits with that. */
  const [down, setDown] = useState(0)
  const rest = () => {
    clearTimeout(held.current.timer)
    held.current = {delay: SLOWEST_STEP_MS}
  }
  const release = () => {
    rest()
    setDown(0)
  }
  // Stops a hold that is cut short by unmounting. The first render's function will do, as it
  // touches nothing but the ref.
  useEffect(() => rest, [])

  const step = (by: number) => {
    const {value: current, valueMin: from, valueMax: to, onValueChanged: tell} = latest.current
    tell(clamp(current + by, from, to))
  }
  const goOn = (by: number) => {
    step(by)
    const {timer} = held.current
    clearTimeout(timer)
    // Each round waits 10 ms less: 190, 180, 170 and so on. The number stored here goes on
    // falling, but the wait stays at 25 once it gets there.
    const delay = held.current.delay - 10
    held.current = {delay, timer: setTimeout(() => goOn(by), Math.max(FASTEST_STEP_MS, delay))}
  }

  const jump = (to: number, label: string, off: boolean) => (
    <Touchable
      disabled={off}
      onPress={() => onValueChanged(to)}
      accessibilityLabel={label}
      style={[styles.button, face, off && styles.off]}
    >
      <ThemedText style={styles.bound}>{label}</ThemedText>
    </Touchable>
  )
  // At its bound a button is disabled unless it is the one being pressed: a held plus that reaches
  // the maximum stays enabled while down is 1, hears the release, and only then goes off. The edge
  // style drops the outer margin where no jump button stands beside it.
  const hold = (by: number, off: boolean, edge?: object | false) => (
    <Pressable
      role="button"
      disabled={off && down !== by}
      accessibilityLabel={by < 0 ? strings.quantity_less : strings.quantity_more}
      {...{delayPressIn: 0}}
      delayLongPress={SLOWEST_STEP_MS}
      onPressIn={() => setDown(by)}
      onPressOut={release}
      // On press, not on press-in: Android's screen reader triggers the former alone.
      onPress={() => step(by)}
      onLongPress={() => goOn(by)}
      style={[styles.button, face, edge, off && styles.off]}
    >
      <Icon name={by < 0 ? 'minus' : 'plus'} size={16} color={look.accent} />
    </Pressable>
  )
  // Not a plain equality, so that a value outside the bounds switches the button off too.
  const atMin = value <= valueMin
  const atMax = value >= valueMax
  return (
    <View style={[styles.row, containerStyle]}>
      {showButtonMin && jump(valueMin, String(valueMin), atMin)}
      {hold(-1, atMin, !showButtonMin && {marginStart: 0})}
      {renderValue ? (
        renderValue(value)
      ) : allowCustomAmount ? (
        <Amount {...props} />
      ) : (
        <ThemedText aria-live="polite" style={styles.value}>
          {value}
        </ThemedText>
      )}
      {hold(1, atMax, !showButtonMax && {marginEnd: 0})}
      {showButtonMax && jump(valueMax, strings.quantity_max, atMax)}
    </View>
  )
}

function Amount({value, valueMin, valueMax, onValueChanged}: QuantitySelectorProps) {
  /** While nothing is typed the least counts: on phones the field may keep the focus when a button is pressed. */
  const [isEmpty, setIsEmpty] = useState(false)
  // With bounds of 1 and 50, "12" reports 12 and "80" reports 50. An emptied field reports 1 but
  // stays blank until something is typed, the value moves off 1 or the field loses the focus.
  const typed = (text: string) => {
    const read = parseInt(text, 10)
    setIsEmpty(Number.isNaN(read))
    onValueChanged(Number.isNaN(read) ? valueMin : clamp(read, valueMin, valueMax))
  }
  return (
    <ThemedTextInput
      accessibilityLabel={strings.common_amount}
      hitSlop={6}
      inputMode="numeric"
      maxLength={3}
      selectTextOnFocus
      style={styles.amount}
      value={isEmpty && value === valueMin ? '' : String(value)}
      onChangeText={typed}
      onBlur={() => setIsEmpty(false)}
    />
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  button: {
    minWidth: 42,
    minHeight: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    paddingVertical: 6,
    paddingHorizontal: 9,
    margin: 4,
  },
  off: {opacity: 0.4},
  bound: {fontWeight: '800'},
  value: {fontSize: 18, fontWeight: '800', marginHorizontal: 12, minWidth: 22, textAlign: 'center'},
  amount: {width: 35, fontSize: 18, fontWeight: '800', textAlign: 'center'},
})
