/** What the game's screen shows where. */
import type {Query} from '~/base/store'
import {panelChatType} from '~/game/chat/state'
import {ownRole, selfIsAlive} from '~/game/state/queries/ownPlayer'
import {alivePlayersAsArray} from '~/game/state/queries/people'
import {playerIsAsleep} from '~/game/state/queries/effects'
import {gameIsRunning, isNight} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {Roles} from '~/roles/records/roles'
import {Team} from '~/roles/records/team'
import {featureFlagSelectors} from '~/settings/featureFlags/state'

/** Rows of the board, with as many seats each. */
export const rowNumber: Query<number> = state => KEY_GAME_SETTINGS(state)?.getGridRowNumber() || 4

const banditHasCompany: Query<boolean> = state => alivePlayersAsArray(state).filter(({role}) => role?.team === Team.BANDIT).length > 1
/** Under the seats lies either the chat or, for those who have nobody to talk to tonight, what their role can do. */
export const showChatSummary: Query<boolean> = state => {
  if (playerIsAsleep(state)) return false
  const role = ownRole(state)
  if (!role || !gameIsRunning(state) || !isNight(state) || !selfIsAlive(state)) return true
  const type = panelChatType(state)
  if (type === 'WEREWOLF') return role !== Roles.WEREWOLF_FAN && (role !== Roles.SORCERER || featureFlagSelectors.sorcererBuffActive(state))
  return type === 'BANDIT' ? banditHasCompany(state) : type !== 'PUBLIC'
}
