/** Tells a screen reader what happens: the phase, the votes, the own death, and new lines of the chats, among them every death. */
import {useLayoutEffect, useRef} from 'react'
import {useQuery, useStore} from '~/base/react'
import type {Query} from '~/base/store'
import {listText, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {ownDeathStory} from '~/game/board/scenes/ownDeath'
import {panelChat, panelChatType} from '~/game/chat/state'
import type {ChatMessage} from '~/game/records/chatMessage'
import {phaseTitle} from '~/game/screen/navbar/GameNavbarTitle'
import {NewLines} from '~/game/screen/NewLines'
import {selfHasDied, showChatSummary} from '~/game/screen/state'
import {VoteNews} from '~/game/screen/VoteNews'
import {KEY_PUBLIC_CHAT, NO_LINES} from '~/game/state/chats'
import {KEY_DAY} from '~/game/state/phase'
import {selfReadsPackChat} from '~/game/state/queries/ownPlayer'
import {isSelf, playersAsArray} from '~/game/state/queries/people'
import {gameIsRunning, isDay, isDayDiscussionOnly, isNight} from '~/game/state/queries/status'
import {isKnownWerewolf} from '~/game/state/rules'
import {KEY_GAME_STATUS} from '~/game/state/status'
import {device} from '~/platform/current'
import {chatTypes} from '~/ui/chat/ids'
import {useAnnounced} from '~/ui/useAnnounced'

const otherChat: Query<readonly ChatMessage[]> = state =>
  showChatSummary(state) && panelChatType(state) !== chatTypes.PUBLIC ? panelChat(state) : NO_LINES

/** Eyes see it on the seats. */
const packNews: Query<string | undefined> = state => {
  if (!isNight(state) || KEY_DAY(state) !== 1 || !selfReadsPackChat(state)) return undefined
  const others = playersAsArray(state).filter(player => isKnownWerewolf(player) && !isSelf(player.id)(state))
  const names = others.map(
    player => `${player.getUsernameWithGridIndex()} (${(player.role ?? player.revealedRole)?.name})`,
  )
  return names.length ? strings.formatString(strings.game_own_pack, listText(names)) : undefined
}

export function Announcer() {
  const isDead = useQuery(selfHasDied)
  const story = useQuery(ownDeathStory)
  const chatType = useQuery(panelChatType)
  useAnnounced(isDead ? sentences(strings.game_self_dead, story) : undefined, {isUrgent: true})
  useAnnounced(useQuery(packNews), {isUrgent: true})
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
  const isInFront = useIsInFront()
  const isFirst = useRef(true)
  // Before anything else that the phase brings.
  useLayoutEffect(() => {
    // Whoever comes back hears where the game stands.
    if (!isInFront) {
      isFirst.current = true
      return
    }
    // The state is cleared a moment before the screen goes, which looks like a lost connection.
    const isLeft = !KEY_GAME_STATUS(getState())
    if (title && (isFirst.current || !(isToldByChat || isLeft))) device.announce?.(title, {isUrgent: true})
    isFirst.current = false
  }, [title, isToldByChat, isInFront, getState])
  return null
}
