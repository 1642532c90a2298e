import {modalId} from '~/base/modals'

export const MODAL_SORT_FRIENDS = modalId.single('MODAL_SORT_FRIENDS')
/** The own status, and who may ask, write and give. */
export const MODAL_FRIENDS_PRIVACY_SETTINGS = modalId.stack('MODAL_FRIENDS_PRIVACY_SETTINGS')
