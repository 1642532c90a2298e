/*
 * Draws the clan's messages with the oldest at the top and keeps the reader's place among them.
 * The store's filtered chat is turned into display order and given to a list that sticks to its
 * end. Reaching the start fetches older messages, and leaving the end starts a count of what
 * arrives below. Lines look up their author in the clan themselves, and a line that continues its
 * author's run can leave the author out.
 */
import {memo, useState, type RefObject} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {select} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {lineActions, REPORTED_MESSAGES, showLineMenu} from '~/clans/chat/operations'
import {pingablePlayers} from '~/clans/chat/state'
import {getClanChatHistory, resendClanChatMessage} from '~/clans/operations/chat'
import type {ClanChatMessage} from '~/clans/records/chat'
import {filteredClanChat, KEY_CLAN_CHAT_HAS_OLDER, KEY_CLAN_CHAT_HISTORY_LOADING} from '~/clans/state/chat'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {showCareerProfile} from '~/friends/operations/listActions'
import {featureFlag} from '~/settings/featureFlags/state'
import {Boundary} from '~/ui/Boundary'
import {ChatCellWithDetails} from '~/ui/chat/ChatCellWithDetails'
import {continuesRun, UnsentMark} from '~/ui/chat/lineParts'
import {useNewestSpoken} from '~/ui/chat/useNewestSpoken'
import {WayDown} from '~/ui/chat/WayDown'
import {List} from '~/ui/layout/List'
import {EmptyState, PagesFooter} from '~/ui/layout/LoadState'
import type {ListHandle} from '~/ui/sharedProps'

/**
 * The store has the newest first. `toReversed` makes a copy, so the stored array keeps its order.
 */
const oldestFirst = select([filteredClanChat], chat => chat?.toReversed() ?? [])
/**
 * The date alone would not do, as two players can write at the same moment.
 */
const keyOf = ({date, playerId}: ClanChatMessage) => `${date}-${playerId}`

/** An emoji always shows its author, and so does the line after a notice. */
export function continuesAuthor(line: ClanChatMessage, older: ClanChatMessage | undefined) {
  // The first line has nothing before it and so begins a run.
  if (!older || older.isSystem || line.emoji) return false
  // For one author, a line at 12:04:59 continues one from 12:00:00, while a line at 12:05:00 shows
  // the author again.
  return continuesRun({authorId: line.playerId, date: line.date}, {authorId: older.playerId, date: older.date})
}

interface ClanChatLinesProps {
  /**
   * Changes only the empty text and the paging. The lines themselves are already filtered in the
   * store.
   */
  readonly onlyPinned?: boolean
  /**
   * Owned by the caller, which may scroll the list too, as the room does on sending.
   */
  readonly listRef: RefObject<ListHandle | null>
  readonly onMention: (username: string) => void
}

export function ClanChatLines({onlyPinned, listRef, onMention}: ClanChatLinesProps) {
  const dispatch = useDispatch()
  const lines = useQuery(oldestFirst)
  const ownId = useQuery(ownPlayerId)
  // The player's own lines and notices are passed over; the search runs from the end, where the
  // newest are.
  const newest = lines.findLast(({playerId, isSystem}) => !isSystem && playerId !== ownId)
  const newestAuthor = useQuery(state => KEY_OWN_CLAN(state)?.member(newest?.playerId))
  useNewestSpoken(
    newest && {key: keyOf(newest), words: labelled(newest.getFormattedAuthor(newestAuthor), newest.getFormattedMsg())},
  )
  const groups = useQuery(featureFlag('season36QOLEnabled'))
  const hasOlder = useQuery(KEY_CLAN_CHAT_HAS_OLDER)
  const isLoadingOlder = useQuery(KEY_CLAN_CHAT_HISTORY_LOADING)
  const [olderFailed, setOlderFailed] = useState(false)
  /** The date of the newest line when the reader left the end. */
  const [leftAt, setLeftAt] = useState<string>()

  // This return has to stay below the hooks, since their number must not change when the first
  // message arrives.
  if (!lines.length) {
    const text = onlyPinned ? strings.clan_chat_pinned_hint : strings.clan_chat_no_messages
    return <EmptyState picture="clan_chat_icon_dashboard" text={text} />
  }
  // A falsy result counts as a failure. The old failure is cleared first, so it does not linger
  // during the new attempt.
  const loadOlder = async () => {
    setOlderFailed(false)
    setOlderFailed(!(await dispatch(getClanChatHistory())))
  }
  // Shown only when nothing is loading; a running load takes precedence over an earlier failure.
  const restingStatus = olderFailed ? 'failed' : 'loaded'
  const pages = {status: isLoadingOlder ? 'loading' : restingStatus, isComplete: !hasOlder, reload: loadOlder} as const
  // The count below the reader is taken by date, not by index, so older lines added on top do not
  // change it. With 10 lines and the last one seen at index 7, it is 10 - 1 - 7 = 2. Recency also
  // counts from the end: were `REPORTED_MESSAGES` 5, the last 5 of 10 lines would qualify, from
  // index 5 on.
  return (
    <View style={styles.lines}>
      <List
        ref={listRef}
        testID="clan-chat-lines"
        items={lines}
        keyOf={keyOf}
        sticksToEnd
        padding={8}
        accessibilityLabel={strings.clan_chat}
        header={!onlyPinned && <PagesFooter pages={pages} endText={strings.clan_chat_beginning} />}
        onStartReached={onlyPinned ? undefined : loadOlder}
        onAtEnd={atEnd => setLeftAt(atEnd ? undefined : lines.at(-1)?.date)}
        draw={(line, index) => (
          <Boundary>
            <Line
              message={line}
              continues={groups && continuesAuthor(line, lines[index - 1])}
              isRecent={lines.length - index <= REPORTED_MESSAGES}
              onMention={onMention}
            />
          </Boundary>
        )}
      />
      {leftAt !== undefined && (
        <WayDown
          count={lines.length - 1 - lines.findLastIndex(({date}) => date <= leftAt)}
          onPress={() => listRef.current?.scrollToEnd(false)}
        />
      )}
    </View>
  )
}

interface LineProps {
  readonly message: ClanChatMessage
  readonly continues: boolean
  /**
   * Decides whether the menu may offer a report.
   */
  readonly isRecent: boolean
  readonly onMention: (username: string) => void
}

/** Memoized, since `draw` changes with every new line. */
const Line = memo(function Line({message, continues, isRecent, onMention}: LineProps) {
  const dispatch = useDispatch()
  // Undefined when the author is not in the clan, for instance after leaving it. The author is
  // then shown even within a run, because `hideMember` asks for a member.
  const member = useQuery(state => KEY_OWN_CLAN(state)?.member(message.playerId))
  const members = useQuery(pingablePlayers)
  const ownName = useQuery(state => KEY_PLAYER(state)?.username ?? '')
  // Without any action there is no handler for a long press, rather than an empty menu.
  const hasMenu = useQuery(state => lineActions(message, isRecent)(state).length > 0)
  const {date, playerId, emoji, isSystem, isPinned, delivery} = message
  const author = message.getFormattedAuthor(member)
  return (
    <View style={delivery === 'sending' && styles.sending}>
      <ChatCellWithDetails
        line={{author, text: message.getFormattedMsg(), date, playerId, emoji, isSystem, isPinned}}
        member={member}
        selfUsername={ownName}
        pingablePlayers={members}
        hideMember={continues && !!member}
        onPress={id => dispatch(showCareerProfile(id, {withChat: true}))}
        onLongPress={hasMenu ? () => dispatch(showLineMenu(message, isRecent)) : undefined}
        onPressOnAuthor={onMention}
      />
      <UnsentMark delivery={delivery} onResend={() => dispatch(resendClanChatMessage(message))} style={styles.unsent} />
    </View>
  )
})

const styles = StyleSheet.create({lines: {flex: 1, minHeight: 0}, sending: {opacity: 0.7}, unsent: {marginStart: 52}})
