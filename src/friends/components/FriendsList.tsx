/*
 * Draws the friends list with its search header, the rows, and a foot that changes with the
 * situation. The rows come ready-made from one query, while loading, selection and hints are each
 * read where they are needed. Loading runs on mount and again when the screen is back in front,
 * and it also starts the lookup of running games. Selecting friends replaces the hint at the foot
 * with the mass buttons, and leaving the list drops the selection.
 */
import {useDeferredValue, useEffect, type ReactNode} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEARCH_FRIEND} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {FriendsListClanChatButton} from '~/clans/chat/FriendsListClanChatButton'
import {FriendsListCell} from '~/friends/components/FriendsListCell'
import {PlayerStatusIcon} from '~/friends/components/marks'
import {MODAL_FRIENDS_PRIVACY_SETTINGS} from '~/friends/dialogIds'
import {getGameIdsOfFriends} from '~/friends/operations/friendGames'
import {getFriendsAndFriendRequests, getMostImportantFriendsAndFriendRequests} from '~/friends/operations/friends'
import {confirmMassRemoval, markSelection} from '~/friends/operations/listActions'
import {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {KEY_SELECTION, selectionCleared} from '~/friends/state/drawer'
import {friendsListRows, KEY_FRIENDS, KEY_GAMES_OF_PLAYERS_LOADING, type FriendsListRow} from '~/friends/state/friends'
import {hintIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {featureFlag} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * With friends already in the state a smaller load is enough; an empty list asks for everything.
 * The result says whether that load succeeded.
 */
const refresh = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  // Read before the load and again after it, because the first load may be what fills the list.
  // Starting with 0 friends and ending with 12 still looks up the games. That lookup is not
  // awaited, so it does not delay the answer.
  const hasFriends = KEY_FRIENDS(getState()).length > 0
  const load = hasFriends ? getMostImportantFriendsAndFriendRequests : getFriendsAndFriendRequests
  const hasLoaded = await dispatch(load())
  // Games are looked up for friends who were online lately, so their times must be up to date.
  if (KEY_FRIENDS(getState()).length) void dispatch(getGameIdsOfFriends())
  return hasLoaded
}

/**
 * The prefixes keep a friend and a request apart when they share an id. Headings use their text
 * key, so each may occur once in the list, and the same goes for the row that answers all
 * requests.
 */
function keyOf(row: FriendsListRow) {
  if (row instanceof Friend) return `friend-${row.id}`
  if (row instanceof FriendRequest) return `request-${row.id}`
  return 'subtitle' in row ? row.subtitle : 'answer-all'
}
/**
 * Kept outside the component like the two functions below, so that renders share one value instead
 * of making a new one.
 */
const NO_ROWS: readonly FriendsListRow[] = []
const draw = (row: FriendsListRow) => <FriendsListCell row={row} />
const search = () => NavigationService.push(SCREEN_SEARCH_FRIEND)

/** Requests, friends and own requests. */
export function FriendsList({closeDrawer}: {readonly closeDrawer: () => void}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The load state below judges by these rows and not by the deferred ones. On the first render
  // the deferred list is still empty, and judging by it would flash the empty state at players who
  // have friends.
  const rows = useQuery(friendsListRows)
  // The rows follow in a task of their own, so that the drawer slides in without a pause.
  const shownRows = useDeferredValue(rows, NO_ROWS)
  const hasPrivacy = useQuery(featureFlag('antiHarassmentEnabled'))
  const load = useLoad(refresh())
  // Reloads on return to this screen, as friends and requests may have changed meanwhile.
  useWhenBack(load.reload)
  // The effect does nothing on mount; its cleanup clears the selection on unmount, so the list
  // does not open again with friends still marked for removal.
  useEffect(() => () => void dispatch(selectionCleared()), [dispatch])
  return (
    <View testID="friends-list" style={styles.list}>
      <View style={styles.header}>
        <ThemedIcon name="times" size={22} onPress={closeDrawer} containerStyle={styles.tool} />
        <Touchable onPress={() => void search()} accessibilityLabel={strings.friends_find} style={styles.search}>
          <ThemedIcon name="search" size={17} accent />
          <ThemedText secondary>{strings.friends_find}</ThemedText>
        </Touchable>
        {hasPrivacy && (
          <ThemedIcon
            name="gear"
            size={22}
            onPress={() => dispatch(showModal(MODAL_FRIENDS_PRIVACY_SETTINGS))}
            accessibilityLabel={strings.common_settings}
            containerStyle={styles.tool}
          />
        )}
      </View>
      <FriendsListClanChatButton />
      <LoadState
        load={load}
        hasData={rows.length > 0}
        failedTitle={strings.friends_load_failed}
        isEmpty={!rows.length}
        empty={
          <EmptyState
            title={strings.friends_none_title}
            text={strings.friends_none}
            action={{title: strings.friends_find, onPress: search}}
          />
        }
      >
        <List items={shownRows} keyOf={keyOf} draw={draw} padding={6} />
      </LoadState>
      <FriendListMassButtons />
      <Hint />
      <GamesLoading />
    </View>
  )
}

/**
 * Shown as soon as at least one friend is selected.
 */
function FriendListMassButtons() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const ids = useQuery(KEY_SELECTION)
  // True if at least one selected friend is not a favourite yet. With 3 selected and 2 of them
  // favourites the button marks; when all 3 are favourites it removes the marks. The label and the
  // operation use the same value, so they cannot disagree.
  const marks = useQuery(state => KEY_FRIENDS(state).some(friend => ids.includes(friend.id) && !friend.favourite))
  // Stands after the queries, because hooks must not be skipped when the selection becomes empty.
  if (!ids.length) return null
  return (
    <View style={styles.massButtons}>
      <MainButton medium title={strings.friends_remove} onPress={() => dispatch(confirmMassRemoval())} />
      <MainButton
        medium
        isFilled
        title={marks ? strings.friends_favorite : strings.friends_unfavorite}
        onPress={() => dispatch(markSelection(marks))}
        style={styles.grow}
      />
    </View>
  )
}

/**
 * The order is the order of showing: the first entry that is unvisited and allowed wins. An entry
 * with a condition is passed over while that condition is false, and stays unvisited for later.
 */
const HINTS: readonly {id: string; text: TextKey; picture?: ReactNode; when?: Query<boolean>}[] = [
  {id: hintIds.FRIENDS_LIST_HINT, text: 'friends_list_hint'},
  {id: hintIds.FRIENDS_ONLINE_HINT, text: 'player_is_online_hint', picture: <PlayerStatusIcon showStatusType />},
  {
    id: hintIds.FRIENDS_SPECTATE_HINT,
    text: 'player_is_playing_hint',
    picture: <Picture name="spectator_popcorn_small" size={24} />,
  },
  {
    id: hintIds.FRIENDS_LONG_PRESS_HINT,
    text: 'friends_long_press_hint',
    when: featureFlag('friendListMassActionsActive'),
  },
]
/**
 * Needs at least one friend and no selection, so a hint and the mass buttons do not appear
 * together. An entry without a condition yields undefined, which counts as true, while a false
 * condition stays false. If the first hint is visited and the second is not, the second is
 * returned.
 */
const nextHint: Query<(typeof HINTS)[number] | undefined> = state =>
  KEY_FRIENDS(state).length && !KEY_SELECTION(state).length
    ? HINTS.find(({id, when}) => !introWasVisited(id)(state) && (when?.(state) ?? true))
    : undefined

/**
 * Confirming a hint marks it as visited, which makes the query return the next one or none. The
 * key follows the hint's id, so a new hint is mounted afresh and fades in again instead of
 * swapping its text in place.
 */
function Hint() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const hint = useQuery(nextHint)
  if (!hint) return null
  return (
    <Motion key={hint.id} name="fadeInUp" delay={1000} style={styles.hint}>
      <View style={styles.line}>
        {hint.picture}
        <ThemedText variant="small" style={styles.grow}>
          {strings[hint.text]}
        </ThemedText>
      </View>
      <MainButton
        medium
        noBorder
        isAccent
        icon={{name: 'check'}}
        title={strings.common_do_not_show_again}
        onPress={() => dispatch(markVisited(hint.id))}
      />
    </Motion>
  )
}

/**
 * The query stands inside the returned expression but runs on each render, as a hook must; the row
 * follows it and is left out while nothing is loading.
 */
function GamesLoading() {
  const styles = useStyles()
  return (
    useQuery(KEY_GAMES_OF_PLAYERS_LOADING) && (
      <View style={[styles.line, styles.loading]}>
        <ThemedActivityIndicator />
        <ThemedText variant="small">{strings.loading_friends_games}</ThemedText>
      </View>
    )
  )
}

/**
 * The header is raised so that its shadow falls over what follows it. The search field's radius is
 * half its height, 21 of 42, which gives round ends, and its height matches the tools beside it.
 */
const useStyles = themedStyles(({look}) => ({
  list: {flex: 1, minWidth: 0},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    padding: 8,
    backgroundColor: look.card,
    boxShadow: `0px 3px 0px ${look.cardEdge}`,
    zIndex: 1,
  },
  tool: {width: 42, height: 42, alignItems: 'center', justifyContent: 'center'},
  search: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: 42,
    paddingHorizontal: 14,
    borderRadius: 21,
    backgroundColor: look.well,
  },
  grow: {flex: 1},
  massButtons: {flexDirection: 'row', gap: 8, padding: 10, backgroundColor: look.card},
  hint: {margin: 10, paddingTop: 12, paddingHorizontal: 12, borderRadius: 16, backgroundColor: look.card},
  line: {flexDirection: 'row', alignItems: 'center', gap: 10},
  loading: {justifyContent: 'center', padding: 10},
}))
