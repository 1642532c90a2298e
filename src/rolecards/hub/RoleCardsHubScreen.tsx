/*
 * Hosts the roles, cards and setups tabs and decides which of them can be reached. Loading of the
 * card collection starts here and is shared by the roles and cards tabs, while the setups tab sits
 * outside that load state and stays usable when the cards fail to load. Taps and swipes both go
 * through `selectTab`, which also brings up the intro on the first change to the cards.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ownLevel, playerHasLevelForRankedGamesButton} from '~/core/state/ownPlayer'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {introIds} from '~/intros/ids'
import {introWasVisited} from '~/intros/state'
import {MAX_GRID_WIDTH} from '~/rolecards/components/useCardGrid'
import {MODAL_ROLE_CARDS_INTRO} from '~/rolecards/dialogIds'
import {RoleCardsHubTabCards} from '~/rolecards/hub/RoleCardsHubTabCards'
import {RoleCardsHubTabRoles} from '~/rolecards/hub/RoleCardsHubTabRoles'
import {RoleCardsHubTabRotations} from '~/rolecards/hub/RoleCardsHubTabRotations'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {ownedRoleCards, ownRoleCards} from '~/rolecards/state/collection'
import {weeklyCardsAreClaimable} from '~/rolecards/state/weekly'
import {featureFlag} from '~/settings/featureFlags/state'
import {Tabs, type Tab} from '~/ui/inputs/Tabs'
import {GesturesView} from '~/ui/layout/layout'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'

/**
 * This order is the one swipes follow, so it has to match the order in which `tabs` is filled
 * below.
 */
const TABS = ['roles', 'cards', 'setups'] as const
type TabId = (typeof TABS)[number]

export function RoleCardsHubScreen({route}: {route: {params?: {showCards?: boolean}}}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // Asks whether the collection is there, not whether it holds cards, so that a player without
  // cards gets the empty state and not a loading one.
  const isLoaded = useQuery(state => !!ownedRoleCards(state))
  const ownsCards = useQuery(state => ownRoleCards(state).length > 0)
  const canClaim = useQuery(weeklyCardsAreClaimable)
  const hasLevelForCards = useQuery(state => ownLevel(state) >= config.minLevelForRoleCards)
  const hasLevelForRanked = useQuery(playerHasLevelForRankedGamesButton)
  const hasSeenIntro = useQuery(introWasVisited(introIds.ROLE_CARDS_INTRO_VISITED))
  // Swiping needs both the flag and a small window; the query itself runs in either case, as a
  // hook must.
  const canSwipe = useQuery(featureFlag('swipActionsEnabled')) && !isLarge
  const load = useLoad(refreshRoleCards())
  const [activeTab, setActiveTab] = useState<TabId>(route.params?.showCards ? 'cards' : 'roles')
  // The level only sets the starting value. After that the button in the roles tab is what turns
  // it on, and nothing turns it off again.
  const [showAllRoles, setShowAllRoles] = useState(hasLevelForCards)

  const selectTab = (tab: TabId | undefined) => {
    // A swipe past either end arrives here as undefined, and a tap on the current tab changes
    // nothing, so neither can open the intro.
    if (!tab || tab === activeTab) return
    setActiveTab(tab)
    if (tab === 'cards' && !hasSeenIntro) dispatch(showModal(MODAL_ROLE_CARDS_INTRO))
  }
  // Steps from the active tab: from `roles`, 1 gives `cards` and -1 reads index -1, which is
  // undefined. Without permission to swipe there is no handler at all.
  const swipe = (by: number) => (canSwipe ? () => selectTab(TABS[TABS.indexOf(activeTab) + by]) : undefined)

  // The active tab is included so that the cards tab stays listed while it is open, even for a
  // player who owns nothing and has just claimed or came by `showCards`.
  const hasCardsTab = ownsCards || canClaim || activeTab === 'cards'
  const tabs: Tab<TabId>[] = [{key: 'roles', title: strings.common_roles, icon: 'theater-masks'}]
  if (hasCardsTab) tabs.push({key: 'cards', title: strings.common_cards, icon: 'stars', badge: canClaim})
  tabs.push({key: 'setups', title: strings.common_setups, icon: 'scroll'})

  return (
    <Screen
      id={SCREEN_ROLE_CARDS_HUB}
      width={MAX_GRID_WIDTH}
      header={isLarge ? <NavbarLarge /> : <Navbar title={strings.role_cards_hub_title} />}
    >
      {(hasLevelForRanked || hasCardsTab) && (
        <Tabs
          tabs={tabs}
          value={activeTab}
          onChange={selectTab}
          accessibilityLabel={strings.role_cards_hub_title}
          style={styles.tabs}
        />
      )}
      <GesturesView handleLeft={swipe(-1)} handleRight={swipe(1)}>
        {activeTab === 'setups' ? (
          <RoleCardsHubTabRotations />
        ) : (
          <LoadState load={load} hasData={isLoaded} failedTitle={strings.role_cards_load_failed}>
            {activeTab === 'cards' ? (
              <RoleCardsHubTabCards />
            ) : (
              <RoleCardsHubTabRoles showAllRoles={showAllRoles} handleShowAllRoles={() => setShowAllRoles(true)} />
            )}
          </LoadState>
        )}
      </GesturesView>
    </Screen>
  )
}

const styles = StyleSheet.create({tabs: {marginHorizontal: 14, marginVertical: 4}})
