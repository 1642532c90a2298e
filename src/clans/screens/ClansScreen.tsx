/*
 * Draws the clan screen: a page for the player's own clan, or the form to found one, next to a tab
 * for searching other clans. ClansScreen loads membership and open requests, and hands LoadState
 * the word on whether the store already knows of a clan or its absence. ClanTabs then mounts one
 * of two tabs, which read what they show from the store by themselves. A draft, also in the store,
 * decides between page and form; it is cancelled on a tab change and when the tabs unmount.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CLANS, SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {useRefreshOnFocus} from '~/base/useRefreshOnFocus'
import {ClanDetailsComponent, ClanMembers} from '~/clans/details/ClanDetailsComponent'
import {ClanOverview} from '~/clans/details/ClanOverview'
import {CreateOrEditClanComponent} from '~/clans/edit/CreateOrEditClanComponent'
import {cancelUpdateClan, setClanToEdit} from '~/clans/operations/edit'
import {useFreshPresence} from '~/clans/components/useFreshPresence'
import {getOwnClanOrOpenRequests} from '~/clans/operations/membership'
import {clearClanForDetailsModal} from '~/clans/operations/search'
import {ActiveQuestPane} from '~/clans/quests/ActiveQuestPane'
import {OpenInvitations} from '~/clans/requests/OpenInvitations'
import {Clan} from '~/clans/records/clan'
import {Pane, Panes} from '~/clans/screens/panes'
import {SearchTab} from '~/clans/screens/SearchTab'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {mayInClan, KEY_OWN_CLAN, KEY_OWN_CLAN_LOADED, ownClanId, KEY_CLAN_TO_EDIT} from '~/clans/state/clan'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {Currencies} from '~/ui/indicators/Currencies'
import {Tabs} from '~/ui/inputs/Tabs'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'

/** A player without a clan finds the form for a new one. */
function OwnTab() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const own = useQuery(KEY_OWN_CLAN)
  const draft = useQuery(KEY_CLAN_TO_EDIT)
  const mayEdit = useQuery(mayInClan('edit'))
  const hasQuest = useQuery(state => !!KEY_ACTIVE_CLAN_QUEST(state))
  // An effect supplies the empty draft, so that the form has something to edit. Should the draft
  // vanish while the player still has no clan, this turns true again and a new one is made.
  const needsDraft = !own && !draft
  useFreshPresence()
  useEffect(() => {
    if (needsDraft) dispatch(setClanToEdit(Clan.createNew()))
  }, [dispatch, needsDraft])

  // A draft alone is not enough for a clan member: without the right to edit, the clan's page is
  // drawn even if a draft is there. A player without a clan needs no such right.
  if (draft && (!own || mayEdit))
    return (
      <Panes>
        <Pane scrolls style={isLarge && [styles.fitted, styles.editor]}>
          <CreateOrEditClanComponent clan={draft} />
        </Pane>
      </Panes>
    )
  if (!own) return null
  if (!isLarge)
    return (
      <Panes>
        <Pane scrolls>
          <ClanDetailsComponent clanWithDetails={own} canEditClan />
        </Pane>
      </Panes>
    )
  return (
    <Panes>
      <Pane scrolls style={styles.fitted}>
        <ClanOverview clanWithDetails={own} canEditClan />
      </Pane>
      <Pane scrolls>
        <ClanMembers clanWithDetails={own} />
      </Pane>
      {hasQuest && (
        <Pane>
          <ActiveQuestPane />
        </Pane>
      )}
    </Panes>
  )
}

function ClanTabs({hasClan}: {hasClan: boolean}) {
  const dispatch = useDispatch()
  // The tab chosen here holds until the next mount; a later change of hasClan does not move it.
  // The key in ClansScreen forces that mount when the clan's id changes: from undefined to an id
  // opens 'own', from an id to undefined opens 'search'.
  const [tab, setTab] = useState<'own' | 'search'>(hasClan ? 'own' : 'search')
  const isLow = useIsLowWindow()
  useEffect(() => () => void dispatch(cancelUpdateClan()), [dispatch])

  const selectTab = (next: typeof tab) => {
    // Tapping the open tab again must not reach the lines below, which would cancel a draft being
    // edited.
    if (next === tab) return
    setTab(next)
    dispatch(clearClanForDetailsModal())
    dispatch(cancelUpdateClan())
  }
  const tabs = [
    hasClan
      ? ({key: 'own', title: strings.common_my_clan, icon: 'shield-heart'} as const)
      : ({key: 'own', title: strings.clan_create, icon: 'plus'} as const),
    {key: 'search', title: strings.common_search, icon: 'search'} as const,
  ]
  // Just one tab is mounted, so the typed name and the switch in SearchTab are lost on leaving it,
  // and its opening load runs again on return.
  return (
    <>
      <View style={[styles.head, isLow && styles.sideBySide]}>
        <Tabs
          tabs={tabs}
          value={tab}
          onChange={selectTab}
          accessibilityLabel={strings.common_clan}
          style={styles.tabs}
        />
        {!hasClan && <OpenInvitations />}
      </View>
      {tab === 'own' ? <OwnTab /> : <SearchTab />}
    </>
  )
}

const leave = () =>
  NavigationService.canGoBack() ? NavigationService.back() : void NavigationService.reset(SCREEN_HOME)

export function ClansScreen() {
  const isLarge = useIsLargeWindow()
  // Undefined stands for not yet known; any other value counts, also one that says there is no
  // clan.
  const isKnown = useQuery(KEY_OWN_CLAN_LOADED) !== undefined
  const clanId = useQuery(ownClanId)
  const load = useLoad(getOwnClanOrOpenRequests())
  useRefreshOnFocus(load.refresh)

  const navbar = isLarge ? (
    <NavbarLarge handleBackPressed={leave} />
  ) : (
    <View style={styles.bar}>
      <View style={styles.fill}>
        <Navbar handleBackPressed={leave} backButtonDarkenBackground />
      </View>
      <Currencies darkenBackground />
    </View>
  )
  return (
    <Screen id={SCREEN_CLANS} scenery={isKnown} width={1400} header={navbar}>
      <KeyboardAvoidingViewPadded style={styles.fill}>
        <View style={[styles.body, isLarge && styles.wide]}>
          <LoadState load={load} hasData={isKnown} failedTitle={strings.clan_own_failed}>
            {/* Joining or founding a clan leads to its page. */}
            <ClanTabs key={clanId} hasClan={!!clanId} />
          </LoadState>
        </View>
      </KeyboardAvoidingViewPadded>
    </Screen>
  )
}

/**
 * Pane puts its own style first, so fitted and editor override it: editor widens the limit of 600
 * to 920, and fitted lets a card end with its content instead of stretching to full height.
 */
const styles = StyleSheet.create({
  fill: {flex: 1, minHeight: 0},
  bar: {flexDirection: 'row', alignItems: 'center', paddingRight: 10},
  body: {flex: 1, minHeight: 0, gap: 10, paddingHorizontal: 8, paddingBottom: 8},
  wide: {gap: 16, paddingHorizontal: 24, paddingBottom: 24},
  head: {width: '100%', maxWidth: 600, alignSelf: 'center', gap: 10},
  sideBySide: {flexDirection: 'row', alignItems: 'center'},
  tabs: {width: '100%', flexShrink: 1},
  fitted: {maxHeight: '100%', alignSelf: 'flex-start'},
  editor: {maxWidth: 920, padding: 10},
})
