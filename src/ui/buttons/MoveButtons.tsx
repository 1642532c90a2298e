/*
 * Renders an up and a down button that report -1 or 1 through `onMove`. Nothing is moved here: the
 * caller reorders its rows and passes the new position back as `isFirst` and `isLast`.
 */
import {strings} from '~/base/texts/strings'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

interface MoveButtonsProps {
  /** The row's name, for the buttons' labels. */
  title: string
  /**
   * Disables the up button, as `isLast` does the down button; a lone row has both set and cannot
   * move.
   */
  isFirst: boolean
  isLast: boolean
  onMove: (by: -1 | 1) => void
}

/** Up and down, at the end of a row that can be rearranged. */
export function MoveButtons({title, isFirst, isLast, onMove}: MoveButtonsProps) {
  const styles = useStyles()
  // Builds both buttons, with the sign of `by` choosing label and icon.
  const button = (by: -1 | 1, disabled: boolean) => (
    <Touchable
      accessibilityLabel={strings.formatString(by < 0 ? strings.profile_move_up : strings.profile_move_down, title)}
      disabled={disabled}
      onPress={() => onMove(by)}
      style={[styles.button, disabled && styles.disabled]}
    >
      <ThemedIcon name={by < 0 ? 'angle-up' : 'angle-down'} size={18} />
    </Touchable>
  )
  return (
    <>
      {button(-1, isFirst)}
      {button(1, isLast)}
    </>
  )
}

/**
 * May stand below the component, because it is first called on rendering, when the module has been
 * evaluated.
 */
const useStyles = themedStyles(({look}) => ({
  button: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: look.card,
  },
  disabled: {opacity: 0.4},
}))
