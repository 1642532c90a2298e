/*
 * Maps dialog ids to loaders whose dynamic import fetches a dialog's module when the loader is
 * called, not at startup.
 */
import {MODAL_GAME_OVER_STATS, MODAL_WIN_REQUIREMENT_REACHED} from '~/game/over/dialogIds'

export const gameOverDialogs = {
  [MODAL_GAME_OVER_STATS]: () => import('~/game/over/dialogs/GameOverStatsModal').then(file => file.GameOverStatsModal),
  [MODAL_WIN_REQUIREMENT_REACHED]: () =>
    import('~/game/over/dialogs/WinRequirementReachedModal').then(file => file.WinRequirementReachedModal),
}
