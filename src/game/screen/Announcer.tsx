/** Tells a screen reader what happens: the phase, the own death, and new lines of the chats, among them every death. */
import {useEffect, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownDeathStory} from '~/game/board/scenes/ownDeath'
import {panelChat, panelChatType} from '~/game/chat/state'
import type {ChatMessage} from '~/game/records/chatMessage'
import {phaseTitle} from '~/game/screen/navbar/GameNavbarTitle'
import {selfHasDied, showChatSummary} from '~/game/screen/state'
import {KEY_PUBLIC_CHAT, NO_LINES} from '~/game/state/chats'
import {playersAsArrayWithSpecs} from '~/game/state/queries/people'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'
import {setting} from '~/settings/state'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'
import {authorLabel} from '~/ui/chat/authors'
import {chatTypes} from '~/ui/chat/ids'
import {plainText} from '~/ui/chat/systemWords'
import {getLocalizedMessage} from '~/ui/chat/systemTexts'

const otherChat: Query<readonly ChatMessage[]> = state =>
  showChatSummary(state) && panelChatType(state) !== chatTypes.PUBLIC ? panelChat(state) : NO_LINES

export function Announcer() {
  const title = useQuery(phaseTitle)
  const isDead = useQuery(selfHasDied)
  const story = useQuery(ownDeathStory)
  const chatType = useQuery(panelChatType)
  return (
    <View style={styles.unseen} role="log" aria-live="polite" aria-label={strings.game_announcements}>
      <Spoken key={title} text={title} />
      {isDead && <Spoken text={[strings.game_self_dead, story].filter(Boolean).join('. ')} />}
      <NewLines chat={KEY_PUBLIC_CHAT} />
      <NewLines key={chatType} chat={otherChat} />
    </View>
  )
}

/** A browser reads what is added to the live region. iOS has no such regions, so phones are given the words. */
function Spoken({text}: {readonly text: string | undefined}) {
  useEffect(() => {
    if (text && !isWeb()) device.announce?.(text)
  }, [text])
  return isWeb() && <Text>{text}</Text>
}

/** Enough for a morning's deaths; a history that arrives at once is not read out whole. */
const AT_ONCE = 6
function NewLines({chat}: {readonly chat: Query<readonly ChatMessage[]>}) {
  const lines = useQuery(chat)
  const [known] = useState(lines.length)
  const first = Math.max(known, lines.length - AT_ONCE)
  return lines.slice(first).map((line, i) => <Line key={first + i} line={line} />)
}

function Line({line}: {readonly line: ChatMessage}) {
  const isBlocked = useQuery(state => blockedPlayerIds(state).has(line.authorId ?? ''))
  const author = useQuery(state =>
    authorLabel(line, playersAsArrayWithSpecs(state), {hidePlayerNames: !!setting('hidePlayerNames')(state)}),
  )
  if (isBlocked || line.preliminary) return null
  if (!line.isSystemMessage && !line.isInfoMessage)
    return <Spoken text={[author, line.msg].filter(Boolean).join(': ')} />
  const words = getLocalizedMessage(line)
  return <Spoken text={words ? plainText(words) : line.msg} />
}

const styles = StyleSheet.create({
  unseen: {position: 'absolute', top: 0, width: 1, height: 1, overflow: 'hidden', opacity: 0, pointerEvents: 'none'},
})
