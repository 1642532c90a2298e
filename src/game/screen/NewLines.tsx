/** Tells a screen reader the new lines of a game's chat. */
import {useEffect, useRef} from 'react'
import {useQuery, useStore} from '~/base/react'
import type {Query} from '~/base/store'
import {oneOfText, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {currentGame} from '~/game/connection/currentGame'
import {stringKeys} from '~/game/protocol/systemLines'
import type {ChatMessage} from '~/game/records/chatMessage'
import {phaseTitle} from '~/game/screen/navbar/GameNavbarTitle'
import {COUNTDOWN} from '~/game/state/chats'
import {playersAsArrayWithSpecs} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {device} from '~/platform/current'
import {setting} from '~/settings/state'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'
import {authorLabel} from '~/ui/chat/authors'
import {readersTitle} from '~/ui/chat/readers'
import {spokenText} from '~/ui/chat/systemWords'
import {getLocalizedMessage} from '~/ui/chat/systemTexts'

/** Enough for a morning's deaths; a history that arrives at once is not read out whole. */
const AT_ONCE = 6
/** A countdown is spoken once. */
const identityOf = (line: ChatMessage) => (line.msgKey === COUNTDOWN ? COUNTDOWN : (line.id ?? line))

interface NewLinesProps {
  readonly chat: Query<readonly ChatMessage[]>
  /** In a waiting room nobody has a number yet. */
  readonly hideGridIdx?: boolean
}
export function NewLines({chat, hideGridIdx = false}: NewLinesProps) {
  const {getState} = useStore()
  const isInFront = useIsInFront()
  const lines = useQuery(chat)
  const known = useRef<Set<unknown>>(undefined)
  useEffect(() => {
    const knownLines = (known.current ??= new Set(lines.map(identityOf)))
    const fresh = lines.filter(line => !line.preliminary && !knownLines.has(identityOf(line)))
    for (const line of fresh) knownLines.add(identityOf(line))
    if (!isInFront) return
    const game = currentGame()
    const wasNight = isNight(getState())
    // The pack's words, said in the morning, would sound as if the village had heard them.
    const isOutdated = () => game.isOver || isNight(getState()) !== wasNight
    for (const line of fresh.slice(-AT_ONCE)) {
      const words = spokenLine(line, hideGridIdx)(getState())
      if (words) device.announce?.(words, {isUrgent: !isTalk(line), isOutdated})
    }
  }, [lines, hideGridIdx, isInFront, getState])
  return null
}

const isFromGame = (line: ChatMessage) => line.isSystemMessage || line.isInfoMessage
/** What players say to many may come late, or never when all of them talk. Answers are heard after their question. */
const isTalk = (line: ChatMessage) => !(isFromGame(line) || line.isWhisperMessage || line.isPrivateMessage)

/** Says no more than the title, and would only delay the deaths, which come after it. */
const isPhaseTitle = ({msgKey, msgArgs}: ChatMessage) =>
  msgKey === stringKeys.STRING_GAME_DAY_DISCUSSION_INTRO && !msgArgs?.weather
/** The pack's task begins with "Night 2." */
const withoutTitle = (words: string, title: string) =>
  title && words.startsWith(`${title}. `) ? words.slice(title.length + 2) : words

const spokenLine =
  (line: ChatMessage, hideGridIdx: boolean): Query<string | undefined> =>
  state => {
    if (blockedPlayerIds(state).has(line.authorId ?? '')) return undefined
    if (isPhaseTitle(line)) return undefined
    if (line.buttons) {
      const answers = line.buttons.flatMap(({text}) => text ?? [])
      return `${strings.tutorial_v2_player_answer} ${oneOfText(answers)}`
    }
    if (isFromGame(line)) {
      const text = getLocalizedMessage(line)
      return text ? withoutTitle(spokenText(text), phaseTitle(state)) : line.msg
    }
    const naming = {hidePlayerNames: !!setting('hidePlayerNames')(state), hideGridIdx}
    const author = authorLabel(line, playersAsArrayWithSpecs(state), naming)
    return sentences(readersTitle(line), [author, line.msg].filter(Boolean).join(': '))
  }
