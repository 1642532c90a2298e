/** Any chat of a game, with what the game knows: who sits where, and which number is one's own. */
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {pressChatButton, sendAgain, showSeat} from '~/game/chat/operations'
import type {ChatMessage} from '~/game/records/chatMessage'
import {useIsCramped} from '~/game/screen/layouts/shape'
import {ownDraftingIndex} from '~/game/state/drafting'
import {ownGridIdx} from '~/game/state/queries/ownPlayer'
import {playersAsArrayWithSpecs} from '~/game/state/queries/people'
import {gameIsInDrafting, gameOver, gameStatusIsIntro} from '~/game/state/queries/status'
import {setting} from '~/settings/state'
import {sameLabels} from '~/ui/chat/authors'
import {ChatLines, useDrawLine} from '~/ui/chat/ChatLines'

const ownNumber: Query<number> = state => (gameIsInDrafting(state) ? ownDraftingIndex(state) : ownGridIdx(state))
/** In the waiting room numbers are only numbers. After the game mentions stand out whatever the setting. */
const highlights: Query<boolean> = state =>
  gameOver(state) || (!gameStatusIsIntro(state) && setting('highlightOnPing')(state) !== false)

function useLook() {
  const dispatch = useDispatch()
  return {
    players: useQuery(playersAsArrayWithSpecs, sameLabels),
    ownGridIdx: useQuery(ownNumber),
    highlightOnPing: useQuery(highlights),
    isCompact: useIsCramped(),
    onPressChatButton: (button: object) => dispatch(pressChatButton(button)),
    onSendAgain: (line: ChatMessage) => dispatch(sendAgain(line)),
    onPressSeat: ({gridIdx = -1}: {gridIdx?: number | undefined}) => dispatch(showSeat(gridIdx)),
  }
}

interface GameChatLinesProps {
  readonly chats: readonly ChatMessage[]
  /** Names lead nowhere, since a tap on the chat does something else. */
  readonly isFixed?: boolean
  readonly hidesWayDown?: boolean
}
/** The whole chat, to scroll through. */
export function GameChatLines({isFixed, ...chat}: GameChatLinesProps) {
  const {onPressSeat, onSendAgain, ...look} = useLook()
  const presses = !isFixed && {onPressAuthor: onPressSeat, onSendAgain}
  return <ChatLines {...look} {...chat} {...presses} />
}

const SHOWN_LINES = 15
/** The newest lines, for a panel that does not scroll: the oldest are cut off at its top. Gives the way to draw them with their places in the whole chat. */
export function useNewestLines(chats: readonly ChatMessage[]) {
  const {onPressSeat: _seat, onSendAgain: _again, ...look} = useLook()
  const draw = useDrawLine(look)
  const first = Math.max(0, chats.length - SHOWN_LINES)
  return chats.slice(first).map((line, i) => ({key: line.id ?? String(i), drawn: draw(line, first + i)}))
}
