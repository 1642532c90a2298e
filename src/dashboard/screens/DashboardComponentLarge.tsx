/*
 * Builds home for a wide window by handing the layout three render functions: navbar, side and
 * main buttons. What it shows depends on two stages in the state. Once the belongings are there,
 * the layout has no pending load any more and the medals and cards are fetched. Once home has
 * settled, the side cards, the wrapped button and the medal row may appear. The play button and
 * the menu entries wait for neither stage.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import type {Load} from '~/base/useLoad'
import {ProfileSummary} from '~/dashboard/cards/ProfileSummary'
import {PieceList, useLaterPieces} from '~/dashboard/components/PieceList'
import {HomeLogo} from '~/dashboard/components/HomeLogo'
import {gameModesAreKnown} from '~/play/state/modes'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {DashboardMainLayoutLarge} from '~/dashboard/components/DashboardMainLayoutLarge'
import {useMenuEntries} from '~/dashboard/components/useMenuEntries'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {hasBelongings, KEY_SETTLED} from '~/dashboard/state'
import {WrappedButton} from '~/wrapped/components/WrappedButton'
import {useLimitedWait} from '~/ui/buttons/busy'

/**
 * Both fetchers stand outside the component, so a render does not hand useLaterPieces a new
 * function. The imports keep this code out of home's first load.
 */
const fetchMedals = () => import('~/dashboard/components/SideMedals')
const fetchCards = () => import('~/dashboard/summaryCards')

/** Home in a wide window. In a low one the medals move behind the bell. */
export function DashboardComponentLarge({smallScreen, load}: {smallScreen: boolean; load: Load}) {
  const dispatch = useDispatch()
  const entries = useMenuEntries()
  // While this is false, the layout gets the load to wait for.
  const loaded = useQuery(hasBelongings)
  // The load operation settles home when its loads are through, or after LONGEST_WAIT_MS if they
  // take longer, so one slow load cannot keep these pieces away.
  const isSettled = useQuery(KEY_SETTLED)
  // Turned round on purpose: the wait concerns modes that are not known yet, and its result drives
  // the play button's loading state.
  const waitsForModes = useLimitedWait(!useQuery(gameModesAreKnown))
  // Holds the whole module, as two of its components are used: AllMedals in the navbar of a small
  // screen, MedalRow otherwise. The two conditions exclude each other, so the medals do not show
  // twice. Until the module arrives, neither is drawn.
  const medals = useLaterPieces(loaded, fetchMedals)
  const cards = useLaterPieces(loaded, fetchCards)?.summaryCards
  return (
    <DashboardMainLayoutLarge
      id={SCREEN_HOME}
      pendingLoad={loaded ? undefined : load}
      renderNavbar={() => (
        <NavbarLarge
          hideBackButton
          renderSecondaryButtons={smallScreen && medals ? () => <medals.AllMedals /> : undefined}
        />
      )}
      renderSide={() => (
        <>
          <ProfileSummary />
          {isSettled && <PieceList pieces={cards} />}
        </>
      )}
      renderMainButtons={() => (
        <>
          <HomeLogo isSmall={smallScreen} />
          <DashboardMainButton
            isPrimary
            title={strings.common_play}
            icon="paw"
            loading={waitsForModes}
            onPress={() => dispatch(clickStartGame())}
          />
          <View style={styles.entries}>
            {entries.map(({title, icon, introId, lockedUntil, onPress}) => (
              <DashboardMainButton
                key={title}
                title={strings[title]}
                lockedUntil={lockedUntil}
                icon={icon}
                introId={introId}
                onPress={onPress}
                containerStyle={styles.entry}
              />
            ))}
          </View>
          <View style={styles.later}>
            {isSettled && <WrappedButton style={styles.wrapped} />}
            {isSettled && !smallScreen && medals && <medals.MedalRow />}
          </View>
        </>
      )}
    />
  )
}
/**
 * The entries stand in pairs: two take 45% each, which leaves 10% for the gap of 12, while a third
 * would need 135% and wraps. A single entry in the last row grows to the full width.
 */
const styles = StyleSheet.create({
  entries: {flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 16},
  entry: {flexGrow: 1, flexBasis: '45%'},
  /** Has room for what may arrive, so that what stands above stays where it is. */
  later: {minHeight: 164, paddingTop: 12, gap: 16},
  wrapped: {width: '100%'},
})
