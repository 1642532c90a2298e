import {modalId} from '~/base/modals'

export const MODAL_WRAPPED = modalId.stack<{selectedIndex: number}>('MODAL_WRAPPED')
