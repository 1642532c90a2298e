/** Small pieces that the list, the editor and their dialogs share. */
import type {ReactNode} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'
import {Card} from '~/ui/layout/Card'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * `alt` is left out where the role's name is written beside the picture, as in `RoleTile`.
 */
export const RoleMedal = ({role, size, alt}: {readonly role: Role; readonly size: number; readonly alt?: string}) => (
  <EquippedRoleIconImage role={role} small style={{width: size, height: size}} alt={alt} />
)

/**
 * Keyed by position because a game can hold the same role several times.
 */
export function RoleMedals({roles, size = 32}: {readonly roles: readonly Role[]; readonly size?: number}) {
  return (
    <View style={useStyles().medals}>
      {roles.map((role, index) => (
        <RoleMedal key={index} role={role} size={size} alt={role.name} />
      ))}
    </View>
  )
}

/** Needs smaller type to fit the tile. */
const LONG_WORD = /\S{9}|\u00ad/

interface RoleTileProps {
  readonly role: Role
  /**
   * Leaving it out is not the same as false: false makes an unchecked box, undefined makes no
   * check box at all.
   */
  readonly isChosen?: boolean
  /** Takes a quarter of a dialog's width, or a third on the smallest phones. */
  readonly isInGrid?: boolean
  /**
   * Read out by screen readers; it has an effect only together with `onPress`.
   */
  readonly label?: string
  /**
   * Without it the tile is a plain view that cannot be pressed.
   */
  readonly onPress?: (() => void) | undefined
  readonly style?: StyleProp<ViewStyle>
}
/** With `isChosen`, it is a check box. */
export function RoleTile({role, isChosen, isInGrid, label, onPress, style}: RoleTileProps) {
  const styles = useStyles()
  const isNarrow = useIsNarrowWindow()
  // Later styles win, so the chosen look replaces the tile's border and background, and the
  // caller's `style` overrides them all.
  const look = [styles.tile, isInGrid && (isNarrow ? styles.third : styles.quarter), isChosen && styles.chosen, style]
  // The name may now hold soft hyphens. One of those, or nine characters without a space as in
  // "Detective", selects the smaller type; "Gunner" with six keeps the usual size.
  const name = breakableName(role.name)
  const content = (
    <>
      <RoleMedal role={role} size={42} />
      <ThemedText
        variant="caption"
        maxFontSizeMultiplier={1}
        numberOfLines={3}
        style={[styles.name, LONG_WORD.test(name) && styles.longName, isNarrow && !isInGrid && styles.narrowName]}
      >
        {name}
      </ThemedText>
    </>
  )
  if (!onPress) return <View style={look}>{content}</View>
  // The label is given the breakable form of the name too, so that it matches the text on the
  // tile.
  return (
    <Touchable
      onPress={onPress}
      accessibilityLabel={label?.replace(role.name, name)}
      style={look}
      {...(isChosen !== undefined && {role: 'checkbox', 'aria-checked': isChosen})}
    >
      {content}
    </Touchable>
  )
}

export const Wrap = ({children}: {readonly children: ReactNode}) => <View style={useStyles().wrap}>{children}</View>

interface SectionProps {
  readonly title: string
  readonly children: ReactNode
}
/**
 * The title has the heading role, so screen readers can jump from section to section.
 */
export function Section({title, children}: SectionProps) {
  const styles = useStyles()
  return (
    <Card style={styles.section}>
      <ThemedText variant="heading" role="heading">
        {title}
      </ThemedText>
      {children}
    </Card>
  )
}

/**
 * Four quarters take 92% of the width and leave 8% for three gaps of 6, which fits from a width of
 * 225 up; wider tiles or gaps would push the fourth to the next line. The transparent border keeps
 * a tile the same size when it is chosen. `narrowName` is applied after `longName`, so 10 wins
 * over 11.5.
 */
const useStyles = themedStyles(({look}) => ({
  medals: {flexDirection: 'row', flexWrap: 'wrap', gap: 3},
  wrap: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  tile: {
    width: 78,
    minHeight: 80,
    alignItems: 'center',
    gap: 2,
    paddingTop: 6,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  quarter: {width: '23%'},
  third: {width: '31.5%'},
  chosen: {borderColor: look.success, backgroundColor: look.raised},
  name: {textAlign: 'center'},
  longName: {fontSize: 11.5},
  narrowName: {fontSize: 10},
  section: {gap: 10},
}))
