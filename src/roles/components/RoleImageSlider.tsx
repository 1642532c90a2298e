/*
 * Lays small icons of the given roles side by side in a row that scrolls sideways. A press on the
 * row calls `sliderPressed` without saying which role was hit.
 */
import {ScrollView, StyleSheet} from 'react-native'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {isWeb} from '~/platform/checks'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'

interface RoleImageSliderProps {
  readonly roles: readonly Role[]
  readonly sliderPressed: () => void
}
/** The roles of a game in one strip, which is a button. */
export const RoleImageSlider = ({roles, sliderPressed}: RoleImageSliderProps) => (
  <ScrollView horizontal bounces={false} showsHorizontalScrollIndicator={false} style={styles.strip}>
    <Touchable onPress={sliderPressed} style={styles.row}>
      {roles.map(role => (
        <EquippedRoleIconImage key={role.id} role={role} small style={styles.icon} alt={role.name} />
      ))}
    </Touchable>
  </ScrollView>
)

/**
 * Worked out once as the module loads. The component above reads `styles` when it renders, by
 * which time both constants are set.
 */
const SIZE = isWeb() ? 38 : 32
const styles = StyleSheet.create({
  strip: {width: '100%', flexGrow: 0},
  row: {flexDirection: 'row', gap: 4, paddingBottom: 8},
  icon: {width: SIZE, height: SIZE},
})
