/*
 * The id that opens the warning about a missing push token.
 */
import {modalId} from '~/base/modals'

export const MODAL_MESSAGING_TOKEN_ERROR = modalId('MODAL_MESSAGING_TOKEN_ERROR')
