import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {Load} from '~/base/useLoad'
import {FestivalLight} from '~/dashboard/components/FestivalLight'
import {OwnVillager} from '~/dashboard/components/OwnVillager'
import {Card} from '~/ui/layout/Card'
import {LoadState} from '~/ui/layout/LoadState'
import {ScrollView} from '~/ui/layout/layout'
import {Screen} from '~/ui/layout/Screen'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'

export interface DashboardMainLayoutProps {
  /** The screen's id. */
  id: string
  renderMainButtons: () => ReactNode
  renderNavbar: () => ReactNode
  /** In wide windows: what stands at the left, below the bar. */
  renderSide?: () => ReactNode
  /** Its spinner or failure is shown in place of the content. */
  pendingLoad?: Load
}

/** Wide windows: the player's figure in the village's middle, what to know at the left, what to do at the right. */
export const DashboardMainLayoutLarge = ({
  id,
  renderMainButtons,
  renderNavbar,
  renderSide,
  pendingLoad,
}: DashboardMainLayoutProps) => (
  <Screen id={id} scenery width="full" header={pendingLoad?.status !== 'loading' && renderNavbar()}>
    {pendingLoad ? (
      <View style={styles.waiting}>
        {pendingLoad.status === 'failed' ? (
          <Card>
            <LoadState load={pendingLoad} failedTitle={strings.dashboard_load_failed} />
          </Card>
        ) : (
          <ThemedActivityIndicator size="large" />
        )}
      </View>
    ) : (
      <>
        <FestivalLight />
        <OwnVillager part={0.68} style={styles.villager} />
        <View style={styles.columns}>
          <ScrollView
            style={styles.main}
            contentContainerStyle={styles.mainContent}
            showsVerticalScrollIndicator={false}
          >
            {renderMainButtons()}
          </ScrollView>
          <ScrollView
            style={styles.side}
            contentContainerStyle={styles.sideContent}
            showsVerticalScrollIndicator={false}
          >
            {renderSide?.()}
          </ScrollView>
        </View>
      </>
    )}
  </Screen>
)
const styles = StyleSheet.create({
  waiting: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  /** Between the cards and the church, whose spire would stand on the head like a hat. */
  villager: {top: -40, left: 372, right: 412, maxWidth: 376},
  /** What there is to do comes first for keyboards and screen readers. */
  columns: {
    flex: 1,
    flexDirection: 'row-reverse',
    justifyContent: 'space-between',
    minHeight: 0,
    pointerEvents: 'box-none',
  },
  side: {flexGrow: 0, flexShrink: 0, width: 372},
  sideContent: {paddingLeft: 16, paddingBottom: 16},
  main: {flexGrow: 0, flexShrink: 0, width: 412},
  mainContent: {flexGrow: 1, justifyContent: 'center', paddingRight: 40, paddingLeft: 12, paddingVertical: 16},
})
