/*
 * Holds the id that ties the consent dialog to its loader.
 */
import {modalId} from '~/base/modals'

export const MODAL_AD_CONSENT = modalId('MODAL_AD_CONSENT')
