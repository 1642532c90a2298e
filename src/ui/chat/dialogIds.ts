import {modalId} from '~/base/modals'
import type {Emoji} from '~/core/records/emoji'

/** The choice of emojis. With a handler the emoji goes there and not to the game. */
export const MODAL_GAME_EMOJI = modalId<{readonly handleSendEmojiMessage?: (emoji: Emoji) => unknown}>(
  'MODAL_GAME_EMOJI',
)
