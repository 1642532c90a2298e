/** What the game's screen shows where. */
import type {Query} from '~/base/store'
import {panelChatType} from '~/game/chat/state'
import {ownPlayer, ownRole, selfIsAlive, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {allowPointerEvents, playerIsAsleep} from '~/game/state/queries/effects'
import {gameIsRunning, isNight, isRevealPhase} from '~/game/state/queries/status'
import {roleRules} from '~/game/state/roleRules'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {KEY_GAME_SETTINGS, KEY_IS_TUTORIAL} from '~/game/state/status'

/** Rows of the board, with as many seats each. The tutorial has four people. */
export const rowNumber: Query<number> = state =>
  KEY_IS_TUTORIAL(state) ? 2 : KEY_GAME_SETTINGS(state)?.getGridRowNumber() || 4

/** While the own role is revealed nothing of the game is drawn, not even an open chat. */
export const showRoleReveal: Query<boolean> = state => isRevealPhase(state) && !!ownRole(state)

/** Sat at the table and is dead; those who only watch are neither. */
export const selfHasDied: Query<boolean> = state => !!ownPlayer(state) && !selfIsAlive(state) && !selfIsSpectator(state)

/** Under the seats lies either the chat or, for those who have nobody to talk to tonight, what their role can do. */
export const showChatSummary: Query<boolean> = state => {
  if (playerIsAsleep(state)) return false
  const role = ownRole(state)
  if (!role || !gameIsRunning(state) || !isNight(state) || !selfIsAlive(state)) return true
  const type = panelChatType(state)
  return type === 'BANDIT' ? roleRules().banditHasCompany(state) : type !== 'PUBLIC'
}

/** Roses can be sent even by those who cannot act. */
export const boardIsClosed: Query<boolean> = state =>
  !allowPointerEvents(state) && KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) === undefined
