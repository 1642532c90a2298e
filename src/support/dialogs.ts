import {MODAL_BLOCKED_PLAYERS} from '~/support/dialogIds'

export const supportDialogs = {
  [MODAL_BLOCKED_PLAYERS]: () => import('~/support/dialogs/BlockedPlayersModal').then(file => file.BlockedPlayersModal),
}
