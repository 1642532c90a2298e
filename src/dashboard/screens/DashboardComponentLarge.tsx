import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import type {Load} from '~/base/useLoad'
import {ProfileSummaryViewWeb} from '~/dashboard/cards/ProfileSummaryViewWeb'
import {PieceList, useLaterPieces} from '~/dashboard/components/PieceList'
import {HomeLogo} from '~/dashboard/components/HomeLogo'
import {gameModesAreKnown} from '~/play/state/modes'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {DashboardMainLayoutLarge} from '~/dashboard/components/DashboardMainLayoutLarge'
import {useMenuEntries} from '~/dashboard/components/useMenuEntries'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {hasBelongings} from '~/dashboard/state'
import {introIds} from '~/intros/ids'
import {WrappedButton} from '~/wrapped/components/WrappedButton'

const fetchButtons = () => import('~/dashboard/sideButtons')
const fetchCards = () => import('~/dashboard/summaryCards')

/** Home in a wide window. In a low one the medals move behind the bell. */
export function DashboardComponentLarge({smallScreen, load}: {smallScreen: boolean; load: Load}) {
  const dispatch = useDispatch()
  const entries = useMenuEntries()
  const loaded = useQuery(hasBelongings)
  const modesAreKnown = useQuery(gameModesAreKnown)
  const medals = useLaterPieces(loaded, fetchButtons)?.wideRow
  const cards = useLaterPieces(loaded, fetchCards)?.summaryCards
  const hasMedals = useQuery(state => !!medals?.some(({isShown}) => isShown(state)))
  const renderSideButtons = () => (
    <View style={styles.medals}>
      <PieceList pieces={medals} />
    </View>
  )
  return (
    <DashboardMainLayoutLarge
      id={SCREEN_HOME}
      pendingLoad={loaded ? undefined : load}
      renderNavbar={() => (
        <NavbarLarge hideBackButton renderSecondaryButtons={smallScreen && hasMedals ? renderSideButtons : undefined} />
      )}
      renderSide={() => (
        <>
          <ProfileSummaryViewWeb />
          <PieceList pieces={cards} />
        </>
      )}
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
            <WrappedButton style={styles.entry} />
          </View>
          <View style={smallScreen ? styles.hidden : styles.belowEntries}>{renderSideButtons()}</View>
        </>
      )}
    />
  )
}
const styles = StyleSheet.create({
  entries: {flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 16},
  entry: {flexGrow: 1, flexBasis: '45%'},
  medals: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  /** Room for three rows, so that the play button stays where it is while medals arrive. */
  belowEntries: {marginTop: 32, minHeight: 180},
  /** Still mounted: some buttons poll for what they show. */
  hidden: {display: 'none'},
})
