/*
 * Ties the id of each ranked dialog to a function that imports the dialog's module and resolves to
 * the component inside. The map itself pulls in nothing but ids, so it asks for a dialog's code
 * when that function is called and not when the map is read.
 */
import {MODAL_RANKED_INTRO} from '~/play/dialogIds'
import {
  MODAL_HIGH_SCORE,
  MODAL_RANKED_GAMES_HIGH_SCORE,
  MODAL_RANKED_GAMES_INFO,
  MODAL_RANKED_HALL_OF_FAME,
  MODAL_RANKED_LEADERBOARDS,
  MODAL_RANKED_PLAY,
  MODAL_RANKED_ROLE_OVERVIEW,
  MODAL_RANKED_SELECT_AWARD,
  MODAL_RANKED_SP_LOGS,
} from '~/ranked/dialogIds'

/**
 * An id from the ranked dialogIds has its entry here. The `.then` picks the export by name, so
 * renaming a dialog component means changing its line too.
 */
export const rankedDialogs = {
  [MODAL_RANKED_INTRO]: () => import('~/ranked/dialogs/RankedIntroModal').then(file => file.RankedIntroModal),
  [MODAL_RANKED_PLAY]: () =>
    import('~/ranked/dialogs/RankedPlayConfirmModal').then(file => file.RankedPlayConfirmModal),
  [MODAL_RANKED_GAMES_INFO]: () =>
    import('~/ranked/dialogs/RankedGamesInfoModal').then(file => file.RankedGamesInfoModal),
  [MODAL_RANKED_SELECT_AWARD]: () =>
    import('~/ranked/dialogs/RankedSelectAwardModal').then(file => file.RankedSelectAwardModal),
  [MODAL_RANKED_SP_LOGS]: () => import('~/ranked/dialogs/RankedSpLogsModal').then(file => file.RankedSpLogsModal),
  [MODAL_RANKED_ROLE_OVERVIEW]: () =>
    import('~/ranked/dialogs/RankedRoleOverviewModal').then(file => file.RankedRoleOverviewModal),
  [MODAL_RANKED_HALL_OF_FAME]: () =>
    import('~/ranked/dialogs/RankedHallOfFameModal').then(file => file.RankedHallOfFameModal),
  [MODAL_RANKED_LEADERBOARDS]: () =>
    import('~/ranked/dialogs/RankedLeaderboardsModal').then(file => file.RankedLeaderboardsModal),
  [MODAL_RANKED_GAMES_HIGH_SCORE]: () =>
    import('~/ranked/dialogs/RankedGamesHighScoreModal').then(file => file.RankedGamesHighScoreModal),
  [MODAL_HIGH_SCORE]: () => import('~/ranked/dialogs/HighScoreModal').then(file => file.HighScoreModal),
}
