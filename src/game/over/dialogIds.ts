import {modalId} from '~/base/modals'

export const MODAL_GAME_OVER_STATS = modalId('MODAL_GAME_OVER_STATS')
/** `gameModes`: the kinds of games that are open now, by category. */
export const MODAL_WIN_REQUIREMENT_REACHED = modalId<{readonly gameModes: readonly string[]}>(
  'MODAL_WIN_REQUIREMENT_REACHED',
)
/** What an ad is watched for, told before the first one. */
export const MODAL_DOUBLE_XP_BY_AD = modalId('MODAL_DOUBLE_XP_BY_AD')
