/** Chooses, by day or night, a living player who comes back after dying. That player uses this state too. */
import {not, type Query} from '~/base/store'
import {addTeamChat} from '~/game/chat/state'
import {RITUALIST_AUTHOR_ID} from '~/game/records/chatMessage'
import {armedAbility} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {hasId, livingPlayer, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {askIfOffline, lurkerOfOwnTeam, revivesByRow} from '~/game/roles/medium/revival'
import {send} from '~/game/send'
import {canPerformAction} from '~/game/state/queries/effects'
import {KEY_SWAMP_WOLF_FLOOD_ACTIVE} from '~/game/state/effects'
import * as bonds from '~/game/state/queries/bonds'
import {showRitualistChat} from '~/game/state/queries/chat'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {Team} from '~/roles/records/team'

/**
 * Starts at 1, so the ritual counts as available before the first state arrives.
 */
const KEY_REVIVE_COUNT = game.key('ritualist-revive-count', 1)
const KEY_RITUALIST_SELF_IS_REVIVING = game.key('ritualist-self-is-reviving', false)
const setState = game.sets('SET_RITUALIST_STATE', {revives: KEY_REVIVE_COUNT})
const setSelfIsReviving = game.sets('SET_RITUALIST_SELF_IS_REVIVING', {reviving: KEY_RITUALIST_SELF_IS_REVIVING})
const chat = roleChat('ritualist-chat', 'SET_RITUALIST_CHAT', 'game-ritualist-chat', () => RITUALIST_AUTHOR_ID)
export const ward = lastingPlayer('ritualist-target-player-id', 'SET_RITUALIST_TARGET')

/** Also while the player is dead and waits for the ritual. */
export const isWard = hasId(ward.KEY_PLAYER_ID)
/**
 * The flag alone is not enough: once the player lives again this is false, even if the flag is
 * still set.
 */
export const selfIsReviving = allOf(KEY_RITUALIST_SELF_IS_REVIVING, not(selfIsAlive))

/**
 * Without a ward this is false, since a missing id must not pass for a dead player and close the
 * ritual.
 */
const wardIsDead: Query<boolean> = state => {
  const id = ward.KEY_PLAYER_ID(state)
  return id !== undefined && !livingPlayer(id)(state)
}

/**
 * Each test takes a player id and returns a query, and one match is enough.
 */
const ALLIES = [bonds.selfIsRecruitAndPlayerIsRecruit, bonds.selfIsSectMemberAndPlayerIsSectLeader, lurkerOfOwnTeam]
/**
 * Where revival goes by row, the row alone decides. Otherwise a player whose role is unknown
 * passes, as does a known villager; a known role of another team needs one of the bonds in ALLIES.
 * So the same seat can stop being a target once its role is revealed.
 */
const possibleAlly: PlayerTest = playerId => state => {
  if (revivesByRow(state)) return bonds.isRowWarsAndPlayerSameRow(playerId)(state)
  const role = playerById(playerId)(state)?.role
  return !role || role.team === Team.VILLAGER || ALLIES.some(isAlly => isAlly(playerId)(state))
}

/**
 * The ward can be changed while alive, but a dead ward closes the gate even with a use left, so
 * the choice cannot move to somebody else during the wait.
 */
export const ritual = armedAbility({
  armed: switchOfDay('ritualist-selection-day', 'SET_RITUALIST_SELECTION_ACTIVE'),
  when: allOf(canPerformAction, not(KEY_SWAMP_WOLF_FLOOD_ACTIVE), not(wardIsDead)),
  uses: KEY_REVIVE_COUNT,
  targets: matchingAll(otherLivingPlayer, possibleAlly),
  choice: ward,
  question: askIfOffline('icon_ritualist_select'),
  send: ({playerId}) => send('ritualist-select', {playerId}),
})

// Runs when the module is loaded, so importing this state is what registers the chat.
addTeamChat('RITUALIST', {chat: chat.KEY_CHAT, isShown: showRitualistChat, say: chat.say})

export const rules = {selfIsReviving}

/**
 * One state event feeds three places, the uses, the ward and the chat, and so returns a list of
 * actions. A field absent from the payload reaches its action as undefined.
 */
export const events = {
  'ritualist-state': ({revives, targetPlayerId, messages}) => [
    setState({revives}),
    ward.setState({targetPlayerId}),
    chat.setChat(messages),
  ],
  'ritualist-reviving': setSelfIsReviving,
  'ritualist-chat-line': chat.newLine,
} satisfies RoleState['events']
