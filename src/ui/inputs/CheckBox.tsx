/*
 * Two controls for a yes or no: a check box, which can also look like a radio button, and a switch
 * with a title and an optional description. Neither keeps the state itself. A tap goes to the
 * owner's callback, and the mark or the knob moves once the new `checked` or `value` comes back as
 * a prop.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {Icon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'
import {FORWARD} from '~/ui/layout/direction'

/**
 * The knob's way follows from the track: 50 wide, less 3 of padding on both sides and the knob's
 * 24, leaves the 20 in `over`. Change one of these and the others must follow. `FORWARD` gives the
 * shift its direction.
 */
const useStyles = themedStyles(({look}) => ({
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: 2, minHeight: 40},
  box: {
    width: 24,
    height: 24,
    marginRight: 2,
    borderRadius: 7,
    borderWidth: 2.5,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: look.accent,
  },
  round: {borderRadius: 12},
  dot: {width: 11, height: 11, borderRadius: 6},
  title: {marginLeft: 8, textAlign: 'left', flexShrink: 1},
  setting: {flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 48},
  words: {flex: 1, gap: 1},
  track: {
    width: 50,
    height: 30,
    borderRadius: 15,
    padding: 3,
    backgroundColor: look.wellEdge,
    ...webStyle({transitionProperty: 'background-color', transitionDuration: '140ms'}),
  },
  on: {backgroundColor: look.accent},
  knob: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: '#fffdf8',
    boxShadow: '0px 2px 0px rgba(0, 0, 0, 0.18)',
    ...webStyle({transitionProperty: 'transform', transitionDuration: '140ms'}),
  },
  over: {transform: [{translateX: 20 * FORWARD}]},
  off: {opacity: 0.45},
}))

interface CheckBoxProps {
  checked?: boolean
  /**
   * Shown beside the box and also used as its accessibility label, so without it a screen reader
   * gets no name from here.
   */
  title?: string
  /** One of several. */
  radio?: boolean
  /**
   * Gets no new value, unlike the switch's `onValueChange`; the owner works it out from its own
   * state.
   */
  onPress?: () => void
  disabled?: boolean
  containerStyle?: StyleProp<ViewStyle>
}
/** Changes only when its owner changes `checked`. */
export function ThemedCheckBox({checked = false, title, radio, onPress, disabled, containerStyle}: CheckBoxProps) {
  const styles = useStyles()
  const {look} = useTheme()
  // A chosen check box fills its whole square and puts the check on it in the card's colour. A
  // radio button keeps its ring empty and gets a dot instead.
  return (
    <Touchable
      role={radio ? 'radio' : 'checkbox'}
      aria-checked={checked}
      accessibilityLabel={title}
      onPress={onPress}
      disabled={disabled}
      style={[styles.row, containerStyle]}
    >
      <View style={[styles.box, radio && styles.round, checked && !radio && styles.on]}>
        {checked &&
          (radio ? <View style={[styles.dot, styles.on]} /> : <Icon name="check" size={14} color={look.card} />)}
      </View>
      {title !== undefined && <ThemedText style={styles.title}>{title}</ThemedText>}
    </Touchable>
  )
}

interface SwitchProps {
  value: boolean
  onValueChange: (value: boolean) => void
  title: string
  description?: string
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}
/** A setting that takes effect at once; the whole row can be tapped. */
export function ThemedSwitch({value, onValueChange, title, description, disabled, style}: SwitchProps) {
  const styles = useStyles()
  // The new value is the opposite of the `value` last drawn, so an owner that ignores the call
  // leaves the switch where it was.
  return (
    <Touchable
      role="switch"
      aria-checked={value}
      accessibilityLabel={title}
      onPress={() => onValueChange(!value)}
      disabled={disabled}
      style={[styles.setting, disabled && styles.off, style]}
    >
      <View style={styles.words}>
        <ThemedText>{title}</ThemedText>
        {description && (
          <ThemedText variant="small" secondary>
            {description}
          </ThemedText>
        )}
      </View>
      <View style={[styles.track, value && styles.on]}>
        <View style={[styles.knob, value && styles.over]} />
      </View>
    </Touchable>
  )
}
