/** Tells a screen reader what happens: the phase, the votes, the own death, and new lines of the chats, among them every death. */
import {useEffect, useLayoutEffect, useRef} from 'react'
import {useQuery, useStore} from '~/base/react'
import type {Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ownDeathStory} from '~/game/board/scenes/ownDeath'
import {panelChat, panelChatType} from '~/game/chat/state'
import {stringKeys} from '~/game/protocol/systemLines'
import type {ChatMessage} from '~/game/records/chatMessage'
import {phaseTitle} from '~/game/screen/navbar/GameNavbarTitle'
import {selfHasDied, showChatSummary} from '~/game/screen/state'
import {VoteNews} from '~/game/screen/VoteNews'
import {COUNTDOWN, KEY_PUBLIC_CHAT, NO_LINES} from '~/game/state/chats'
import {playersAsArrayWithSpecs} from '~/game/state/queries/people'
import {gameIsRunning, isDay, isDayDiscussionOnly} from '~/game/state/queries/status'
import {KEY_GAME_STATUS} from '~/game/state/status'
import {device} from '~/platform/current'
import {setting} from '~/settings/state'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'
import {authorLabel} from '~/ui/chat/authors'
import {chatTypes} from '~/ui/chat/ids'
import {spokenText} from '~/ui/chat/systemWords'
import {getLocalizedMessage} from '~/ui/chat/systemTexts'
import {useAnnounced} from '~/ui/useAnnounced'

const otherChat: Query<readonly ChatMessage[]> = state =>
  showChatSummary(state) && panelChatType(state) !== chatTypes.PUBLIC ? panelChat(state) : NO_LINES

export function Announcer() {
  const isDead = useQuery(selfHasDied)
  const story = useQuery(ownDeathStory)
  const chatType = useQuery(panelChatType)
  useAnnounced(isDead ? sentences(strings.game_self_dead, story) : undefined)
  return (
    <>
      <PhaseTitle />
      <NewLines chat={KEY_PUBLIC_CHAT} />
      <NewLines key={chatType} chat={otherChat} />
      <VoteNews />
    </>
  )
}

/** A vote is told by the chat's own line, to those who were there when it began. */
function PhaseTitle() {
  const title = useQuery(phaseTitle)
  const isToldByChat = useQuery(state => gameIsRunning(state) && isDay(state) && !isDayDiscussionOnly(state))
  const {getState} = useStore()
  const isFirst = useRef(true)
  // Before anything else that the phase brings.
  useLayoutEffect(() => {
    // The state is cleared a moment before the screen goes, which looks like a lost connection.
    const isLeft = !KEY_GAME_STATUS(getState())
    if (title && (isFirst.current || !(isToldByChat || isLeft))) device.announce?.(title)
    isFirst.current = false
  }, [title, isToldByChat, getState])
  return null
}

/** Enough for a morning's deaths; a history that arrives at once is not read out whole. */
const AT_ONCE = 6
/** A countdown is spoken once. */
const identityOf = (line: ChatMessage) => (line.msgKey === COUNTDOWN ? COUNTDOWN : (line.id ?? line))

function NewLines({chat}: {readonly chat: Query<readonly ChatMessage[]>}) {
  const {getState} = useStore()
  const lines = useQuery(chat)
  const known = useRef<Set<unknown>>(undefined)
  useEffect(() => {
    const knownLines = (known.current ??= new Set(lines.map(identityOf)))
    const fresh = lines.filter(line => !line.preliminary && !knownLines.has(identityOf(line)))
    for (const line of fresh) knownLines.add(identityOf(line))
    for (const line of fresh.slice(-AT_ONCE)) {
      const words = spokenLine(line)(getState())
      if (words) device.announce?.(words)
    }
  }, [lines, getState])
  return null
}

/** Says no more than the title, and would only delay the deaths, which come after it. */
const isPhaseTitle = ({msgKey, msgArgs}: ChatMessage) =>
  msgKey === stringKeys.STRING_GAME_DAY_DISCUSSION_INTRO && !msgArgs?.weather
/** The pack's task begins with "Night 2." */
const withoutTitle = (words: string, title: string) =>
  title && words.startsWith(`${title}. `) ? words.slice(title.length + 2) : words

const spokenLine =
  (line: ChatMessage): Query<string | undefined> =>
  state => {
    if (blockedPlayerIds(state).has(line.authorId ?? '')) return undefined
    if (isPhaseTitle(line)) return undefined
    if (line.isSystemMessage || line.isInfoMessage) {
      const text = getLocalizedMessage(line)
      return text ? withoutTitle(spokenText(text), phaseTitle(state)) : line.msg
    }
    const naming = {hidePlayerNames: !!setting('hidePlayerNames')(state)}
    return [authorLabel(line, playersAsArrayWithSpecs(state), naming), line.msg].filter(Boolean).join(': ')
  }
