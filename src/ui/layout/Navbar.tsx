/*
 * Draws one row: a back button, a middle part that takes the free width, then the right-hand
 * things. The middle holds the title, the children or both side by side. The right side runs from
 * the third thing to the first, so `rightIcon` stands at the outer end. The bar keeps no state of
 * its own; presses go to the caller's handlers, and back falls to the navigation service when no
 * handler is given.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {strings} from '~/base/texts/strings'
import type {GlyphName} from '~assets/out/glyphs'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {styleConstants} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/**
 * A string is taken for a glyph's name and never shown as words, so text has to come wrapped in an
 * element.
 */
type Item = GlyphName | ReactNode
interface NavbarProps {
  /**
   * An empty string still draws a heading; only undefined leaves it out.
   */
  title?: string
  /** In place of leaving the screen. */
  handleBackPressed?: () => void
  withBorder?: boolean
  /** For bars that lie on a picture. */
  backButtonDarkenBackground?: boolean
  /** A glyph's name, or something drawn. */
  rightIcon?: Item
  /**
   * Without it the icon is drawn but cannot be pressed, and `rightIconLabel` goes unused.
   */
  handleRightIconPressed?: () => void
  rightIconLabel?: string
  right2Icon?: Item
  handleRight2IconPressed?: () => void
  right2IconLabel?: string
  renderRight3Icon?: () => ReactNode
  /** A title of its own making, or more beside it, such as the purse. */
  children?: ReactNode
}

/** The bar at the top of a phone's screens: back, a title, and up to three things at the right. */
export function Navbar({
  title,
  handleBackPressed,
  withBorder,
  backButtonDarkenBackground,
  rightIcon,
  handleRightIconPressed,
  rightIconLabel,
  right2Icon,
  handleRight2IconPressed,
  right2IconLabel,
  renderRight3Icon,
  children,
}: NavbarProps) {
  const {look} = useTheme()
  const item = (content: Item, onPress?: () => void, label?: string) => {
    // Undefined, null and false take no room in the row.
    if (!content) return null
    const drawn = typeof content === 'string' ? <ThemedIcon name={content} size={21} /> : content
    if (!onPress) return <View style={styles.button}>{drawn}</View>
    // A drawn element has no name to fall back on, so a pressable one needs its label from the
    // caller.
    const name = label ?? (typeof content === 'string' ? glyphText(content) : undefined)
    return (
      <Touchable onPress={onPress} accessibilityLabel={name} style={styles.button}>
        {drawn}
      </Touchable>
    )
  }
  return (
    <View style={[styles.bar, withBorder && {backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`}]}>
      <Touchable
        onPress={handleBackPressed ?? (() => NavigationService.back())}
        accessibilityLabel={strings.glyph_arrow_left}
        testID="navbar-back"
        style={[styles.button, backButtonDarkenBackground && styles.darkened]}
      >
        <ThemedIcon name="chevron-left" size={20} color={backButtonDarkenBackground ? 'white' : undefined} />
      </Touchable>
      <View style={styles.middle}>
        {title !== undefined && (
          <ThemedText variant="heading" role="heading" numberOfLines={2} style={styles.title}>
            {title}
          </ThemedText>
        )}
        {typeof children === 'string' ? (
          <ThemedText variant="heading" role="heading" numberOfLines={2} style={styles.title}>
            {children}
          </ThemedText>
        ) : (
          children
        )}
      </View>
      {renderRight3Icon?.()}
      {item(right2Icon, handleRight2IconPressed, right2IconLabel)}
      {item(rightIcon, handleRightIconPressed, rightIconLabel)}
    </View>
  )
}
/**
 * 'chevron-left' becomes the key `glyph_chevron_left`. The cast only quiets the type checker,
 * which therefore cannot notice a glyph that has no text under its key.
 */
const glyphText = (name: string) => strings.getString(`glyph_${name.replaceAll('-', '_')}` as 'glyph_bars')

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: styleConstants.NAVBAR_HEIGHT,
    paddingHorizontal: 4,
    zIndex: 2,
  },
  middle: {
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 4,
  },
  title: {flexShrink: 1, lineHeight: 20},
  button: {
    minWidth: 42,
    height: 42,
    paddingHorizontal: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
  },
  darkened: {backgroundColor: 'rgba(16, 18, 48, 0.55)'},
})
