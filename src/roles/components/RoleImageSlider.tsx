import {memo} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {isWeb} from '~/platform/checks'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import type {Role} from '~/roles/records/role'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'

interface RoleImageSliderProps {
  /** A place without a role stays free. */
  readonly roles: readonly (Role | undefined)[]
  readonly customRandomRoles?: readonly CustomRandomRole[]
  readonly sliderPressed?: () => void
  readonly disabled?: boolean
  /** A tap on a random role that a player has made. */
  readonly handleRolePressed?: (role: CustomRandomRole) => void
}
const NONE: readonly CustomRandomRole[] = []

/** The roles of a game in one strip; with buttons in it, it is none itself. Drawn again only when the roles have changed: its owner hands over the same handlers each time. */
export const RoleImageSlider = memo(
  function RoleImageSlider({
    roles,
    customRandomRoles = NONE,
    sliderPressed,
    disabled,
    handleRolePressed,
  }: RoleImageSliderProps) {
    const icon = (role: Role | undefined, key: number) => {
      if (!role) return <View key={key} style={styles.icon} />
      if (!(role instanceof CustomRandomRole))
        return <EquippedRoleIconImage key={key} role={role} small style={styles.icon} alt={role.name} />
      const picture = <Picture source={role.pngIconFilledSmallSource} style={styles.icon} alt={role.name} />
      return handleRolePressed ? (
        <Touchable key={key} accessibilityLabel={role.name} onPress={() => handleRolePressed(role)}>
          {picture}
        </Touchable>
      ) : (
        <View key={key}>{picture}</View>
      )
    }
    return (
      <ScrollView horizontal bounces={false} showsHorizontalScrollIndicator={false} style={styles.strip}>
        <Touchable
          onPress={sliderPressed}
          disabled={disabled}
          role={handleRolePressed && customRandomRoles.length ? 'group' : undefined}
          style={styles.row}
        >
          {[...roles, ...customRandomRoles].map(icon)}
        </Touchable>
      </ScrollView>
    )
  },
  (a, b) => a.roles === b.roles && a.customRandomRoles === b.customRandomRoles,
)

const SIZE = isWeb() ? 38 : 32
const styles = StyleSheet.create({
  strip: {width: '100%', flexGrow: 0},
  row: {flexDirection: 'row', gap: 4, paddingBottom: 8},
  icon: {width: SIZE, height: SIZE},
})
