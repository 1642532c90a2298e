import {modalId} from '~/base/modals'

export const abilityModalIds = {
  MODAL_WHISPER: modalId.single<{playerId: string}>('MODAL_WHISPER'),
  MODAL_HIGHLIGHT_CHAT_MSG: modalId.single('MODAL_HIGHLIGHT_CHAT_MSG'),
  MODAL_LAST_WILL: modalId.single('MODAL_LAST_WILL'),
  MODAL_LAST_WILL_PUBLISHED: modalId.single<{lastWillMsg: string; playerUsername: string}>('MODAL_LAST_WILL_PUBLISHED'),
  MODAL_DISCUSSION_TIME_INCREASE_DECREASE: modalId.single('MODAL_DISCUSSION_TIME_INCREASE_DECREASE'),
  MODAL_VOTING_HISTORY: modalId.single('MODAL_VOTING_HISTORY'),
  MODAL_VOTE_WHEN_DEAD: modalId.single<{playerId: string}>('MODAL_VOTE_WHEN_DEAD'),
  MODAL_CHAT_STATS: modalId.single('MODAL_CHAT_STATS'),
  MODAL_NOTE: modalId.single<{playerId: string; playerUsername: string}>('MODAL_NOTE'),
  MODAL_AUTOPSY_RESULTS_HINT: modalId.single('MODAL_AUTOPSY_RESULTS_HINT'),
}
