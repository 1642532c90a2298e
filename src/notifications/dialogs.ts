/*
 * Maps the warning's id to a function that imports its component on demand.
 */
import {MODAL_MESSAGING_TOKEN_ERROR} from '~/notifications/dialogIds'

export const notificationDialogs = {
  [MODAL_MESSAGING_TOKEN_ERROR]: () =>
    import('~/notifications/dialogs/MessagingTokenErrorModal').then(file => file.MessagingTokenErrorModal),
}
