/*
 * Maps dialog ids to loaders, so each dialog's module is imported only when its loader is called.
 */
import {MODAL_2FA_ENABLE, MODAL_GET_2FA_CODE} from '~/auth/dialogIds'

export const authDialogs = {
  [MODAL_2FA_ENABLE]: () => import('~/auth/dialogs/Enable2FAModal').then(file => file.Enable2FAModal),
  [MODAL_GET_2FA_CODE]: () => import('~/auth/dialogs/Get2FACodeModal').then(file => file.Get2FACodeModal),
}
