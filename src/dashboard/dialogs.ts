/*
 * Maps the ids of home's dialogs to functions that import their components, so that an import
 * starts when its function is called and not when this table is read.
 */
import * as ids from '~/dashboard/dialogIds'

export const dashboardDialogs = {
  // The shared Dialog serves as it is, since each question brings its own texts and buttons as
  // data.
  [ids.MODAL_QUESTION]: () => import('~/ui/dialog/Dialog').then(file => file.Dialog),
  [ids.MODAL_HOME_MORE]: () => import('~/dashboard/dialogs/HomeMoreModal').then(file => file.HomeMoreModal),
  [ids.MODAL_VETERAN_BADGE]: () => import('~/dashboard/dialogs/VeteranBadgeModal').then(file => file.VeteranBadgeModal),
  [ids.MODAL_FREE_DARK_MODE]: () =>
    import('~/dashboard/dialogs/DarkModeFreeModal').then(file => file.DarkModeFreeModal),
  [ids.MODAL_FEEDBACK_VOTING]: () =>
    import('~/dashboard/dialogs/FeedbackVotingModal').then(file => file.FeedbackVotingModal),
  [ids.MODAL_XP_BOOSTER_PURCHASE]: () =>
    import('~/dashboard/dialogs/XpBoosterPurchaseModal').then(file => file.XpBoosterPurchaseModal),
}
