/*
 * Maps the ids of the support dialogs to functions that import the component when called. Each
 * promise gives the component itself and not its module, so all entries can be used alike. Only
 * the ids are imported at the start, which keeps the dialogs' code out of the first load.
 */
import {MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {
  MODAL_BANNED,
  MODAL_BLOCKED_PLAYERS,
  MODAL_GAME_LOGS,
  MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO,
  MODAL_RATE_APP,
  MODAL_SUPPORT_PIN,
} from '~/support/dialogIds'

export const supportDialogs = {
  [MODAL_BLOCKED_PLAYERS]: () => import('~/support/dialogs/BlockedPlayersModal').then(file => file.BlockedPlayersModal),
  [MODAL_BANNED]: () => import('~/support/dialogs/BannedModal').then(file => file.BannedModal),
  // Shares a module with the banned dialog, so after either has been loaded the other comes from
  // the module cache.
  [MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO]: () =>
    import('~/support/dialogs/BannedModal').then(file => file.GuardianPreselectedMessagesInfoModal),
  [MODAL_REPORT_PLAYER]: () => import('~/support/report/ReportPlayerModal').then(file => file.ReportPlayerModal),
  [MODAL_GAME_LOGS]: () => import('~/support/gameLogs/GameLogsModal').then(file => file.GameLogsModal),
  [MODAL_SUPPORT_PIN]: () => import('~/support/dialogs/SupportPinModal').then(file => file.SupportPinModal),
  [MODAL_RATE_APP]: () => import('~/support/dialogs/RatingModal').then(file => file.RatingModal),
}
