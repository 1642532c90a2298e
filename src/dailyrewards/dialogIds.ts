import {modalId} from '~/base/modals'

export const MODAL_DAILY_REWARD = modalId.stack('MODAL_DAILY_REWARD')
