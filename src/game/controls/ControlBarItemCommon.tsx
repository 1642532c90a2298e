import {useEffect, useRef} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'
import type {ImageSource} from '~/platform/services'
import {HintDot} from '~/ui/indicators/HintDot'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {TouchableHighlightWithSound} from '~/ui/buttons/Pressable'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import type {Mover} from '~/ui/sharedProps'
import {useIsLargeWindow} from '~/ui/layout/window'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

export interface ControlBarItemProps {
  /** What the button does, for those who don't see the picture. */
  readonly label: string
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
  /** A dot marks the button until this has been visited. */
  readonly introId?: string
  readonly color?: string
  readonly containerStyle?: StyleProp<ViewStyle>
}

/** Every button of the control bars; larger in wide windows. By day and at night it takes the colours of the theme around it. */
export function ControlBarItemCommon(props: ControlBarItemProps) {
  const {
    label,
    onPress,
    disabled = false,
    highlight = false,
    imageSrc,
    tintImage,
    icon,
    text,
    disableTextAnimation = false,
    introId,
    containerStyle,
  } = props
  const styles = useStyles()
  const {look} = useTheme()
  const large = useIsLargeWindow()
  const content = useRef<Mover>(null)
  const before = useRef(text)
  useEffect(() => {
    if (before.current !== text && !disableTextAnimation) void content.current?.play('glow', {duration: 800, repeat: 5})
    before.current = text
  }, [text, disableTextAnimation])

  const isOn = highlight && !disabled
  const color = props.color ?? (isOn ? look.page : look.muted)
  const size = large ? 34 : 28
  const picture = typeof imageSrc === 'string' ? {name: imageSrc} : {source: imageSrc}
  return (
    <TouchableHighlightWithSound
      onPress={onPress}
      disabled={disabled}
      style={[styles.button, large && styles.large, isOn && styles.on, disabled && styles.disabled]}
      accessibilityLabel={text === undefined || text === '' ? label : `${label}: ${text}`}
      aria-selected={highlight}
    >
      <Motion ref={content} style={[styles.content, containerStyle]}>
        {imageSrc && <Picture {...picture} size={size} tint={tintImage ? color : undefined} />}
        {icon && <Icon name={icon} size={size - 4} color={color} />}
        {text !== undefined && (
          <View style={styles.badge}>
            <ThemedText variant="caption" style={styles.count}>
              {text}
            </ThemedText>
          </View>
        )}
      </Motion>
      {introId && !disabled && <HintDot introId={introId} containerStyle={styles.dot} />}
    </TouchableHighlightWithSound>
  )
}

const useStyles = themedStyles(({look, gameColors}) => ({
  button: {
    width: 46,
    height: 46,
    borderRadius: 14,
    backgroundColor: look.raised,
    borderBottomWidth: 3,
    borderColor: look.raisedEdge,
  },
  large: {width: 60, height: 60, borderRadius: 18},
  on: {backgroundColor: gameColors.accent, borderColor: gameColors.accentDark},
  disabled: {opacity: 0.4},
  content: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  badge: {
    position: 'absolute',
    top: -7,
    right: -7,
    minWidth: 22,
    height: 22,
    borderRadius: 11,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
    borderWidth: 2,
    borderColor: look.raisedEdge,
  },
  count: {lineHeight: 17},
  dot: {top: -4, left: -4},
}))
