import {useEffect, useRef} from 'react'
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {labelled, wordsOf} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useShape, type Shape} from '~/game/screen/layouts/shape'
import {introWasVisited} from '~/intros/state'
import type {ImageSource} from '~/platform/services'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import type {Mover} from '~/ui/sharedProps'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

export interface ControlBarItemProps {
  /** What the button does, for those who don't see the picture. */
  readonly label: string
  /** The word under the picture, of about eight letters. Without one it is the label, cut off where it is too long. */
  readonly caption?: string | undefined
  /** Without it the button only shows something. */
  readonly onPress?: () => unknown
  readonly disabled?: boolean
  /** What it switches is on. */
  readonly highlight?: boolean
  readonly imageSrc?: PictureName | ImageSource
  /** The picture takes the colour of the bar. */
  readonly tintImage?: boolean
  readonly icon?: GlyphName
  /** A count in the corner; 0 is one too. It flashes when it changes. */
  readonly text?: string | number | undefined
  readonly disableTextAnimation?: boolean
  /** The button is marked as new until this has been visited. */
  readonly introId?: string
}

const SMALL = {width: 47, height: 44, picture: 22, fontSize: 10}
const LARGE = {width: 72, height: 60, picture: 30, fontSize: 13}
const SIZES: Readonly<Record<Shape, typeof SMALL>> = {
  smallPhone: SMALL,
  sideways: {...SMALL, width: 54},
  // Seven fit side by side, so that a role's second ability is not hidden.
  phone: {width: 47, height: 52, picture: 26, fontSize: 11},
  tablet: LARGE,
  twoColumns: LARGE,
  threeColumns: LARGE,
}

/** Chinese and Japanese put no spaces between words, so any part of a label can be one. */
const WITHOUT_SPACES = /[\u3040-\u30FF\u4E00-\u9FFF]/

/**
 * Speech control finds a button by the word on it, so its name has to contain that word, whole: in many languages
 * it stands in the label with an ending.
 */
function accessibleName({label, caption = label, text}: ControlBarItemProps) {
  const hasCaption = WITHOUT_SPACES.test(caption)
    ? label.includes(caption)
    : ` ${wordsOf(label)} `.includes(` ${wordsOf(caption)} `)
  const name = hasCaption ? label : labelled(caption, label)
  return text === undefined || text === '' ? name : labelled(name, text)
}

/** Every button of the control bars; larger in wide windows. By day and at night it takes the colours of the theme around it. */
export function ControlBarItemCommon(props: ControlBarItemProps) {
  const {
    label,
    caption = label,
    onPress,
    disabled = false,
    highlight,
    imageSrc,
    tintImage,
    icon,
    text,
    disableTextAnimation = false,
    introId,
  } = props
  const styles = useStyles()
  const {look} = useTheme()
  const {width, height, picture: size, fontSize} = SIZES[useShape()]
  const isNew = useQuery(state => !!introId && !introWasVisited(introId)(state))
  const content = useRef<Mover>(null)
  const before = useRef(text)
  useEffect(() => {
    if (before.current !== text && !disableTextAnimation) void content.current?.play('glow', {duration: 800, repeat: 5})
    before.current = text
  }, [text, disableTextAnimation])

  const isOn = highlight && !disabled
  const color = isOn ? look.page : look.muted
  const picture = typeof imageSrc === 'string' ? {name: imageSrc} : {source: imageSrc}
  return (
    <View style={disabled && styles.disabled}>
      <Touchable
        onPress={onPress}
        disabled={disabled}
        style={[styles.button, {minWidth: width, maxWidth: 1.5 * width, height}, isOn && styles.on]}
        role={onPress ? 'button' : 'img'}
        accessibilityLabel={accessibleName(props)}
        aria-pressed={onPress && highlight}
      >
        <Motion ref={content} style={[styles.content, {height: size}]}>
          {imageSrc && <Picture {...picture} size={size} tint={tintImage ? color : undefined} />}
          {icon && <Icon name={icon} size={size - 4} color={color} />}
        </Motion>
        <ThemedText
          variant="caption"
          numberOfLines={1}
          maxFontSizeMultiplier={1}
          style={[styles.caption, {fontSize, lineHeight: fontSize + 3, color: isOn ? look.page : look.text}]}
        >
          {caption}
        </ThemedText>
      </Touchable>
      {text !== undefined && (
        <View style={styles.badge} aria-hidden>
          <ThemedText variant="caption" maxFontSizeMultiplier={1} style={styles.count}>
            {text}
          </ThemedText>
        </View>
      )}
      {isNew && !disabled && (
        <View style={styles.new} aria-hidden>
          <ThemedText variant="caption" maxFontSizeMultiplier={1} style={styles.newText}>
            {strings.control_new}
          </ThemedText>
        </View>
      )}
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  button: {
    justifyContent: 'center',
    paddingHorizontal: 4,
    paddingTop: 2,
    borderRadius: 14,
    backgroundColor: look.raised,
    borderBottomWidth: 3,
    borderColor: look.raisedEdge,
  },
  on: {backgroundColor: look.accent, borderColor: look.accentEdge},
  disabled: {opacity: 0.4},
  content: {alignItems: 'center', justifyContent: 'center'},
  caption: {textAlign: 'center'},
  badge: {
    position: 'absolute',
    top: -5,
    right: -3,
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
    borderWidth: 2,
    borderColor: look.raisedEdge,
    pointerEvents: 'none',
  },
  count: {fontSize: 12, lineHeight: 16},
  new: {
    position: 'absolute',
    top: -5,
    left: -3,
    paddingHorizontal: 4,
    borderRadius: 6,
    backgroundColor: colors.accent,
    pointerEvents: 'none',
  },
  newText: {fontSize: 9, lineHeight: 12, color: colors.textDark},
}))
