/*
 * Each entry ties a dialog id to a function that loads the dialog's component. The dynamic import
 * runs only when that function is called, and `then` picks one named export out of the module, so
 * renaming an exported component means changing its entry too.
 */
import {MODAL_ADMIN_ROLE_ROTATION, MODAL_START_GAME_VOTING, MODAL_TALISMAN_GAME} from '~/game/controls/dialogIds'
import {
  MODAL_ADMIN_ROLE_SELECTION,
  MODAL_CONSUME_ROSES,
  MODAL_GAME_ROLES_OVERVIEW,
  MODAL_PRIVATE_CHAT,
  MODAL_ROW_CHAT,
  MODAL_ROSE_TRADE,
} from '~/game/dialogIds'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'

/**
 * The keys are the values of the ids, so if two ids had the same value, the later entry would
 * replace the earlier one.
 */
export const controlDialogs = {
  [MODAL_GAME_ROLES_OVERVIEW]: () =>
    import('~/game/controls/roles/GameRoleOverviewModal').then(file => file.GameRoleOverviewModal),
  [MODAL_CONSUME_ROSES]: () => import('~/game/controls/roses/ConsumeRosesModal').then(file => file.ConsumeRosesModal),
  [MODAL_START_GAME_VOTING]: () =>
    import('~/game/controls/StartGameVotingModal').then(file => file.StartGameVotingModal),
  [MODAL_PRIVATE_CHAT]: () => import('~/game/chat/PrivateChatModal').then(file => file.PrivateChatModal),
  [MODAL_ROW_CHAT]: () => import('~/game/chat/RowChatModal').then(file => file.RowChatModal),
  [MODAL_ROSE_TRADE]: () => import('~/game/controls/roses/RoseTradeModal').then(file => file.RoseTradeModal),
  [MODAL_TALISMAN_GAME]: () => import('~/game/talismans/TalismanModal').then(file => file.TalismanModal),
  // Both admin dialogs come from one module, so whichever loads second finds it already there.
  [MODAL_ADMIN_ROLE_SELECTION]: () => import('~/game/admin/AdminModals').then(file => file.AdminRoleSelectionModal),
  [MODAL_ADMIN_ROLE_ROTATION]: () => import('~/game/admin/AdminModals').then(file => file.AdminSetRoleRotationModal),
  [MODAL_GAME_EMOJI]: () => import('~/game/controls/EmojiModal').then(file => file.EmojiModal),
}
