/** Which chat is open, and what stands in the inputs. */
import {set, type SliceState} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {game} from '~/game/state/slice'

export const KEY_SHOW_CHAT = game.key('show-chat', false)
/** The chat that was chosen when it was opened; otherwise the one that applies now. */
export const KEY_FULL_SCREEN_CHAT_TYPE = game.key<string>('full-screen-chat-type')
export const KEY_FULL_SCREEN_CHAT_DISABLED = game.key<boolean>('full-screen-chat-disabled')

const drafts = {
  currentPublicChatMessage: '',
  currentJailerChatMessage: '',
  currentWardenChatMessage: '',
  currentMediumChatMessage: '',
  currentRitualistChatMessage: '',
  currentConjurorChatmessage: '',
  currentWerewolvesChatMessage: '',
  currentZombieChatMessage: '',
  currentFerrymanChatMessage: '',
  currentBanditChatMessage: '',
}
export type MessageBuffer = typeof drafts
const sameDrafts = (a: MessageBuffer, b: MessageBuffer) =>
  (Object.keys(drafts) as (keyof MessageBuffer)[]).every(chat => a[chat] === b[chat])
/** What is written and not sent yet, by chat. */
export const KEY_BUFFERED_CHAT_MESSAGES = game.key('buffered-chat-messages', drafts, sameDrafts)

const opened = (state: SliceState, show: boolean, type?: string, disabled?: boolean) =>
  set(set(set(state, KEY_SHOW_CHAT, show), KEY_FULL_SCREEN_CHAT_TYPE, type), KEY_FULL_SCREEN_CHAT_DISABLED, disabled)
export const chatShownSet = game.on<{show: boolean}>('GAME_SET_SHOW_CHAT', (state, {show}) => opened(state, show))
export const fullScreenChatTypeSet = game.on<{type?: string | undefined; disabled?: boolean | undefined}>(
  'GAME_SET_FULL_SCREEN_CHAT_TYPE',
  (state, {type, disabled}) => opened(state, true, type, disabled),
)
/** In a wide window the chat is always there: nothing opens that would cover the seats once the window gets narrow. */
export const dockedChatTypeSet = game.sets('GAME_SET_DOCKED_CHAT_TYPE', {
  type: KEY_FULL_SCREEN_CHAT_TYPE,
  disabled: KEY_FULL_SCREEN_CHAT_DISABLED,
})
export const fullScreenChatDisabledSet = game.sets('GAME_SET_FULL_SCREEN_CHAT_DISABLED', {
  disabled: KEY_FULL_SCREEN_CHAT_DISABLED,
})
export const messageBufferSet = game.sets('GAME_SET_MESSAGE_BUFFER', {messageBuffer: KEY_BUFFERED_CHAT_MESSAGES})

/** Why the last change of the field was not taken, until the next one is. */
export const KEY_WRITING_REFUSED = game.key<TextKey>('writing-refused')
export const writingRefusedSet = game.sets('GAME_SET_WRITING_REFUSED', {reason: KEY_WRITING_REFUSED})
