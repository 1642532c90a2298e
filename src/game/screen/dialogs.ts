/*
 * Maps dialog ids to loaders. Each import runs only when its loader is called, and resolves to the
 * component itself rather than to its module, so a renamed export must be changed here too.
 */
import {MODAL_GAME_PROFILE, MODAL_GAME_SERVER_RESTARTING} from '~/game/dialogIds'
import {MODAL_SHARE_CAPTURE, MODAL_SUICIDE} from '~/game/screen/dialogIds'

export const gameScreenDialogs = {
  [MODAL_GAME_PROFILE]: () => import('~/game/profile/GameProfileModal').then(file => file.GameProfileModal),
  [MODAL_SHARE_CAPTURE]: () => import('~/game/screen/dialogs/ShareCaptureModal').then(file => file.ShareCaptureModal),
  [MODAL_SUICIDE]: () => import('~/game/screen/dialogs/SuicideModal').then(file => file.SuicideModal),
  [MODAL_GAME_SERVER_RESTARTING]: () =>
    import('~/game/screen/dialogs/GameServerRestartingModal').then(file => file.GameServerRestartingModal),
}
