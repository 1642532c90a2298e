/*
 * Shows one conversation and lets the player write, delete and report. `loadChat` and the poll
 * bring data into the store, and the component reads partner and messages from there, so the view
 * follows the store and not the result of a load. The store has the newest message first, the list
 * draws it last. `Line` picks the action for a message and `ChatCellPrivate` draws it. Until a
 * partner is known there is only a bar with the state of the load.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import type {Emoji} from '~/core/records/emoji'
import {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {ChatCellPrivate} from '~/friends/chat/ChatCellPrivate'
import {PrivateChatNavbar} from '~/friends/chat/PrivateChatNavbar'
import {OldPalsNewHowlsEventView} from '~/friends/oldPals/OldPalsNewHowlsEventView'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {orAlert} from '~/friends/operations/listActions'
import {
  deletePrivateChatMessage,
  keepRead,
  loadNewPrivateMessages,
  loadPrivateChat,
  resendPrivateChatMessage,
  sendPrivateChatMessage,
} from '~/friends/operations/privateChat'
import type {Friend} from '~/friends/records/friend'
import type {FriendRequest} from '~/friends/records/friendRequest'
import {idOf, type PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {privateChatWith} from '~/friends/state/privateChat'
import {MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {usePollWithoutPush} from '~/notifications/usePollWithoutPush'
import {featureFlag} from '~/settings/featureFlags/state'
import {ChatComposer} from '~/ui/chat/ChatComposer'
import {continuesRun} from '~/ui/chat/lineParts'
import {useNewestSpoken} from '~/ui/chat/useNewestSpoken'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadFailedBar, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import type {ListHandle} from '~/ui/sharedProps'

const MAX_LENGTH = 255

const loadChat =
  (friendId: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // A notification may come from somebody whose request is not known yet.
    const isFriend = KEY_FRIENDS(getState()).some(({id}) => id === friendId)
    // All three run at the same time. For a known friend the last entry is simply `true`, which
    // `Promise.all` passes on and which counts as a success. Somebody known only by a request is
    // not among the friends, so the lists are fetched again for them.
    const results = await Promise.all([
      dispatch(loadPrivateChat(friendId)),
      dispatch(loadNewPrivateMessages()),
      isFriend || dispatch(getFriendsAndFriendRequests(true)),
    ])
    // One failed part makes the whole load answer `false`, even if the messages themselves have
    // come.
    return results.every(Boolean)
  }

interface PrivateChatProps {
  readonly friendId: string
  /** Beside the drawer, not on a screen of its own. */
  readonly isPanel?: boolean
  readonly onClose: () => void
}

/** The conversation with a friend, or with the other side of a request. Give it the partner's id as its key. */
export function PrivateChat({friendId, isPanel = false, onClose}: PrivateChatProps) {
  const dispatch = useDispatch()
  const own = useQuery(ownPlayerId)
  const friend = useQuery(state => KEY_FRIENDS(state).find(({id}) => id === friendId))
  // A friend goes before a request: while `friend` is found this yields `undefined`, so a request
  // still in the store can't change the texts or close the composer. Once a request is accepted
  // and the friend is in the store, the chat carries on as one with a friend.
  const request = useQuery(state =>
    KEY_FRIEND_REQUESTS(state).find(each => !friend && each.otherSide(own)?.id === friendId),
  )
  const messages = useQuery(privateChatWith(friendId))
  // Without this flag every line keeps its time and icon, even within a run.
  const groups = useQuery(featureFlag('season36QOLEnabled'))
  const load = useLoad(loadChat(friendId))
  const isInFront = useIsInFront()
  const list = useRef<ListHandle>(null)
  const partner = friend ?? request?.otherSide(own)
  // The newest line of the partner, because the search starts at the newest message. Own lines are
  // passed over and so not read aloud.
  const answer = messages.find(({authorId}) => authorId === friendId)
  useNewestSpoken(
    answer && {key: idOf(answer), words: labelled(partner?.username ?? '', answer.msg ?? strings.common_emoji)},
  )

  // What `keepRead` returns becomes the effect's cleanup. It therefore ends when the chat is no
  // longer in front, when the friend changes and when the component goes.
  useEffect(() => (isInFront ? dispatch(keepRead(friendId)) : undefined), [dispatch, isInFront, friendId])
  useWhenBack(load.reload)
  // The drawer asks for its panel, too.
  usePollWithoutPush(() => dispatch(loadNewPrivateMessages()), !isPanel)

  // Hooks have to stay above this return, as React needs the same ones in each render, with or
  // without a partner. It is reached before the lists have come, and for an id that belongs to
  // neither a friend nor a request.
  if (!partner) {
    return (
      <>
        <Navbar handleBackPressed={onClose} withBorder />
        <LoadState load={load} isEmpty empty={strings.private_chat_no_partner} />
      </>
    )
  }
  // The player who was asked gets a composer with the text for a disabled one; the player who
  // asked may write already.
  const selfIsRequestTarget = !!request && request.target?.id === own
  // A reversed copy, which leaves the store's array as it is. Oldest first means that `lines[index
  // - 1]` is the line before in time, as `continuesRun` needs it; for the first line it is
  // `undefined`.
  const lines = messages.toReversed()
  // A message that fails stays in the list, with a button to send it again.
  const send = (text: string | undefined, emoji?: Emoji) => {
    // Not waited for, so that the list moves to its end right away.
    void dispatch(sendPrivateChatMessage(text, emoji, own ?? '', friendId))
    // With the very first message there is no list yet and the ref is null, so nothing is
    // scrolled.
    list.current?.scrollToEnd(false)
  }
  return (
    <KeyboardAvoidingViewPadded style={styles.fill}>
      <PrivateChatNavbar {...{partner, request, selfIsRequestTarget, isPanel, onClose}} />
      {friend && <OldPalsNewHowlsEventView friend={friend} />}
      <LoadFailedBar load={load} text={strings.private_chat_load_failed} />
      {lines.length ? (
        <List
          ref={list}
          items={lines}
          keyOf={idOf}
          sticksToEnd
          padding={12}
          accessibilityLabel={strings.chat_label}
          draw={(line, index) => (
            <Line message={line} partner={partner} hidePlayer={groups && continuesRun(line, lines[index - 1])} />
          )}
        />
      ) : (
        <View style={styles.fill}>
          {load.status !== 'failed' && (
            <LoadState
              load={load}
              isEmpty
              empty={
                <EmptyState
                  picture={request ? 'friend_request' : 'clan_chat_icon_dashboard'}
                  text={emptyText(partner, request, selfIsRequestTarget)}
                />
              }
            />
          )}
        </View>
      )}
      <ChatComposer
        chatId={`friend ${friendId}`}
        onSend={send}
        maxLength={MAX_LENGTH}
        autoFocus={isPanel}
        disabledPlaceholderText={selfIsRequestTarget ? strings.friend_request_chat_info : undefined}
      />
    </KeyboardAvoidingViewPadded>
  )
}

/**
 * The target is tested first, since both sides of a request have one: the target reads one text,
 * the player who asked another, and friends the general one. Each is filled with the partner's
 * name.
 */
function emptyText({username}: Friend, request: FriendRequest | undefined, selfIsRequestTarget: boolean) {
  let text: string = strings.private_chat_no_messages_with_x
  if (selfIsRequestTarget) text = strings.private_chat_no_messages_with_x_friend_request_target
  else if (request) text = strings.private_chat_no_messages_with_x_friend_request_originator
  return strings.formatString(text, username)
}

/**
 * A component of its own, so that each line can use hooks and choose what a long press does.
 */
function Line({message, partner, hidePlayer}: {message: PrivateChatMessage; partner: Friend; hidePlayer: boolean}) {
  const dispatch = useDispatch()
  const mayReport = useQuery(featureFlag('reportClanChatAndPrivateMessagesEnabled'))
  const isSelf = message.authorId !== partner.id

  // Only asks, and shows the message's text in the question. The deletion starts with the positive
  // button.
  const confirmDeletion = () =>
    dispatch(
      showAlert({
        title: strings.private_chat_delete_own,
        msg: message.msg,
        positiveBtnText: strings.common_delete,
        handlePositive: () => void dispatch(orAlert(deletePrivateChatMessage(partner.id, message))),
        negativeBtnText: strings.common_cancel,
      }),
    )
  // The report names the partner and the date of the message; its text is not passed along.
  const report = () =>
    dispatch(
      showModal(MODAL_REPORT_PLAYER, {
        player: new Player({id: partner.id, username: partner.username}),
        dateStr: message.date,
        isPrivateChatReport: true,
      }),
    )
  // An own message can't be deleted while it is on its way, but can once it has failed. A line of
  // the partner can be reported only with the flag on. Otherwise the cell gets `undefined`, which
  // takes away its menu button along with the long press.
  const canAct = isSelf ? message.delivery !== 'sending' : mayReport
  return (
    <ChatCellPrivate
      chatMessage={message}
      partner={partner}
      hidePlayer={hidePlayer}
      onLongPress={canAct ? (isSelf ? confirmDeletion : report) : undefined}
      onResend={() => dispatch(resendPrivateChatMessage(partner.id, message))}
    />
  )
}

/**
 * The `minHeight` of 0 lets the area become smaller than its content, so a long chat scrolls
 * inside the list instead of pushing the composer out of the window.
 */
const styles = StyleSheet.create({fill: {flex: 1, minHeight: 0}})
