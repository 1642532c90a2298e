/** The dialogs of a running game, and a few that other screens borrow. The id carries the type of what a dialog is given. */
import {modalId} from '~/base/modals'
import type {Action, Query} from '~/base/store'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import type {Player} from '~/core/records/player'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import type {Role} from '~/roles/records/role'

export interface Report {
  readonly player?: Player | undefined
  readonly gameLogId?: string | undefined
  /** Where players are known by their seats only. */
  readonly fakeUsername?: string | undefined
  readonly dateStr?: string
  readonly isClanChatReport?: boolean
  readonly isPrivateChatReport?: boolean
  readonly maxReportedMessagesCount?: number
  readonly position?: number
  readonly originalPosition?: number
}

export const MODAL_REPORT_PLAYER = modalId<Report>('MODAL_REPORT_PLAYER')
/** For confirmations of what can only be done in this phase: they close when its time is over. */
export const MODAL_PHASE_TRANSITION_REMOVED = modalId('MODAL_PHASE_TRANSITION_REMOVED')
export const MODAL_GAME_SERVER_RESTARTING = modalId('MODAL_GAME_SERVER_RESTARTING')
export const MODAL_GAME_ROLES_OVERVIEW = modalId<{readonly detailsForRoleOnly?: Role | undefined}>(
  'MODAL_GAME_ROLES_OVERVIEW',
)
export const MODAL_ADMIN_ROLE_SELECTION = modalId('MODAL_ADMIN_ROLE_SELECTION')
export const MODAL_GAME_PROFILE = modalId<{readonly playerId: string; readonly fakeUsername?: string | undefined}>(
  'MODAL_GAME_PROFILE',
)
export const MODAL_FORTUNE_TELLER_PICK_ROLE = modalId('MODAL_FORTUNE_TELLER_PICK_ROLE')
export const MODAL_PUMPKIN_DEALER_DEAL_REQUEST = modalId('MODAL_PUMPKIN_DEALER_DEAL_REQUEST')
export const MODAL_ROLE_PRIVATE_MESSAGE = modalId<{
  readonly canSend: Query<boolean>
  readonly onSent?: (() => Action) | undefined
}>('MODAL_ROLE_PRIVATE_MESSAGE')
export const MODAL_ROW_CHAT = modalId('MODAL_ROW_CHAT')
export const MODAL_PRIVATE_CHAT = modalId<{readonly targetPlayerId: string; readonly isSoulbinderChat?: boolean}>(
  'MODAL_PRIVATE_CHAT',
)
export const MODAL_INFORMATION_ROLE_RESULT = modalId('MODAL_INFORMATION_ROLE_RESULT')
export const MODAL_CONSUME_ROSES = modalId<{readonly isLobby?: boolean}>('MODAL_CONSUME_ROSES')
export const MODAL_WOLF_SCRIBE_ABOTUARY = modalId<{readonly playerId: string; readonly playerUsername: string}>(
  'MODAL_WOLF_SCIBRE_ABOTUARY',
)
/** Nothing is asked in them, so they stay open when the game begins and when the player dies. */
export const DIALOGS_TO_READ = [
  MODAL_GAME_ROLES_OVERVIEW,
  MODAL_GAME_PROFILE,
  MODAL_ROLE_DETAILS,
  MODAL_PROFILE,
  MODAL_CHALLENGES,
]
export const MODAL_ROSE_TRADE = modalId<{readonly index: number; readonly playerId: string}>('MODAL_ROSE_TRADE')
