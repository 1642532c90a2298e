/*
 * Puts the chat of the player's clan together from a navbar, the lines, a composer and the
 * members, for a panel or a screen. Without a clan id in the store a fallback loads the clan; with
 * one, the room loads the latest messages. The pinned filter in the store, which the navbar flips,
 * decides whether all lines or the pinned ones are drawn. Refs join the parts: a tap on an author
 * reaches the composer through `bar`, sending scrolls `list`, and the members button may open
 * `drawer`.
 */
import {useEffect, useRef, useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {ClanChatLines} from '~/clans/chat/ClanChatLines'
import {ClanChatNavbar} from '~/clans/chat/ClanChatNavbar'
import {ClanMemberList} from '~/clans/chat/ClanMemberList'
import {pingablePlayers} from '~/clans/chat/state'
import {useFreshPresence} from '~/clans/components/useFreshPresence'
import {addChatMessageForClan, getClanChatLatestMessages, getPinnedChatMessagesForClan} from '~/clans/operations/chat'
import {getOwnClan} from '~/clans/operations/ownClan'
import {MAX_LENGTH} from '~/clans/records/limits'
import {
  clanChatHasNewMessages,
  handleFilterChatPinnedMessages,
  shownClanChat,
  KEY_CLAN_CHAT_HAS_NEW_MESSAGES,
  KEY_CLAN_CHAT_IS_CURRENT,
  KEY_CLAN_CHAT_FILTER_PINNED,
} from '~/clans/state/chat'
import {ownClanId} from '~/clans/state/clan'
import type {Emoji} from '~/core/records/emoji'
import {cancelAllNotifications} from '~/notifications/operations/local'
import {usePollWithoutPush} from '~/notifications/usePollWithoutPush'
import {isWeb} from '~/platform/checks'
import {ChatComposer} from '~/ui/chat/ChatComposer'
import type {WriteBar} from '~/ui/chat/WriteChatMessageComponent'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {DrawerLayout, KeyboardAvoidingViewPadded, type DrawerHandle} from '~/ui/layout/layout'
import {LoadFailedBar, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {useIsLargeWindow} from '~/ui/layout/window'
import type {ListHandle} from '~/ui/sharedProps'
import {themedStyles} from '~/ui/theme'

/**
 * Shared by the drawer and the column beside the chat, so that the members look the same in both.
 */
const DRAWER_WIDTH = 300

interface ClanChatProps {
  /** Beside the friends drawer, not on a screen of its own. */
  readonly isPanel?: boolean
  readonly onClose: () => void
}

export function ClanChat(props: ClanChatProps) {
  const clanId = useQuery(ownClanId)
  // The key mounts a new room when the clan changes, so no state, ref or load of the former clan
  // is carried over.
  return clanId ? <Room key={clanId} {...props} /> : <WithoutClan {...props} />
}

/** A notification can open the chat before the clan has arrived, or after the player has left it. */
function WithoutClan({onClose}: ClanChatProps) {
  // As soon as the store has a clan id, `ClanChat` puts the room in this place. If the load ends
  // without one, the text for players without a clan stays.
  const load = useLoad(getOwnClan())
  return (
    <>
      <Navbar title={strings.clan_chat} handleBackPressed={onClose} withBorder />
      <LoadState load={load} failedTitle={strings.clan_chat_load_failed} isEmpty empty={strings.clan_chat_no_clan} />
    </>
  )
}

function Room({isPanel = false, onClose}: ClanChatProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // A panel gets no column of members, however wide the window is; there the members open in the
  // drawer.
  const hasRoomBeside = useIsLargeWindow() && !isPanel
  // Counts only while there is room beside the chat. It outlasts a narrower window, so a hidden
  // column is still hidden when the window grows again.
  const [showsMembersBeside, setShowsMembersBeside] = useState(true)
  const hasChat = useQuery(state => !!shownClanChat(state))
  // False with lines at hand means that they may be incomplete: they stay readable, with a bar
  // above them that offers another load.
  const isCurrent = useQuery(KEY_CLAN_CHAT_IS_CURRENT)
  const showsPinned = useQuery(KEY_CLAN_CHAT_FILTER_PINNED)
  const isInFront = useIsInFront()
  const hasNewMessages = useQuery(KEY_CLAN_CHAT_HAS_NEW_MESSAGES)
  const members = useQuery(pingablePlayers)
  const load = useLoad(getClanChatLatestMessages())
  const drawer = useRef<DrawerHandle>(null)
  const list = useRef<ListHandle>(null)
  const bar = useRef<WriteBar>(null)

  useEffect(() => dispatch(cancelAllNotifications()), [dispatch])
  // Whoever comes back, perhaps for a new message, wants to see the newest.
  useEffect(() => () => void dispatch(handleFilterChatPinnedMessages(false)), [dispatch])
  // While another screen covers the chat, a new message only sets the mark.
  useWhenBack(load.reload)
  usePollWithoutPush(() => dispatch(getClanChatLatestMessages()))
  useFreshPresence()
  // Both values are needed. A message that arrives while the chat is covered leaves the mark set,
  // and the return to the front runs this again and clears it.
  useEffect(() => {
    if (hasNewMessages && isInFront) dispatch(clanChatHasNewMessages(false))
  }, [dispatch, hasNewMessages, isInFront])

  // The composer is mounted only once there is a chat; until then the ref is null and nothing
  // happens.
  const mention = (username: string) => bar.current?.mention(username)
  const showMembers = () => {
    if (hasRoomBeside) return setShowsMembersBeside(!showsMembersBeside)
    hideKeyboard()
    drawer.current?.openDrawer()
  }
  const send = (text: string | undefined, emoji?: Emoji) => {
    // The filter goes first, or the new line, which is not pinned, would be missing from the view.
    dispatch(handleFilterChatPinnedMessages(false))
    // This ref belongs to the unfiltered lines. Coming from the pinned ones it is still null, and
    // the call is skipped.
    list.current?.scrollToEnd(false)
    return dispatch(addChatMessageForClan(text, emoji))
  }
  // In a browser the drawer is locked against swipes and opens only through its handle. The
  // composer stands outside `LoadState` and depends on `hasChat` alone, so a failed reload does
  // not take away a text that is being written.
  return (
    <DrawerLayout
      ref={drawer}
      drawerWidth={DRAWER_WIDTH}
      drawerLabel={strings.clan_members}
      drawerLockMode={isWeb() ? 'locked-closed' : 'unlocked'}
      renderNavigationView={() => <ClanMemberList onClose={() => drawer.current?.closeDrawer()} />}
    >
      <View style={styles.columns}>
        <KeyboardAvoidingViewPadded style={styles.fill}>
          {/* In a browser the bar hears clicks outside by itself. */}
          <View style={styles.fill} onTouchStart={isWeb() ? undefined : () => bar.current?.closeMentions()}>
            <ClanChatNavbar isPanel={isPanel} onClose={onClose} onShowMembers={showMembers} />
            <LoadState load={load} hasData={hasChat} failedTitle={strings.clan_chat_load_failed}>
              {!isCurrent && <LoadFailedBar load={load} text={strings.private_chat_load_failed} />}
              {showsPinned ? <PinnedLines onMention={mention} /> : <ClanChatLines listRef={list} onMention={mention} />}
            </LoadState>
          </View>
          {hasChat && (
            <ChatComposer
              chatId="clan"
              ref={bar}
              onSend={send}
              maxLength={MAX_LENGTH.chatMessage}
              autoFocus={isPanel}
              pingablePlayers={members}
              pingablePlayersHeader={strings.clan_members}
              pingablePlayersHeaderMatching={strings.clan_members_matching}
            />
          )}
        </KeyboardAvoidingViewPadded>
        {hasRoomBeside && showsMembersBeside && (
          <View style={styles.members}>
            <ClanMemberList />
          </View>
        )}
      </View>
    </DrawerLayout>
  )
}

/**
 * Mounted anew whenever the filter is switched on, which starts a load of the pinned messages. It
 * has a list ref of its own, apart from the one that the room scrolls on sending.
 */
function PinnedLines({onMention}: {readonly onMention: (username: string) => void}) {
  const load = useLoad(getPinnedChatMessagesForClan())
  const list = useRef<ListHandle>(null)
  return (
    <LoadState load={load} failedTitle={strings.clan_chat_load_failed}>
      <ClanChatLines onlyPinned listRef={list} onMention={onMention} />
    </LoadState>
  )
}

/**
 * The zero minimums let the columns shrink below the size of their content, so that the list
 * scrolls instead of pushing the composer out.
 */
const useStyles = themedStyles(({look}) => ({
  columns: {flex: 1, minHeight: 0, flexDirection: 'row'},
  fill: {flex: 1, minWidth: 0, minHeight: 0},
  members: {width: DRAWER_WIDTH, borderStartWidth: 2, borderColor: look.cardEdge},
}))
