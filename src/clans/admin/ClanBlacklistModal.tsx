/*
 * Shows a clan's blacklist and lets those with the right to edit it remove players or search for
 * new ones to bar. The dialog owns the load and the choice between its two views, the list and the
 * search. Both views read the blacklist from the store instead of passing it to each other, so a
 * change made in one is there in the other. The buttons only dispatch operations with a player's
 * id.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad, type Load} from '~/base/useLoad'
import {addToClanBlacklist, getClanBlacklist, removeFromClanBlacklist} from '~/clans/operations/members'
import type {BlacklistEntry} from '~/clans/records/log'
import {mayInClan, KEY_OWN_CLAN, KEY_CLAN_BLACKLIST} from '~/clans/state/clan'
import {PlayerSearchResults, usePlayerSearch} from '~/friends/components/PlayerSearch'
import type {PlayerSearchView} from '~/friends/records/playerSearchView'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {ThemedText} from '~/ui/Text'

function BarredPlayer({entry}: {entry: BlacklistEntry}) {
  const dispatch = useDispatch()
  // Without the right, the row keeps its name and date but has no button.
  const mayEdit = useQuery(mayInClan('editBlacklist'))
  const {playerId, username, profileIconInfo, creationTime} = entry
  return (
    <PlayerRow
      player={{username, profileIconInfo}}
      subtitle={creationTime && strings.formatString(strings.clan_blacklist_since, dateText(creationTime))}
      right={
        mayEdit && (
          <MainButton
            medium
            title={strings.friends_remove}
            accessibilityLabel={strings.formatString(strings.clan_blacklist_remove_player, username)}
            onPress={() => dispatch(removeFromClanBlacklist(playerId))}
          />
        )
      }
    />
  )
}

/**
 * The load is handed in by the dialog because this view unmounts during a search; a load of its
 * own would be tied to each return to the list.
 */
function Blacklist({load}: {load: Load}) {
  // Undefined means not loaded, and an empty array means that nobody is barred. LoadState is told
  // of the two separately, through hasData and isEmpty.
  const blacklist = useQuery(KEY_CLAN_BLACKLIST)
  return (
    <>
      <ThemedText variant="small" secondary style={styles.info}>
        {strings.clan_blacklist_info}
      </ThemedText>
      <LoadState
        load={load}
        hasData={!!blacklist}
        failedTitle={strings.clan_blacklist_failed}
        isEmpty={!blacklist?.length}
        empty={strings.blacklist_empty}
      >
        <List
          items={blacklist ?? []}
          keyOf={({playerId}) => playerId}
          draw={entry => <BarredPlayer entry={entry} />}
          accessibilityLabel={strings.common_blacklist}
        />
      </LoadState>
    </>
  )
}

/**
 * Offers to bar a player who was found, or says why that is not possible. Because the answer comes
 * from the store, the button gives way to the reason as soon as the blacklist holds the player.
 */
function FoundPlayer({player}: {player: PlayerSearchView}) {
  const dispatch = useDispatch()
  const {id = '', username, clanTag} = player
  const isListed = useQuery(state => !!KEY_CLAN_BLACKLIST(state)?.some(({playerId}) => playerId === id))
  // Only a member who has accepted counts, so a player with a pending entry in the clan can still
  // be barred.
  const isMember = useQuery(state => !!KEY_OWN_CLAN(state)?.member(id)?.hasAccepted())
  if (isListed || isMember) {
    // Being listed takes precedence when both are true.
    const reason = isListed ? strings.clan_blacklist_listed : strings.clan_player_is_member
    return <PlayerRow player={{username, clanTag}} subtitle={reason} />
  }
  return (
    <PlayerRow
      player={{username, clanTag}}
      right={
        <MainButton
          medium
          icon={{name: 'ban'}}
          title={strings.clan_blacklist_bar}
          accessibilityLabel={strings.formatString(strings.clan_blacklist_bar_player, username)}
          onPress={() => dispatch(addToClanBlacklist(id))}
        />
      }
    />
  )
}

function Search() {
  const search = usePlayerSearch()
  // Undefined as long as there are no results; that and 0 both leave the field without a hint,
  // while 3 players give one with the number 3.
  const count = search.players?.length
  return (
    <>
      <SearchField
        autoFocus
        {...search.field}
        hint={count ? strings.formatString(strings.clan_blacklist_found, count) : undefined}
      />
      <PlayerSearchResults
        search={search}
        prompt={strings.clan_blacklist_search_prompt}
        draw={player => <FoundPlayer player={player} />}
        padding={0}
      />
    </>
  )
}

export function ClanBlacklistModal() {
  const close = useCloseDialog()
  // Called here and not in Blacklist, so that it outlives a switch of views.
  const load = useLoad(getClanBlacklist())
  const mayEdit = useQuery(mayInClan('editBlacklist'))
  const [wantsSearch, setWantsSearch] = useState(false)
  // Derived on every render: a player who loses the right during a search falls back to the list,
  // although wantsSearch is still true.
  const isSearch = wantsSearch && mayEdit
  // The negative handler has two meanings. During a search it is the back button and returns to
  // the list, and in the list it closes the dialog.
  return (
    <Dialog
      hintImage={pictureSource('clan_blacklist')}
      title={strings.common_blacklist}
      scrollDisabled
      doNotHideOnBtnTouch
      buttons={[mayEdit && !isSearch && {title: strings.clan_blacklist_add, onPress: () => setWantsSearch(true)}]}
      positiveBtnText={isSearch ? undefined : strings.common_ok}
      handlePositive={close}
      negativeBtnText={isSearch ? strings.common_back : undefined}
      handleNegative={isSearch ? () => setWantsSearch(false) : close}
    >
      <View style={styles.body}>{isSearch ? <Search /> : <Blacklist load={load} />}</View>
    </Dialog>
  )
}

/**
 * The body takes 300 where there is room. With flexShrink and a minHeight of 0 it may become
 * smaller than its content, which leaves the scrolling to the list, since the dialog's own is
 * disabled.
 */
const styles = StyleSheet.create({
  body: {height: 300, gap: 8, flexShrink: 1, minHeight: 0},
  info: {textAlign: 'center'},
})
