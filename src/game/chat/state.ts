/** Which chat the player reads now, who hears what is written there, and why somebody may not write. */
import {select, type Operation, type Query, type RootState} from '~/base/store'
import type {ChatMessage} from '~/game/records/chatMessage'
import * as chats from '~/game/state/chats'
import {KEY_FULL_SCREEN_CHAT_DISABLED, KEY_FULL_SCREEN_CHAT_TYPE, type MessageBuffer} from '~/game/state/chatView'
import {selectList} from '~/game/state/lists'
import {
  publicChatFiltered,
  showBanditChat,
  showConjurorChatButtonDuringDay,
  showFerrymanChatButtonDuringDay,
  showJailerChatButtonDuringDay,
  showMediumChatButtonDuringDay,
  showRitualistChatButtonDuringDay,
  showWardenChatButtonDuringDay,
  showWerewolfChat,
  showZombieChat,
} from '~/game/state/queries/chat'
import {
  playerIsAsleep,
  playerIsConcussed,
  selfIsCorrupted,
  selfIsJailedByJailer,
  selfIsJailedByWarden,
  selfIsMuted,
  selfIsYuleBlocked,
} from '~/game/state/queries/effects'
import {
  selfIsAlive,
  selfIsBandit,
  selfIsSorcerer,
  selfIsWarden,
  selfReadsPackChat,
  selfIsZombie,
} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, gameOver, isDay, isNight} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {isWeb} from '~/platform/checks'
import {featureFlag} from '~/settings/featureFlags/state'
import {chatThemes, chatTypes, type ChatTheme, type ChatType} from '~/ui/chat/ids'

/** A chat of some players only. `isShown`: the own player takes part in it now, so that it stands in front of the public chat. */
interface TeamChat {
  readonly chat: Query<readonly ChatMessage[]>
  readonly isShown: Query<boolean>
  readonly say?: (msg: string) => Operation<unknown>
}
export type TeamChatType = Exclude<ChatType, 'LOBBY' | 'PUBLIC'>

/** The first that is shown counts. */
const ORDER: readonly TeamChatType[] = [
  'JAILER',
  'WARDEN',
  'MEDIUM',
  'RITUALIST',
  'CONJUROR',
  'FERRYMAN',
  'ZOMBIE',
  'BANDIT',
  'WEREWOLF',
]
/** The sorcerer listens to the pack only where that is switched on. */
const hearsPack: Query<boolean> = state =>
  showWerewolfChat(state) && (!selfIsSorcerer(state) || featureFlag('sorcererBuffActive')(state))
const teamChats: {[Type in TeamChatType]?: TeamChat} = {
  ZOMBIE: {chat: chats.KEY_ZOMBIE_CHAT, isShown: showZombieChat},
  BANDIT: {chat: chats.KEY_BANDIT_CHAT, isShown: showBanditChat},
  WEREWOLF: {chat: chats.KEY_WEREWOLVES_CHAT, isShown: hearsPack},
}
/** From a role's `state.ts`: `addTeamChat('MEDIUM', {chat: KEY_CHAT, isShown: showMediumChat, say})`. */
export const addTeamChat = (type: TeamChatType, chat: TeamChat) => {
  teamChats[type] = chat
}
export const teamChat = (type: ChatType): TeamChat | undefined => teamChats[type as TeamChatType]

const isLobby: Query<boolean> = state => !gameIsRunning(state) && !gameOver(state)
const shownNow: Query<TeamChatType | undefined> = state =>
  playerIsAsleep(state) ? undefined : ORDER.find(type => teamChats[type]?.isShown(state))
const chatType: Query<ChatType> = state => {
  const chosen = KEY_FULL_SCREEN_CHAT_TYPE(state)
  if (chosen === chatTypes.PUBLIC || playerIsAsleep(state)) return chatTypes.PUBLIC
  if (isLobby(state)) return chatTypes.LOBBY
  return ORDER.find(type => type === chosen || teamChats[type]?.isShown(state)) ?? chatTypes.PUBLIC
}
const linesOf = (type: ChatType): Query<readonly ChatMessage[]> =>
  type === chatTypes.LOBBY
    ? chats.KEY_LOBBY_CHATS
    : type === chatTypes.PUBLIC
      ? publicChatFiltered
      : (teamChats[type]?.chat ?? (() => chats.NO_LINES))

/** Follows the phase. A phone's chats that were opened on purpose keep their own look. */
const phaseChatTheme: Query<ChatTheme> = state => (isDay(state) ? chatThemes.DEFAULT : chatThemes.WEREWOLF)
const chatTheme: Query<ChatTheme> = state => {
  const type = chatType(state)
  if (isWeb() || type === chatTypes.LOBBY) return phaseChatTheme(state)
  return type === chatTypes.PUBLIC
    ? KEY_FULL_SCREEN_CHAT_TYPE(state)
      ? chatThemes.DEFAULT
      : phaseChatTheme(state)
    : chatThemes.WEREWOLF
}
/** The chat was opened for reading only. In the browser a chat that goes on now can be written in all the same. */
const isLocked: Query<boolean> = state => {
  const type = chatType(state)
  const chosen = KEY_FULL_SCREEN_CHAT_TYPE(state)
  return isWeb() && teamChat(type)?.isShown(state)
    ? type === chatTypes.WARDEN && selfIsWarden(state)
    : !!chosen && !!KEY_FULL_SCREEN_CHAT_DISABLED(state)
}
export const fullScreenChatInfo = select(
  [state => linesOf(chatType(state))(state), chatType, chatTheme, isLocked],
  (lines, type, theme, disableSendButton) => ({chats: lines, chatType: type, chatTheme: theme, disableSendButton}),
)

/** The chat of the panel under the seats: what goes on now, whatever was opened last. */
export const panelChatType: Query<ChatType> = state =>
  isLobby(state) ? chatTypes.LOBBY : (shownNow(state) ?? chatTypes.PUBLIC)
export const panelChat: Query<readonly ChatMessage[]> = state => linesOf(panelChatType(state))(state)

/** The warden listens to the prisoners, and the sorcerer to the pack: there is nothing to write with. */
export const onlyListens: Query<boolean> = state => {
  // The tutorial is answered with buttons.
  if (KEY_IS_TUTORIAL(state)) return true
  const type = chatType(state)
  return (type === chatTypes.WARDEN && selfIsWarden(state)) || (type === chatTypes.WEREWOLF && selfIsSorcerer(state))
}
type Silence = 'chat_not_now' | 'chat_not_concussed' | 'chat_not_corrupted' | 'chat_not_night' | 'chat_not_muted'
/** Why nothing that is written would be heard, as the key of a text. */
export const silence: Query<Silence | undefined> = state => {
  if (isLocked(state)) return 'chat_not_now'
  if (!gameIsRunning(state) || KEY_GAME_RESULT(state) || !selfIsAlive(state)) return undefined
  if (playerIsConcussed(state)) return 'chat_not_concussed'
  if (selfIsCorrupted(state)) return 'chat_not_corrupted'
  if (chatType(state) !== chatTypes.PUBLIC) return selfIsYuleBlocked(state) ? 'chat_not_now' : undefined
  return isNight(state) ? 'chat_not_night' : selfIsMuted(state) ? 'chat_not_muted' : undefined
}

const DRAFTS: {readonly [Type in ChatType]?: keyof MessageBuffer} = {
  JAILER: 'currentJailerChatMessage',
  WARDEN: 'currentWardenChatMessage',
  MEDIUM: 'currentMediumChatMessage',
  RITUALIST: 'currentRitualistChatMessage',
  CONJUROR: 'currentConjurorChatmessage',
  ZOMBIE: 'currentZombieChatMessage',
  BANDIT: 'currentBanditChatMessage',
  WEREWOLF: 'currentWerewolvesChatMessage',
  FERRYMAN: 'currentFerrymanChatMessage',
}
/** The lobby and the public chat share what is written and not sent yet. */
export const draftOf = (type: ChatType): keyof MessageBuffer => DRAFTS[type] ?? 'currentPublicChatMessage'

const readAgain: {readonly [Type in TeamChatType]?: Query<boolean>} = {
  JAILER: state =>
    (showJailerChatButtonDuringDay(state) && (teamChat('JAILER')?.chat(state).length ?? 0) > 1) ||
    selfIsJailedByJailer(state),
  WARDEN: state =>
    (showWardenChatButtonDuringDay(state) && (teamChat('WARDEN')?.chat(state).length ?? 0) > 1) ||
    selfIsJailedByWarden(state),
  MEDIUM: showMediumChatButtonDuringDay,
  RITUALIST: showRitualistChatButtonDuringDay,
  CONJUROR: showConjurorChatButtonDuringDay,
  FERRYMAN: showFerrymanChatButtonDuringDay,
  WEREWOLF: selfReadsPackChat,
  ZOMBIE: selfIsZombie,
  BANDIT: selfIsBandit,
}
/** The chats that the player may read now, beside the public one. */
export const otherChats = selectList([state => state], (state: RootState) =>
  gameIsRunning(state) && selfIsAlive(state)
    ? ORDER.filter(type => teamChats[type] && (teamChats[type].isShown(state) || readAgain[type]?.(state)))
    : [],
)
