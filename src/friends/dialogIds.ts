import {modalId} from '~/base/modals'

export const MODAL_SORT_FRIENDS = modalId('MODAL_SORT_FRIENDS')
/** The own status, and who may ask, write and give. */
export const MODAL_FRIENDS_PRIVACY_SETTINGS = modalId('MODAL_FRIENDS_PRIVACY_SETTINGS')
export const MODAL_INVITE_FRIENDS_REWARDS = modalId<{highlightIndex?: number}>('MODAL_INVITE_FRIENDS_REWARDS')
export const MODAL_OLD_PALS_NEW_HOWLS_INFO = modalId('MODAL_OLD_PALS_NEW_HOWLS_INFO')
export const MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS = modalId('MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS')
