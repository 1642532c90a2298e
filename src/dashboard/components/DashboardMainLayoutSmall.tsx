import {useState} from 'react'
import {View} from 'react-native'
import type {DashboardMainLayoutProps} from '~/dashboard/components/DashboardMainLayoutLarge'
import {FestivalLight} from '~/dashboard/components/FestivalLight'
import {OwnVillager} from '~/dashboard/components/OwnVillager'
import {ScrollView} from '~/ui/layout/layout'
import {useInsets} from '~/ui/layout/safeArea'
import {Screen} from '~/ui/layout/Screen'
import {useIsLowWindow} from '~/ui/layout/window'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  low: {flex: 1, flexDirection: 'row', minHeight: 0},
  upright: {flex: 1, minHeight: 0},
  stage: {flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0},
  ground: {
    flexGrow: 0,
    flexShrink: 1,
    minHeight: 0,
    backgroundColor: look.page,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    boxShadow: `0px -4px 0px ${look.cardEdge}`,
  },
  /** At the far end of the wide window, from top to bottom. */
  lowGround: {width: '60%', maxWidth: 520, borderTopRightRadius: 0},
  buttons: {width: '100%', maxWidth: 560, alignSelf: 'center', paddingTop: 14, paddingHorizontal: 14},
}))

/** In less room the figure would be a doll. */
const MIN_STAGE = 110

/** Phones: the buttons within the thumb's reach, and the player's own figure above them. They do not wait for the figure, whose request may have failed. */
export function DashboardMainLayoutSmall({
  id,
  renderMainButtons,
  renderNavbar,
}: Omit<DashboardMainLayoutProps, 'pendingLoad' | 'renderSide'>) {
  const styles = useStyles()
  const {bottom} = useInsets()
  const isLow = useIsLowWindow()
  const [stageHeight, setStageHeight] = useState(Infinity)
  return (
    <Screen id={id} scenery width="full">
      <FestivalLight />
      {!isLow && renderNavbar()}
      <View style={isLow ? styles.low : styles.upright}>
        <View style={styles.stage} onLayout={({nativeEvent}) => setStageHeight(nativeEvent.layout.height)}>
          {isLow && renderNavbar()}
          {stageHeight > MIN_STAGE && <OwnVillager part={isLow ? 0.72 : 0.92} />}
        </View>
        <ScrollView
          style={[styles.ground, isLow && styles.lowGround, {marginBottom: -bottom}]}
          contentContainerStyle={[styles.buttons, {paddingBottom: bottom + 14}]}
          showsVerticalScrollIndicator={false}
        >
          {renderMainButtons()}
        </ScrollView>
      </View>
    </Screen>
  )
}
