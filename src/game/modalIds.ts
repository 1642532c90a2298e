/** The dialogs of a game that code outside them opens or closes. */
import {modalId} from '~/base/modals'

export const gameModalIds = {
  /** For confirmations of what can only be done in this phase: they close when its time is over. */
  MODAL_PHASE_TRANSITION_REMOVED: modalId('MODAL_PHASE_TRANSITION_REMOVED'),
  MODAL_GAME_ROLES_OVERVIEW: modalId<{detailsForRoleOnly?: unknown}>('MODAL_GAME_ROLES_OVERVIEW'),
  MODAL_CONSUME_ROSES: modalId<{isLobby?: boolean}>('MODAL_CONSUME_ROSES'),
}
