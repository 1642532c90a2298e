import {modalId} from '~/base/modals'

export const abilityModalIds = {
  MODAL_WHISPER: modalId<{playerId: string}>('MODAL_WHISPER'),
  MODAL_HIGHLIGHT_CHAT_MSG: modalId('MODAL_HIGHLIGHT_CHAT_MSG'),
  MODAL_LAST_WILL: modalId('MODAL_LAST_WILL'),
  MODAL_LAST_WILL_PUBLISHED: modalId<{lastWillMsg: string; playerUsername: string}>('MODAL_LAST_WILL_PUBLISHED'),
  MODAL_DISCUSSION_TIME_INCREASE_DECREASE: modalId('MODAL_DISCUSSION_TIME_INCREASE_DECREASE'),
  MODAL_VOTING_HISTORY: modalId('MODAL_VOTING_HISTORY'),
  MODAL_VOTE_WHEN_DEAD: modalId<{playerId: string}>('MODAL_VOTE_WHEN_DEAD'),
  MODAL_CHAT_STATS: modalId('MODAL_CHAT_STATS'),
  MODAL_NOTE: modalId<{playerId: string; playerUsername: string}>('MODAL_NOTE'),
  MODAL_AUTOPSY_RESULTS_HINT: modalId('MODAL_AUTOPSY_RESULTS_HINT'),
}
