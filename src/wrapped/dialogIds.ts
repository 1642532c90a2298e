/*
 * Gives the summary dialog its id and the type of its data.
 */
import {modalId} from '~/base/modals'

export const MODAL_WRAPPED = modalId<{selectedIndex: number}>('MODAL_WRAPPED')
