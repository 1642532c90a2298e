/** The row chat and, on phones, the chats that don't go on now, to read again. Wide windows have tabs for those. */
import {showModal} from '~/base/modals'
import type {Query} from '~/base/store'
import {strings, textOf} from '~/base/texts/strings'
import {teamChat, type TeamChatType} from '~/game/chat/state'
import {controlItems, type ControlItem} from '~/game/controls/ControlItems'
import {showFullScreenChatForType} from '~/game/controls/operations'
import {MODAL_ROW_CHAT} from '~/game/dialogIds'
import * as chat from '~/game/state/queries/chat'
import {selfIsCorrupted, selfIsFrozenByWeatherBlizzardToday, selfIsMuted} from '~/game/state/queries/effects'
import {selfIsAlive, selfIsBandit, selfReadsPackChat, selfIsZombie} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, isDay} from '~/game/state/queries/status'
import {ownLevel} from '~/core/state/ownPlayer'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {chatTypes, type ChatType} from '~/ui/chat/ids'
import type {PictureName} from '~assets/out/pictures'

/** Newcomers have enough to look at. */
const MIN_LEVEL = 3

/**
 * WEREWOLF becomes the key chat_tab_werewolf. A type without such a text shows its own identifier.
 */
const nameOf = (type: ChatType) => textOf(`chat_tab_${type.toLowerCase()}`) ?? type
/**
 * What the items below share: the label names the chat in a sentence, the caption is the bare
 * name, and the press opens just this type instead of the chat that goes on now.
 */
const item = (type: ChatType, imageSrc: PictureName, when: Query<boolean>): ControlItem => ({
  when,
  imageSrc,
  tintImage: true,
  label: () => strings.formatString(strings.chat_read, nameOf(type)),
  caption: () => nameOf(type),
  press: () => showFullScreenChatForType(type, true),
})
/** Under a chat of one's own the game writes a first line: it takes a second one to be worth reading. */
const ofLastNight = (type: TeamChatType, imageSrc: PictureName, when: Query<boolean>, lines = 0) =>
  item(type, imageSrc, state => isDay(state) && when(state) && (teamChat(type)?.chat(state).length ?? -1) >= lines)

/**
 * The public chat is offered when it is not day, the others by day. A team chat that doesn't exist
 * counts as -1 lines and stays away, while an empty one passes with 0. Jailer and warden ask for
 * 2, so a chat with only one line gets no button.
 */
const Chats = controlItems([
  item(chatTypes.PUBLIC, 'chat_button_public', state => !isDay(state)),
  ofLastNight('WEREWOLF', 'chat_button_werewolf', selfReadsPackChat),
  ofLastNight('ZOMBIE', 'chat_button_zombie', selfIsZombie),
  ofLastNight('BANDIT', 'chat_button_bandit', selfIsBandit),
  ofLastNight('MEDIUM', 'chat_button_medium', chat.showMediumChatButtonDuringDay),
  ofLastNight('CONJUROR', 'chat_button_conjuror', chat.showConjurorChatButtonDuringDay),
  ofLastNight('RITUALIST', 'chat_button_ritualist', chat.showRitualistChatButtonDuringDay),
  ofLastNight('JAILER', 'chat_button_jailer', chat.showJailerChatButtonDuringDay, 2),
  ofLastNight('WARDEN', 'chat_button_jailer', chat.showWardenChatButtonDuringDay, 2),
  ofLastNight('FERRYMAN', 'chat_button_ferryman', chat.showFerrymanChatButtonDuringDay),
])
/**
 * The shared gate for the whole group, on top of each item's own condition. A player of level 2
 * sees none of them, one of level 3 does, as long as they live and the game runs.
 */
export const ControlBarItemChatsSecondary = {
  Piece: Chats,
  isNarrowOnly: true,
  when: (state => selfIsAlive(state) && gameIsRunning(state) && ownLevel(state) >= MIN_LEVEL) satisfies Query<boolean>,
}

export const ControlBarItemRowChat: ControlItem = {
  // Settings that are not there yet count as no row wars.
  when: state => !!KEY_GAME_SETTINGS(state)?.isRowWars && gameIsRunning(state),
  // Any one of these greys the button out but leaves it in the bar; only the condition above takes
  // it away.
  disabled: state =>
    !isDay(state) ||
    !selfIsAlive(state) ||
    selfIsMuted(state) ||
    selfIsCorrupted(state) ||
    selfIsFrozenByWeatherBlizzardToday(state),
  icon: 'comment-dots',
  label: () => strings.row_chat_title,
  caption: () => strings.control_row_chat,
  press: () => showModal(MODAL_ROW_CHAT),
}
