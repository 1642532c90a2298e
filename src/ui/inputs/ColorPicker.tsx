/*
 * Lets a colour be chosen on two pads, one for shade and one for hue, or typed as hex digits. All
 * three ways meet in `move`, which stores the colour as HSV and reports it as hex once the choice
 * is finished. During a drag only the picker's own state changes, so the owner hears of the colour
 * at the release. `Pad` knows nothing of colours: it turns touches, keys and accessibility actions
 * into places from 0 to 1.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View, type GestureResponderEvent, type StyleProp, type ViewStyle} from 'react-native'
import {clamp} from '~/base/numbers'
import {strings} from '~/base/texts/strings'
import {TextField} from '~/ui/inputs/Fields'
import {hexToHsv, hsvToHex, type Hsv} from '~/ui/inputs/hsv'
import {KeyView} from '~/ui/inputs/KeyView'
import {painted, webStyle} from '~/ui/webStyle'
import {unmirroredProps, unmirroredStyle} from '~/ui/layout/direction'

interface ColorPickerProps {
  value: string
  /** After each finished choice, with "#RRGGBB". */
  onChange: (color: string) => void
  textInputEnabled?: boolean
  style?: StyleProp<ViewStyle>
}

const HEX = /^#?([0-9a-f]{6})$/i

export function ColorPicker({value, onChange, textInputEnabled = true, style}: ColorPickerProps) {
  // Held as HSV, because greys and black have no hue to come back to.
  const [hsv, setHsv] = useState(() => hexToHsv(value))
  const [seenValue, setSeenValue] = useState(value)
  // What stands in the field while it is being edited; undefined shows the current colour instead.
  const [typed, setTyped] = useState<string>()
  const color = hsvToHex(hsv)
  // Takes over a new `value` while rendering; `seenValue` makes this happen once per change. When
  // the owner merely hands back what `onChange` reported, the HSV stays as it is: reading a grey
  // back from its hex would lose the hue and make the hue knob jump.
  if (value !== seenValue) {
    setSeenValue(value)
    if (value.toUpperCase() !== color) setHsv(hexToHsv(value))
  }

  const move = (next: Hsv, isFinished: boolean) => {
    setHsv(next)
    setTyped(undefined)
    if (isFinished) onChange(hsvToHex(next))
  }
  // Incomplete text is only kept, not reported. `setTyped` must come after `move`, which clears
  // it; the other way round the field would rewrite "c2661e" as "#C2661E" under the player's
  // cursor.
  const type = (text: string) => {
    const digits = HEX.exec(text.trim())?.[1]
    if (digits) move(hexToHsv(`#${digits}`), true)
    setTyped(text)
  }
  const pureHue = hsvToHex({h: hsv.h, s: 1, v: 1})
  return (
    <View style={[styles.picker, style]}>
      <Pad
        label={strings.color_shade}
        valueText={color}
        x={hsv.s}
        y={1 - hsv.v}
        knobColor={color}
        onMove={(x, y, isFinished) => move({h: hsv.h, s: x, v: 1 - y}, isFinished)}
        style={[styles.shades, {backgroundColor: pureHue}]}
      />
      <Pad
        label={strings.color_hue}
        x={hsv.h / 360}
        knobColor={pureHue}
        onMove={(x, _, isFinished) => move({...hsv, h: x * 360}, isFinished)}
        style={styles.hues}
      />
      {textInputEnabled && (
        <TextField
          accessibilityLabel={strings.color_hex}
          value={typed ?? color}
          onChangeText={type}
          onBlur={() => setTyped(undefined)}
          maxLength={7}
          autoCapitalize="characters"
          autoCorrect={false}
          right={<View style={[styles.swatch, {backgroundColor: color}]} />}
        />
      )}
    </View>
  )
}

interface PadProps {
  label: string
  valueText?: string
  /** The knob's place, from 0 to 1. Without `y` it moves sideways only. */
  x: number
  y?: number
  knobColor: string
  onMove: (x: number, y: number, isFinished: boolean) => void
  style: StyleProp<ViewStyle>
}

/**
 * 40 steps from edge to edge; on the hue pad one step is 9 degrees.
 */
const STEP = 0.025

function Pad({label, valueText, x, y, knobColor, onMove, style}: PadProps) {
  // The pad's place on the page and its size. The 1s keep `follow` from dividing by zero before
  // the first layout.
  const box = useRef({left: 0, top: 0, width: 1, height: 1})
  const follow = ({nativeEvent: {pageX, pageY}}: GestureResponderEvent, isFinished: boolean) => {
    const {left, top, width, height} = box.current
    onMove(clamp((pageX - left) / width, 0, 1), clamp((pageY - top) / height, 0, 1), isFinished)
  }
  const grab = (event: GestureResponderEvent) => {
    const {pageX, pageY, locationX, locationY} = event.nativeEvent
    // Page position less the position within the pad gives the pad's corner: 130 - 30 = 100. A
    // later move to 250 on a pad 200 wide then gives 0.75. The knob takes no pointer events,
    // otherwise the inner position could be measured from the knob.
    Object.assign(box.current, {left: pageX - locationX, top: pageY - locationY})
    follow(event, false)
  }
  // Each step counts as a finished choice. `nudge(0, 0)` uses this when a drag is broken off: it
  // reports the last place, so the owner doesn't miss the colour already shown.
  const nudge = (right: number, down: number) => () =>
    onMove(clamp(x + right * STEP, 0, 1), clamp((y ?? 0) + down * STEP, 0, 1), true)
  return (
    <KeyView
      role="slider"
      accessible
      tabIndex={0}
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(x * 100)}
      aria-valuetext={valueText}
      accessibilityActions={[{name: 'increment'}, {name: 'decrement'}]}
      onAccessibilityAction={({nativeEvent: {actionName}}) => nudge(actionName === 'increment' ? 1 : -1, 0)()}
      keys={{ArrowLeft: nudge(-1, 0), ArrowRight: nudge(1, 0), ArrowUp: nudge(0, -1), ArrowDown: nudge(0, 1)}}
      onLayout={({nativeEvent: {layout}}) => Object.assign(box.current, {width: layout.width, height: layout.height})}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={grab}
      onResponderMove={event => follow(event, false)}
      onResponderRelease={event => follow(event, true)}
      onResponderTerminate={nudge(0, 0)}
      {...unmirroredProps}
      style={[styles.pad, unmirroredStyle, style]}
    >
      <View style={[styles.knob, {left: `${x * 100}%`, top: `${(y ?? 0.5) * 100}%`, backgroundColor: knobColor}]} />
    </KeyView>
  )
}

const styles = StyleSheet.create({
  picker: {gap: 16, paddingVertical: 8},
  pad: {borderRadius: 14, ...webStyle({cursor: 'pointer', touchAction: 'none', userSelect: 'none'})},
  shades: {
    height: 170,
    ...painted('linear-gradient(to top, #000000, #00000000), linear-gradient(to right, #ffffff, #ffffff00)'),
  },
  hues: {height: 28, ...painted('linear-gradient(to right, #f00, #ff0, #0f0, #0ff, #00f, #f0f, #f00)')},
  knob: {
    position: 'absolute',
    width: 28,
    height: 28,
    margin: -14,
    borderRadius: 14,
    borderWidth: 3,
    borderColor: 'white',
    boxShadow: '0px 1px 4px rgba(6, 8, 28, 0.6)',
    pointerEvents: 'none',
  },
  swatch: {width: 44, height: 28, borderRadius: 9},
})
