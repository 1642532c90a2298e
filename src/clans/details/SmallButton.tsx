/*
 * Draws a compact button with a glyph and a title that locks itself while its work is under way.
 * The press handler goes through a busy hook, whose flag disables the touchable and swaps the
 * glyph for a spinner while the title stays.
 */
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Growing lets the buttons of a wrapped row share its full width, so their widths depend on their
 * neighbours.
 */
const useStyles = themedStyles(({look}) => ({
  button: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
    minHeight: 40,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: look.well,
  },
  pressed: {backgroundColor: look.raised},
}))

interface SmallButtonProps {
  title: string
  glyph: GlyphName
  /**
   * Colours only the glyph; the title and the ground stay as they are.
   */
  isDanger?: boolean | undefined
  /**
   * For rows where the title alone is ambiguous, as when many members each have the same buttons.
   */
  accessibilityLabel?: string
  /** Busy until its promise settles. */
  onPress: () => unknown
}

/** One of many in a wrapping row. */
export function SmallButton({title, glyph, isDanger, accessibilityLabel, onPress}: SmallButtonProps) {
  const styles = useStyles()
  const {look} = useTheme()
  // A handler must return its promise for this to work; one that drops it leaves the button free
  // for another tap straight away.
  const [isBusy, press] = useBusy(onPress)
  return (
    <Touchable
      onPress={press}
      disabled={isBusy}
      accessibilityLabel={accessibilityLabel}
      style={styles.button}
      pressedStyle={styles.pressed}
    >
      {isBusy ? (
        <ThemedActivityIndicator accent />
      ) : (
        <Icon name={glyph} size={14} color={isDanger ? look.danger : look.accent} />
      )}
      <ThemedText variant="caption">{title}</ThemedText>
    </Touchable>
  )
}
