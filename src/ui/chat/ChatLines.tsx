/** The lines of a chat. The list follows new ones while the reader is at its end; further up it stays, and shows the way back. */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {ChatButton, ChatMessage} from '~/game/records/chatMessage'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'
import {ChatCellSimple, type ChatLook} from '~/ui/chat/ChatCellSimple'
import {ChatCellWithButtons} from '~/ui/chat/ChatCellWithButtons'
import {WayDown} from '~/ui/chat/WayDown'
import {List} from '~/ui/layout/List'
import type {ListHandle} from '~/ui/sharedProps'
import {Boundary} from '~/ui/Boundary'

interface ChatLinesProps {
  readonly chats: readonly ChatMessage[]
  readonly players: readonly Player[]
  readonly highlightOnPing: boolean
  readonly ownGridIdx?: number
  readonly hideGridIdx?: boolean
  /** Smaller type and spacing, for a low panel. */
  readonly isCompact?: boolean
  /** Without the button that leads back to the newest line. */
  readonly hidesWayDown?: boolean
  readonly onPressChatButton?: (button: ChatButton) => unknown
  readonly onPressAuthor?: ((player: Player) => void) | undefined
  readonly onSendAgain?: ((line: ChatMessage) => unknown) | undefined
}

/** Gives the way to draw a line; the same one as long as the lines look the same. */
export function useDrawLine({
  players,
  highlightOnPing,
  ownGridIdx = -1,
  hideGridIdx = false,
  isCompact = false,
  onPressChatButton,
  onPressAuthor,
  onSendAgain,
}: Omit<ChatLinesProps, 'chats'>) {
  const own = useQuery(ownPlayerId)
  const blockedPlayerIdsAsSet = useQuery(blockedPlayerIds)
  const hidePlayerNames = !!useQuery(setting('hidePlayerNames'))
  const mayBand = useQuery(featureFlag('bandedRowColorsEnabled'))
  const banded = !!useQuery(setting('bandedRowColorsEnabled')) && mayBand
  const look: ChatLook = {
    players,
    highlightOnPing,
    ownGridIdx,
    hideGridIdx,
    ownId: own,
    blockedPlayerIdsAsSet,
    hidePlayerNames,
    banded,
    isCompact,
    onPressAuthor,
    onSendAgain,
  }
  return (line: ChatMessage, index: number) => (
    <Boundary>
      {line.buttons ? (
        <ChatCellWithButtons buttons={line.buttons} onPressButton={onPressChatButton ?? (() => {})} />
      ) : (
        <ChatCellSimple {...look} chatMessage={line} messageIndex={index} />
      )}
    </Boundary>
  )
}
/** Not the `preliminaryId`: clients choose it, so two lines can share one. */
const keyOf = ({id}: ChatMessage) => id ?? ''

export function ChatLines({chats, hidesWayDown, ...look}: ChatLinesProps) {
  const list = useRef<ListHandle>(null)
  const draw = useDrawLine(look)
  /** How many lines there were when the reader left the end. */
  const [leftAt, setLeftAt] = useState<number>()
  const newest = chats.at(-1)
  const ownLine = newest?.preliminary ? newest.id : undefined
  useEffect(() => {
    if (ownLine) list.current?.scrollToEnd(false)
  }, [ownLine])
  return (
    <View style={styles.lines}>
      <List
        ref={list}
        testID="chat-lines"
        items={chats}
        keyOf={keyOf}
        draw={draw}
        sticksToEnd
        padding={look.isCompact ? 8 : 16}
        accessibilityLabel={strings.chat_label}
        onAtEnd={atEnd => setLeftAt(atEnd ? undefined : chats.length)}
      />
      {leftAt !== undefined && !hidesWayDown && (
        <WayDown count={Math.max(0, chats.length - leftAt)} onPress={() => list.current?.scrollToEnd()} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({lines: {flex: 1, minHeight: 0}})
