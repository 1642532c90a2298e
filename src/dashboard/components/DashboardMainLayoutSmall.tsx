import {StyleSheet, View} from 'react-native'
import type {DashboardMainLayoutProps} from '~/dashboard/components/DashboardMainLayoutLarge'
import {OwnVillager} from '~/dashboard/components/OwnVillager'
import {ScrollView} from '~/ui/layout/layout'
import {Screen} from '~/ui/layout/Screen'
import {useIsLowWindow} from '~/ui/layout/window'

/** Phones: a column of buttons, and the player's own figure behind it. The buttons do not wait for the figure, whose request may have failed. */
export function DashboardMainLayoutSmall({
  id,
  renderMainButtons,
  renderNavbar,
  renderVarious,
}: Omit<DashboardMainLayoutProps, 'pendingLoad'> & {renderVarious?: () => React.ReactNode}) {
  const isLow = useIsLowWindow()
  return (
    <Screen id={id} scenery width="full">
      <View style={[styles.villager, isLow && styles.lowVillager]}>
        <OwnVillager part={1} />
      </View>
      {renderNavbar()}
      <ScrollView
        style={[styles.column, isLow && styles.lowColumn]}
        contentContainerStyle={styles.buttons}
        showsVerticalScrollIndicator={false}
      >
        {renderMainButtons()}
        {renderVarious?.()}
      </ScrollView>
    </Screen>
  )
}
const styles = StyleSheet.create({
  villager: {position: 'absolute', left: 0, right: 0, bottom: 0, height: '30%'},
  lowVillager: {right: '58%', height: '58%'},
  lowColumn: {position: 'absolute', top: 0, right: 0, bottom: 0, width: '58%'},
  column: {flex: 1, minHeight: 0},
  buttons: {
    paddingTop: 20,
    paddingBottom: 24,
    paddingHorizontal: 22,
    width: '100%',
    maxWidth: 440,
    alignSelf: 'center',
  },
})
