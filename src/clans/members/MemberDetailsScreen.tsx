/*
 * Shows the members' table of the own clan as a page of its own. The screen reads the own clan
 * and, once there is one, hands it to a card with two toggles: one for the explanations of the
 * shown columns, one for the column checkboxes. The checkboxes change the settings in the store,
 * and the table below them stays mounted and follows.
 */
import {useState} from 'react'
import {ScrollView, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useQuery} from '~/base/react'
import {SCREEN_CLAN_MEMBER_DETAILS, SCREEN_CLANS} from '~/base/screenIds'
import {isolated} from '~/base/texts/direction'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MemberTable} from '~/clans/members/MemberTable'
import {ColumnChoice, ColumnInfo, useHasColumnInfo, useStoredSettings} from '~/clans/members/tableOptions'
import type {ClanWithDetails} from '~/clans/records/clan'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {MainButton} from '~/ui/buttons/MainButton'
import {Card} from '~/ui/layout/Card'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * With no history behind it the screen cannot go back, so the navigation is reset to the clan
 * screen and the button leads somewhere in both cases.
 */
function goBack() {
  if (NavigationService.canGoBack()) NavigationService.back()
  else void NavigationService.reset(SCREEN_CLANS)
}

/** The members' table in wide windows. */
export function MemberDetailsScreen() {
  // Picks a component, not an element, so both bars get the same back handler below. When the
  // window crosses the limit the type changes, and React mounts the other bar afresh.
  const Bar = useIsLargeWindow() ? NavbarLarge : Navbar
  const ownClan = useQuery(KEY_OWN_CLAN)
  // Called here and not in the card, so the stored settings are read even while the own clan is
  // still unknown.
  useStoredSettings()
  return (
    <Screen id={SCREEN_CLAN_MEMBER_DETAILS} scenery width={1240} header={<Bar handleBackPressed={goBack} />}>
      {ownClan && <TableCard ownClan={ownClan} />}
    </Screen>
  )
}

/**
 * Gets the clan as a prop and so never has to deal with a missing one.
 */
function TableCard({ownClan}: {readonly ownClan: ClanWithDetails}) {
  const styles = useStyles()
  // Follows the shown columns: when the last one with an explanation is hidden, the button and the
  // panel both go. showsInfo keeps its value meanwhile, so an open panel returns with the next
  // such column.
  const hasInfo = useHasColumnInfo()
  const [showsChoice, setShowsChoice] = useState(false)
  // Independent of showsChoice: both panels can be open together, the explanations above the
  // checkboxes.
  const [showsInfo, setShowsInfo] = useState(false)
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <ClanIcon clan={ownClan.clan} size={52} />
        <View style={styles.words}>
          <ThemedText variant="title">{strings.common_member_details}</ThemedText>
          <ThemedText secondary>
            {isolated(ownClan.clan.name)} · {strings.formatString(strings.common_members, ownClan.acceptedMemberCount)}
          </ThemedText>
        </View>
        {hasInfo && (
          <MainButton
            medium
            icon={{name: 'info-circle'}}
            title={strings.common_info}
            isAccent={showsInfo}
            aria-expanded={showsInfo}
            onPress={() => setShowsInfo(!showsInfo)}
          />
        )}
        <MainButton
          medium
          icon={{name: 'sliders-h'}}
          title={strings.common_filter}
          isAccent={showsChoice}
          aria-expanded={showsChoice}
          onPress={() => setShowsChoice(!showsChoice)}
        />
      </View>
      {hasInfo && showsInfo && (
        <ScrollView style={styles.well} contentContainerStyle={styles.wellContent}>
          <ColumnInfo />
        </ScrollView>
      )}
      {showsChoice && (
        <ScrollView style={styles.well} contentContainerStyle={styles.wellContent}>
          <ColumnChoice />
        </ScrollView>
      )}
      <MemberTable style={styles.table} />
    </Card>
  )
}

/**
 * The `minHeight: 0` of card and table lets them become smaller than their content, so the rows
 * scroll inside the table and do not stretch the page.
 */
const useStyles = themedStyles(({look}) => ({
  card: {flex: 1, minHeight: 0, gap: 10, marginHorizontal: 16, marginTop: 4, marginBottom: 20},
  top: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10},
  words: {flex: 1, minWidth: 180},
  /** In a low window it scrolls, and the table keeps its half. */
  well: {flexGrow: 0, maxHeight: '50%', borderRadius: 14, backgroundColor: look.well},
  wellContent: {gap: 4, paddingVertical: 10, paddingHorizontal: 14},
  table: {flex: 1, minHeight: 0},
}))
