/*
 * Draws the app's push button with a raised edge, optional icon, picture and subtitle. The press
 * handler goes through `useBusy`, whose busy state is joined with `loading` into one waiting
 * state: that blocks presses, makes the content invisible and shows a spinner in its place. Looks
 * are layered as style lists in which later entries win, so the order of those lists decides
 * between conflicting props.
 */
import {
  ActivityIndicator,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import type {ImageSource} from '~/platform/services'
import type {GlyphName} from '~assets/out/glyphs'
import {useBusy} from '~/ui/buttons/busy'
import {EDGE} from '~/ui/layout/Card'
import {Icon} from '~/ui/pictures/Icon'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable, type TouchProps} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {gradient, painted, webStyle} from '~/ui/webStyle'

/**
 * The raised edge is an unblurred shadow `EDGE` pixels below the button, and the bottom margin
 * keeps room for it. A pressed button moves down by `EDGE - 1` and keeps 1 pixel of shadow, so its
 * lower rim stays put: were `EDGE` 4, 3 + 1 is 4 again.
 */
const useStyles = themedStyles(({look, isDark}) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 20,
    paddingVertical: 8,
    marginBottom: EDGE,
    borderRadius: 15,
    backgroundColor: look.raised,
    boxShadow: `0px ${EDGE}px 0px ${look.raisedEdge}`,
    ...webStyle({transitionProperty: 'transform, box-shadow', transitionDuration: '70ms'}),
  },
  filled: {
    backgroundColor: '#f7ac51',
    ...gradient('#ffc57c', '#f3a23d'),
    boxShadow: `0px ${EDGE}px 0px ${isDark ? '#a8611a' : '#b96d20'}`,
  },
  medium: {minHeight: 38, paddingHorizontal: 14, paddingVertical: 5, borderRadius: 12},
  large: {minHeight: 60, borderRadius: 18, paddingHorizontal: 28, width: '100%', maxWidth: 340, alignSelf: 'center'},
  flat: {backgroundColor: 'transparent', boxShadow: 'none'},
  sunk: {transform: [{translateY: EDGE - 1}], boxShadow: `0px 1px 0px ${look.raisedEdge}`},
  sunkFilled: {transform: [{translateY: EDGE - 1}], boxShadow: '0px 1px 0px #a8611a'},
  sunkFlat: {backgroundColor: look.well},
  off: {
    backgroundColor: look.well,
    boxShadow: `0px ${EDGE}px 0px ${isDark ? look.raisedEdge : look.wellEdge}`,
    ...painted('none'),
  },
  offText: {color: colors.gray},
  waiting: {opacity: 0},
  spinner: {position: 'absolute'},
  title: {color: look.text, fontWeight: '800', textAlign: 'center', flexShrink: 1},
  texts: {flexShrink: 1},
  subtitle: {fontSize: 12.5, lineHeight: 16, fontWeight: '700', textAlign: 'center', opacity: 0.85},
  accent: {color: look.accent},
  onFilled: {color: '#3a2106'},
  largeTitle: {fontSize: 19, letterSpacing: 0.4},
  hint: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 14,
    height: 14,
    borderRadius: 7,
    backgroundColor: '#e2574c',
    borderWidth: 2,
    borderColor: look.page,
  },
}))

export interface MainButtonProps extends Omit<TouchProps, 'onPress' | 'children'> {
  title: string
  /** A line below the title, in smaller type. */
  subtitle?: string | undefined
  /** What gives a promise keeps the button busy until it is done, and takes no second tap. */
  onPress?: (event: GestureResponderEvent) => unknown
  /** What a press is for, where that changes: busy with one task, the button is free for the next. */
  task?: unknown
  /** The one thing to do here. */
  isFilled?: boolean
  /**
   * Has no effect on a filled button, whose own text colour goes first.
   */
  isAccent?: boolean
  /** Lies flat, as a link does. */
  noBorder?: boolean
  /**
   * Waiting that the caller knows of; it works alongside the busy state from `onPress`, and either
   * one is enough.
   */
  loading?: boolean
  medium?: boolean
  /**
   * Wins over `medium` when both are set, being later in the style list.
   */
  large?: boolean
  /**
   * Compared with `undefined`, so that 0 counts as a given width.
   */
  minWidth?: number | '100%'
  /**
   * Reaches the title alone. On a disabled button its colour gives way to the gray one.
   */
  titleStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  icon?: {name: GlyphName}
  imageSource?: ImageSource
  /**
   * A dot at the upper right corner. It stays visible while the button waits.
   */
  showHint?: boolean
}

export function MainButton({
  title,
  subtitle,
  onPress,
  task,
  isFilled,
  isAccent,
  noBorder,
  disabled,
  loading = false,
  medium,
  large,
  minWidth,
  titleStyle,
  style,
  icon,
  imageSource,
  showHint,
  ...rest
}: MainButtonProps) {
  const styles = useStyles()
  const [busy, press] = useBusy(onPress, task)
  const waiting = loading || busy
  const text = [
    styles.title,
    isFilled ? styles.onFilled : isAccent && styles.accent,
    large && styles.largeTitle,
    titleStyle,
    disabled && styles.offText,
  ]
  // Icon, spinner and subtitle need one plain colour, so the choice made for the title is repeated
  // here: disabled before filled before accent. A colour in `titleStyle` is not considered.
  const color = (disabled ? styles.offText : isFilled ? styles.onFilled : isAccent ? styles.accent : styles.title).color
  // The content turns transparent but is still laid out, which keeps the button's size; the
  // spinner is positioned absolutely and takes no room.
  const hidden = waiting && styles.waiting
  // The label is left out when there is a subtitle, since the title alone would leave that line
  // unsaid. `rest` comes after it, so callers can set their own label, but before `onPress` and
  // `disabled`, which they cannot bypass. Waiting disables the button without giving it the gray
  // look, which depends on `disabled` alone.
  return (
    <Touchable
      accessibilityLabel={subtitle ? undefined : title.trim()}
      aria-busy={waiting}
      {...rest}
      onPress={press}
      disabled={disabled || waiting}
      activeOpacity={1}
      style={[
        styles.button,
        isFilled && styles.filled,
        medium && styles.medium,
        large && styles.large,
        minWidth !== undefined && {minWidth},
        disabled && styles.off,
        noBorder && !isFilled && styles.flat,
        style,
      ]}
      pressedStyle={isFilled ? styles.sunkFilled : noBorder ? styles.sunkFlat : styles.sunk}
    >
      {icon && <Icon name={icon.name} size={large ? 24 : 18} color={color} style={hidden} />}
      {imageSource && <Picture source={imageSource} size={large ? 28 : 22} style={hidden} />}
      <View style={[styles.texts, hidden]}>
        <ThemedText style={text} numberOfLines={2}>
          {title}
        </ThemedText>
        {!!subtitle && <ThemedText style={[styles.subtitle, {color}]}>{subtitle}</ThemedText>}
      </View>
      {waiting && <ActivityIndicator aria-hidden color={color} style={styles.spinner} />}
      {showHint && <View style={styles.hint} />}
    </Touchable>
  )
}
