/*
 * Draws how far along something is: plain bars, XP bars with words, and the badge of a level.
 * `XPBarSimple` and `XPBar` only work out a value, an end and, for the former, colours;
 * `ProgressBar` does the drawing, with `percentOf` turning the two numbers into the width of the
 * filled part. `LevelIcon` stands apart and lays the number over the picture that `rankPicture`
 * picks. Nothing here holds state, so a bar moves only when its owner passes new numbers.
 */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {clamp} from '~/base/numbers'
import {strings} from '~/base/texts/strings'
import {LEVELS} from '~/core/records/levels'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {styleConstants} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'
import type {PictureName} from '~assets/out/pictures'

const styles = StyleSheet.create({
  bar: {width: '100%', height: 16, borderRadius: 8, overflow: 'hidden', justifyContent: 'center'},
  thin: {height: 10},
  filled: {
    position: 'absolute',
    left: 0,
    top: 0,
    bottom: 0,
    borderRadius: 8,
    ...webStyle({transitionProperty: 'width', transitionDuration: '300ms'}),
  },
  values: {fontSize: 12, lineHeight: 16, fontWeight: '800', textAlign: 'center', backgroundColor: 'transparent'},
  badge: {alignItems: 'center', justifyContent: 'center'},
  level: {position: 'absolute', color: 'white', fontWeight: '800', textAlign: 'center'},
  own: {gap: 5},
})
/** Whole percents; a bar without an end is empty. */
const percentOf = (value: number, end: number) => (end > 0 ? clamp(Math.round((value / end) * 100), 0, 100) : 0)

interface ProgressBarProps {
  value: number
  end: number
  color?: string
  background?: string
  /** Only where no words in or beside the bar say how far it is: a screen reader would add a bare percentage to them. */
  label?: string
  style?: StyleProp<ViewStyle>
  children?: React.ReactNode
}
/**
 * Without children the bar shrinks from 16 to 10 points, as no text has to fit. `style` comes last
 * and can override the height and the ground.
 */
export function ProgressBar({value, end, color, background, label, style, children}: ProgressBarProps) {
  const {look} = useTheme()
  // 45 of 60 gives 75, and 70 of 60 is held at 100. The width and `aria-valuenow` share this
  // number, so what is seen and what is read out agree.
  const percent = percentOf(value, end)
  return (
    <View
      {...(label && {
        role: 'progressbar',
        accessibilityLabel: label,
        'aria-valuemin': 0,
        'aria-valuemax': 100,
        'aria-valuenow': percent,
      })}
      style={[styles.bar, !children && styles.thin, {backgroundColor: background ?? look.well}, style]}
    >
      <View style={[styles.filled, {width: `${percent}%`, backgroundColor: color ?? look.accent}]} />
      {children}
    </View>
  )
}

interface XPBarSimpleProps {
  currentXP: number
  endXP: number
  showXPText?: boolean
  xpText?: string
  completed?: boolean
  background?: string
}
export function XPBarSimple({currentXP, endXP, showXPText, xpText, completed, background}: XPBarSimpleProps) {
  const {isDark, look} = useTheme()
  const blue = isDark ? colors.xpBarBlueDark : colors.xpBarBlue
  // `xpText` counts only with `showXPText`, and an empty one falls back to the common unit. No
  // space is put before the unit, so a text that needs one must bring it.
  const words = `${currentXP}/${endXP}${showXPText ? xpText || strings.xp_unit : ''}`
  return (
    <ProgressBar
      value={currentXP}
      end={endXP}
      color={completed ? colors.gold : blue}
      background={background ?? (isDark ? look.well : look.line)}
    >
      <ThemedText style={[styles.values, completed && {color: colors.textDark}]}>{words}</ThemedText>
    </ProgressBar>
  )
}

interface XPBarProps {
  player: {readonly level?: number; readonly xpUntilNextLevel?: number}
}
/** The player's way to the next level. */
export function XPBar({player: {level = 1, xpUntilNextLevel = 0}}: XPBarProps) {
  // Levels past the end of the table use its last entry. The larger number wins, so the value
  // below can't turn negative: with 500 needed and 120 left the bar stands at 380 of 500, or 76%;
  // with 600 left it is 0 of 600.
  const needed = Math.max((LEVELS[level - 1] ?? LEVELS.at(-1)!).xp!, xpUntilNextLevel)
  return (
    <View style={styles.own}>
      <ProgressBar value={needed - xpUntilNextLevel} end={needed} />
      <ThemedText variant="small">
        {strings.formatString(strings.level_xp_left, xpUntilNextLevel, level + 1)}
      </ThemedText>
    </View>
  )
}

/** From level 420 on the bands grow wider. */
export function rankPicture(level: number): PictureName {
  if (level >= 1000) return 'rank_last'
  // Ten levels share a picture up to 419: level 57 gives 5 + 1, so `rank_06`. Levels 420 to 499
  // all give 43, and from 500 each hundred has its own: 44 for 500, 48 for 999. A hidden, negative
  // level counts as 0 and gets `rank_01`.
  const band = level < 420 ? Math.floor(Math.max(level, 0) / 10) + 1 : level < 500 ? 43 : 39 + Math.floor(level / 100)
  return `rank_${String(band).padStart(2, '0')}` as PictureName
}
interface LevelIconProps {
  level: number
  width: number
  onPress?: () => void
  containerStyle?: StyleProp<ViewStyle>
}
export function LevelIcon({level, width, onPress, containerStyle}: LevelIconProps) {
  // Four digits need smaller type: at width 40, level 999 is set in 14.8 and level 1000 in 11.2.
  const fontSize = width * (level < 1000 ? 0.37 : 0.28)
  const lower = level < 60 && {transform: [{translateY: width / 8}]}
  // A negative level means hidden: it is read out as such and drawn as "?".
  const label = level < 0 ? strings.level_hidden : strings.formatString(strings.level_label, level)
  const icon = (
    <>
      <Picture name={rankPicture(level)} size={width} />
      <ThemedText style={[styles.level, styleConstants.commonStyles.textOutline, {fontSize}, lower]}>
        {level < 0 ? '?' : level}
      </ThemedText>
    </>
  )
  // It often lies within a button, where a disabled one of its own would swallow the tap.
  return onPress ? (
    <Touchable
      noSound
      hitSlop={Math.max(0, (44 - width) / 2)}
      onPress={onPress}
      style={[styles.badge, containerStyle]}
      accessibilityLabel={label}
      testID="level-icon"
    >
      {icon}
    </Touchable>
  ) : (
    <View role="img" accessibilityLabel={label} style={[styles.badge, containerStyle]}>
      {icon}
    </View>
  )
}
