import {flag, number, oneOf, record, text, type Field} from '~/base/record'
import {gamePhases} from '~/game/protocol/ids'
import type {ImageSource} from '~/platform/services'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

/** The abilities whose dialogs say so when a game has switched them off. */
export const cardAbilityIds = {
  CHAT_STATS: 'chat-stats',
  DISCUSSION_TIME_INCREASE_DECREASE: 'discussion-time-increase-decrease',
  HIGHLIGHT_CHAT_MSG: 'highlight-chat-msg',
  PLAYER_NOTE: 'player-note',
  VOTING_HISTORY: 'voting-history',
} as const
export type CardAbilityId = (typeof cardAbilityIds)[keyof typeof cardAbilityIds]

/** What the own card can do in this game. Counts are the uses left. */
export class RoleCardAbilitiesInventory extends record({
  whisperEnabled: flag,
  whisperCount: number,
  highlightChatMsgEnabled: flag,
  highlightChatMsgCount: number,
  lastWillEnabled: flag,
  lastWillMsg: text,
  lastWillSaveCount: number,
  discussionTimeIncreaseDecreaseEnabled: flag,
  discussionTimeIncreaseDecreaseCount: number,
  discussionTimeIncreaseDecreaseUsedDay: number,
  votingHistoryEnabled: flag,
  votingHistoryTier: number,
  voteWhenDeadEnabled: flag,
  voteWhenDeadCount: number,
  chatStatsEnabled: flag,
  chatStatsTier: number,
  playerNoteEnabled: flag,
  playerNoteTier: number,
  roleCardId: text,
  autopsyResultsEnabled: flag,
  autopsyResultsTier: number,
}) {}

const role: Field<Role> = {read: id => findRoleById(text.read(id))}
/** How a player died, as far as the ability's tier tells it. */
export class AutopsyResult extends record({
  roleCauseOfDeath: role,
  villageKill: flag,
  phaseOfDeath: oneOf(Object.values(gamePhases)),
  dayOfDeath: number,
  suicide: flag,
}) {}

/** The own note on another player. */
export class PlayerNote extends record({imageUri: text, roleId: text, note: text, timestamp: number}) {
  get imageSource(): ImageSource | undefined {
    return this.imageUri ? {uri: this.imageUri} : undefined
  }
  override toString() {
    return JSON.stringify(this.toObject())
  }
}

export interface VotingDay {
  /** Counts from 0. */
  readonly day: number
  /** Who voted and for whom, as players read it. */
  readonly votes: readonly (readonly string[])[]
}
