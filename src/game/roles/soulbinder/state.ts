/** Binds up to two players, also after death. Each bound pair has a private chat. */
import {not, sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {armedAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {except, hasId, listedIn, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {selfIsMuted, selfIsRoleBlocked} from '~/game/state/queries/effects'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

const MAX_BOUND = 2
/**
 * The two lists hold the two directions of a bond: the players bound by this player, and the
 * soulbinders who have bound this player. Only the first counts against the limit.
 */
const KEY_BOUND_PLAYER_IDS = game.key('soulbinder-bound-player-ids', NO_IDS, sameItems)
const KEY_BOUND_SOULBINDER_IDS = game.key('soulbinder-bound-soulbinder-ids', NO_IDS, sameItems)
const setState = game.sets('SOULBINDER_SET_STATE', {targetPlayerIds: KEY_BOUND_PLAYER_IDS})
const setBoundSoulbinders = game.sets('SOULBINDER_SET_STATE_TARGET', {soulBinderIds: KEY_BOUND_SOULBINDER_IDS})

/**
 * Derived from the list instead of being stored: one bound player leaves 2 - 1 = 1 use, two leave
 * 0.
 */
export const remainingAbilityUses: Query<number> = state => MAX_BOUND - KEY_BOUND_PLAYER_IDS(state).length
/**
 * Either direction is enough, so this also holds for a bound player who has bound nobody.
 */
export const hasBond: Query<boolean> = state =>
  KEY_BOUND_PLAYER_IDS(state).length + KEY_BOUND_SOULBINDER_IDS(state).length > 0
export const soulbinderIsBoundTo: PlayerTest = playerId => state =>
  KEY_BOUND_PLAYER_IDS(state).includes(playerId) || KEY_BOUND_SOULBINDER_IDS(state).includes(playerId)

/**
 * The conditions do not ask whether the own player is alive, which is what allows binding after
 * death. Someone who has bound this player can still be chosen, because only
 * `KEY_BOUND_PLAYER_IDS` is excluded.
 */
export const bind = armedAbility({
  armed: lastingSwitch('soulbinder-selection-active', 'SOULBINDER_TOGGLE_SELECTION_ACTIVE'),
  when: allOf(
    gameIsRunning,
    not(gameOver),
    not(KEY_PHASE_ACTION_TIME_IS_OVER),
    not(selfIsRoleBlocked),
    not(selfIsMuted),
  ),
  uses: remainingAbilityUses,
  armQuestion: () => ({
    title: strings.role_soul_binder_hint_title,
    msg: strings.role_soul_binder_hint,
    positiveBtnText: strings.common_ok,
    image: 'soulbinder_action_button',
    hintId: roleHintIds.SOULBINDER_BIND_PLAYER_HINT,
  }),
  targets: matchingAll(except(hasId(ownPlayerId)), except(listedIn(KEY_BOUND_PLAYER_IDS))),
  // Nothing is added to the bound list here; it changes when the next `soulbinder-state` arrives.
  send: ({playerId}) => send('soulbinder-bind', {playerId}),
})

/**
 * `soulBinderIds` may be absent from the snapshot, and then the known soulbinders are kept. An
 * empty list is truthy in JavaScript, so it does replace them. `soulbinder-bound` writes that same
 * list directly, without touching the player's own bonds.
 */
export const events = {
  'soulbinder-state': ({targetPlayerIds, soulBinderIds}) => [
    setState({targetPlayerIds}),
    ...(soulBinderIds ? [setBoundSoulbinders({soulBinderIds})] : []),
  ],
  'soulbinder-bound': setBoundSoulbinders,
} satisfies RoleState['events']
