import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import type {Load} from '~/base/useLoad'
import {HomeLogo} from '~/dashboard/components/HomeLogo'
import {modeSelectors} from '~/play/state/modes'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {DashboardMainLayoutLarge} from '~/dashboard/components/DashboardMainLayoutLarge'
import {useMenuEntries} from '~/dashboard/components/useMenuEntries'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {sideButtons} from '~/dashboard/sideButtons'
import {hasBelongings} from '~/dashboard/state'
import {summaryCards} from '~/dashboard/summaryCards'
import {introIds} from '~/intros/ids'

const renderSideButtons = () => (
  <View style={styles.medals}>
    {sideButtons.map((Button, index) => (
      <Button key={index} />
    ))}
  </View>
)

/** Home in a wide window. In a low one the medals move behind the bell. */
export function DashboardComponentLarge({smallScreen, load}: {smallScreen: boolean; load: Load}) {
  const dispatch = useDispatch()
  const entries = useMenuEntries()
  const loaded = useQuery(hasBelongings)
  const modesAreKnown = useQuery(state => Object.keys(modeSelectors.activeGameModes(state)).length > 0)
  const hasMedals = useQuery(state => sideButtons.some(({isShown}) => isShown(state)))
  return (
    <DashboardMainLayoutLarge
      id={SCREEN_HOME}
      pendingLoad={loaded ? undefined : load}
      renderNavbar={() => (
        <NavbarLarge hideBackButton renderSecondaryButtons={smallScreen && hasMedals ? renderSideButtons : undefined} />
      )}
      renderSide={() => summaryCards.map((Card, index) => <Card key={index} />)}
      renderMainButtons={() => (
        <>
          <HomeLogo isSmall={smallScreen} />
          <DashboardMainButton
            isPrimary
            title={strings.common_play}
            icon="paw"
            loading={!modesAreKnown}
            introId={introIds.PLAY_DASHBOARD_VISITED}
            onPress={() => dispatch(clickStartGame())}
          />
          <View style={styles.entries}>
            {entries.map(({title, icon, introId, onPress}) => (
              <DashboardMainButton
                key={title}
                title={strings[title]}
                icon={icon}
                introId={introId}
                onPress={onPress}
                containerStyle={styles.entry}
              />
            ))}
          </View>
          {!smallScreen && <View style={styles.belowWays}>{renderSideButtons()}</View>}
        </>
      )}
    />
  )
}
const styles = StyleSheet.create({
  entries: {flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 16},
  entry: {flexGrow: 1, flexBasis: '45%'},
  medals: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 4},
  belowWays: {marginTop: 32},
})
