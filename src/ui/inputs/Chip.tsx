/*
 * Small rounded buttons for choosing, with a wrapping row to hold them and a captioned section to
 * go around the row. A chip only shows `isOn` and reports taps; which chips are on, and whether
 * one excludes another, is up to the owner.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {Touchable} from '~/ui/buttons/Touchable'
import {chosenFrame} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface ChipProps {
  label: string
  isOn?: boolean
  disabled?: boolean
  onPress: () => void
  /** In place of the label's text. */
  children?: ReactNode
}

/** A small choice or switch, for a `Chips` row. */
export function Chip({label, isOn, disabled, onPress, children}: ChipProps) {
  const styles = useStyles()
  // The label is read out even when `children` replace its text, so it must still say what the
  // chip does.
  return (
    <Touchable
      accessibilityLabel={label}
      aria-pressed={isOn}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, isOn && styles.on, disabled && styles.waiting]}
    >
      {children ?? <ThemedText variant="caption">{label}</ThemedText>}
    </Touchable>
  )
}

export function Chips({children}: {children: ReactNode}) {
  return <View style={useStyles().chips}>{children}</View>
}

/** A caption above a row of choices. */
export function ChipSection({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={useStyles().section}>
      <ThemedText variant="caption" secondary>
        {title}
      </ThemedText>
      {children}
    </View>
  )
}

/**
 * `on` changes only the border's colour, so a chip keeps its size when chosen and the row doesn't
 * wrap anew.
 */
const useStyles = themedStyles(({look}) => ({
  section: {gap: 4, marginBottom: 12},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, paddingVertical: 2},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    justifyContent: 'center',
    minWidth: 48,
    minHeight: 40,
    paddingHorizontal: 10,
    borderRadius: 20,
    ...chosenFrame,
    backgroundColor: look.well,
  },
  on: {borderColor: look.accent},
  waiting: {opacity: 0.5},
}))
