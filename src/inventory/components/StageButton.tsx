/*
 * Draws a round button holding an icon, a text and children, in that order, each of them optional.
 * The label is what assistive technology reads, so it is required even when a text is shown.
 * Presses go through useBusy, whose flag is reported as aria-busy.
 */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import type {GlyphName} from '~assets/out/glyphs'

export const STAGE_BUTTON_SIZE = 42
const STAGE_SHADE = 'rgba(16, 18, 48, 0.74)'
export const STAGE_LANTERN = '#ffb84d'
const INK = '#3a2106'

interface StageButtonProps {
  label: string
  icon?: GlyphName
  text?: string
  /** For a switch or a choice. */
  isOn?: boolean
  onPress: () => unknown
  children?: ReactNode
}

/** A round button that can be read on any background. */
export function StageButton({label, icon, text, isOn, onPress, children}: StageButtonProps) {
  // press can be absent, hence the optional call below; such a tap does nothing.
  const [isBusy, press] = useBusy(onPress)
  // Dark ink goes with the bright background of the on state, white with the dark shade. Children
  // are not given this colour.
  const color = isOn ? INK : 'white'
  return (
    <Touchable
      accessibilityLabel={label}
      aria-pressed={isOn}
      aria-busy={isBusy}
      onPress={() => press?.()}
      style={[styles.button, isOn && styles.on]}
    >
      {icon && <Icon name={icon} size={19} color={color} />}
      {text !== undefined && <ThemedText style={[styles.text, {color}]}>{text}</ThemedText>}
      {children}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: STAGE_BUTTON_SIZE,
    height: STAGE_BUTTON_SIZE,
    borderRadius: STAGE_BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STAGE_SHADE,
  },
  on: {backgroundColor: STAGE_LANTERN},
  text: {fontSize: 17, fontWeight: '800'},
})
