import {modalId} from '~/base/modals'
import type {Role} from '~/roles/records/role'

/** `isRanked`: what a random role never becomes in ranked games is left out. */
export const MODAL_ROLE_DETAILS = modalId<{readonly role: Role; readonly isRanked?: boolean}>('MODAL_ROLE_DETAILS')
export const MODAL_LEARN_ROLE_OVERVIEW = modalId('MODAL_LEARN_ROLE_OVERVIEW')
