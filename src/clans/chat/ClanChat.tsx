import {useEffect, useRef, type Ref} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ClanChatLines} from '~/clans/chat/ClanChatLines'
import {ClanChatNavbar} from '~/clans/chat/ClanChatNavbar'
import {ClanMemberList} from '~/clans/chat/ClanMemberList'
import {pingablePlayers} from '~/clans/chat/state'
import {addChatMessageForClan, getClanChatLatestMessages, getPinnedChatMessagesForClan} from '~/clans/operations/chat'
import {getOwnClan} from '~/clans/operations/ownClan'
import {MAX_LENGTH} from '~/clans/records/limits'
import {clanChatHasNewMessages, clanChatSelectors, handleFilterChatPinnedMessages} from '~/clans/state/chat'
import {clanSelectors} from '~/clans/state/clan'
import type {Emoji} from '~/core/records/emoji'
import {cancelAllNotifications} from '~/notifications/operations/local'
import {isWeb} from '~/platform/checks'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {chatActionCreators} from '~/ui/chat/operations'
import {useDraft} from '~/ui/chat/useDraft'
import {WriteChatMessageComponent, type WriteBar} from '~/ui/chat/WriteChatMessageComponent'
import {useKeyboardSpace} from '~/ui/dialog/Foreground'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {DrawerLayout, KeyboardAvoidingViewPadded, type DrawerHandle} from '~/ui/layout/layout'
import {LoadFailedBar, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {colors} from '~/ui/palette'
import type {ListHandle} from '~/ui/sharedProps'

const DRAWER_WIDTH = 300

interface ClanChatProps {
  /** Beside the friends drawer, not on a screen of its own. */
  readonly isPanel?: boolean
  readonly onClose: () => void
}

export function ClanChat(props: ClanChatProps) {
  const clanId = useQuery(clanSelectors.ownClanId)
  return clanId ? <Room key={clanId} {...props} /> : <WithoutClan {...props} />
}

/** A notification can open the chat before the clan has arrived, or after the player has left it. */
function WithoutClan({onClose}: ClanChatProps) {
  const load = useLoad(getOwnClan())
  return (
    <>
      <Navbar title={strings.clan_chat} handleBackPressed={onClose} withBorder />
      <LoadState load={load} failedTitle={strings.clan_chat_load_failed} isEmpty empty={strings.clan_chat_no_clan} />
    </>
  )
}

function Room({isPanel = false, onClose}: ClanChatProps) {
  const dispatch = useDispatch()
  const hasChat = useQuery(state => !!clanChatSelectors.clanChat(state))
  const showsPinned = useQuery(clanChatSelectors.clanChatPinnedMessageFilterActive)
  const hasNewMessages = useQuery(clanChatSelectors.clanChatHasNewMessages)
  const keyboardSpace = useKeyboardSpace()
  const load = useLoad(getClanChatLatestMessages())
  const drawer = useRef<DrawerHandle>(null)
  const list = useRef<ListHandle>(null)
  const bar = useRef<WriteBar>(null)

  useEffect(() => dispatch(cancelAllNotifications()), [dispatch])
  // While another screen covers the chat, a new message only sets the mark.
  useEffect(() => {
    if (!hasNewMessages) return
    dispatch(clanChatHasNewMessages(false))
    void dispatch(getClanChatLatestMessages())
  }, [dispatch, hasNewMessages])

  const mention = (username: string) => bar.current?.mention(username)
  const showMembers = () => {
    hideKeyboard()
    drawer.current?.openDrawer()
  }
  const showNewest = () => {
    dispatch(handleFilterChatPinnedMessages(false))
    list.current?.scrollToEnd(false)
  }
  return (
    <DrawerLayout
      ref={drawer}
      drawerWidth={DRAWER_WIDTH}
      drawerLabel={strings.clan_members}
      drawerLockMode={isWeb() ? 'locked-closed' : 'unlocked'}
      renderNavigationView={() => <ClanMemberList onClose={() => drawer.current?.closeDrawer()} />}
    >
      <KeyboardAvoidingViewPadded style={styles.fill}>
        {/* In a browser the bar hears clicks outside by itself. */}
        <View style={styles.fill} onTouchStart={isWeb() ? undefined : () => bar.current?.closeMentions()}>
          <ClanChatNavbar isPanel={isPanel} onClose={onClose} onShowMembers={showMembers} />
          <LoadState load={load} hasData={hasChat} failedTitle={strings.clan_chat_load_failed}>
            <LoadFailedBar load={load} text={strings.private_chat_load_failed} />
            {showsPinned ? <PinnedLines onMention={mention} /> : <ClanChatLines listRef={list} onMention={mention} />}
          </LoadState>
        </View>
        {hasChat && (
          <View style={[styles.composer, {marginBottom: keyboardSpace}]}>
            <Composer barRef={bar} autoFocus={isPanel} onSend={showNewest} />
          </View>
        )}
      </KeyboardAvoidingViewPadded>
    </DrawerLayout>
  )
}

function PinnedLines({onMention}: {readonly onMention: (username: string) => void}) {
  const load = useLoad(getPinnedChatMessagesForClan())
  const list = useRef<ListHandle>(null)
  return (
    <LoadState load={load} failedTitle={strings.clan_chat_load_failed}>
      <ClanChatLines onlyPinned listRef={list} onMention={onMention} />
    </LoadState>
  )
}

interface ComposerProps {
  readonly barRef: Ref<WriteBar>
  readonly autoFocus: boolean
  readonly onSend: () => void
}

/** Holds the unsent text itself, so that typing renders no message. */
function Composer({barRef, autoFocus, onSend}: ComposerProps) {
  const dispatch = useDispatch()
  const members = useQuery(pingablePlayers)
  const [draft, setDraft] = useDraft('clan')

  const send = (text: string | undefined, emoji?: Emoji) => {
    dispatch(chatActionCreators.trackSpamAndStartProtectionIfNeeded())
    onSend()
    return dispatch(addChatMessageForClan(text, emoji))
  }
  const sendText = async (typed: string) => {
    const text = ChatMessageFilter.removeNotAllowedChars(typed).trim()
    if (!text) return
    setDraft('')
    if (!(await send(text))) setDraft(current => current || typed)
  }
  return (
    <WriteChatMessageComponent
      ref={barRef}
      currentChatMessage={draft}
      // A completed mention is not held back by the field's own limit.
      chatMessageChanged={text => text.length <= MAX_LENGTH.chatMessage && setDraft(text)}
      sendChatMessage={typed => void sendText(typed)}
      sendEmojiMessage={emoji => void send(undefined, emoji)}
      placeholder={strings.chat_type_message}
      maxLength={MAX_LENGTH.chatMessage}
      autoFocus={autoFocus}
      pingablePlayers={members}
      pingablePlayersHeader={strings.clan_members}
      pingablePlayersHeaderMatching={strings.clan_members_matching}
    />
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1, minHeight: 0},
  composer: {padding: 10, backgroundColor: colors.darkStyleBackgroundInventoryCell, zIndex: 2},
})
