import {modalId} from '~/base/modals'

export const MODAL_RANKED_PLAY = modalId('MODAL_RANKED_PLAY')
/** `showGoldRewardInfo` opens it on what a game costs and wins. */
export const MODAL_RANKED_GAMES_INFO = modalId<{showGoldRewardInfo?: boolean}>('MODAL_RANKED_GAMES_INFO')
export const MODAL_RANKED_SELECT_AWARD = modalId('MODAL_RANKED_SELECT_AWARD')
export const MODAL_RANKED_SP_LOGS = modalId('MODAL_RANKED_SP_LOGS')
export const MODAL_RANKED_ROLE_OVERVIEW = modalId('MODAL_RANKED_ROLE_OVERVIEW')
export const MODAL_RANKED_HALL_OF_FAME = modalId('MODAL_RANKED_HALL_OF_FAME')
export const MODAL_RANKED_LEADERBOARDS = modalId('MODAL_RANKED_LEADERBOARDS')
/** In place of the leaderboards while they are switched off. */
export const MODAL_RANKED_GAMES_HIGH_SCORE = modalId('MODAL_RANKED_GAMES_HIGH_SCORE')
/** The best by experience, not by skill. */
export const MODAL_HIGH_SCORE = modalId('MODAL_HIGH_SCORE')
