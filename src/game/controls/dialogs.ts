import {MODAL_START_GAME_VOTING} from '~/game/controls/dialogIds'
import {gameModalIds} from '~/game/dialogIds'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'

export const controlDialogs = {
  [gameModalIds.MODAL_GAME_ROLES_OVERVIEW]: () =>
    import('~/game/controls/roles/GameRoleOverviewModal').then(file => file.GameRoleOverviewModal),
  [gameModalIds.MODAL_CONSUME_ROSES]: () =>
    import('~/game/controls/roses/ConsumeRosesModal').then(file => file.ConsumeRosesModal),
  [MODAL_START_GAME_VOTING]: () =>
    import('~/game/controls/StartGameVotingModal').then(file => file.StartGameVotingModal),
  [gameModalIds.MODAL_PRIVATE_CHAT]: () => import('~/game/chat/PrivateChatModal').then(file => file.PrivateChatModal),
  [MODAL_GAME_EMOJI]: () => import('~/game/controls/EmojiModal').then(file => file.EmojiModal),
}
