/*
 * Ties the dialog's id to its component, imported when called for.
 */
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'

export const wrappedDialogs = {
  [MODAL_WRAPPED]: () => import('~/wrapped/WrappedModal').then(file => file.WrappedModal),
}
