/** Kills a player each night, and takes on the latest victim's appearance. */
import {strings} from '~/base/texts/strings'
import {seatAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {hasId, killablePlayer, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * The latest victim is stored apart from the prey. Prey is the player's own pick, while this id
 * comes in with server events.
 */
const KEY_SHAPESHIFTER_LATEST_KILLED_PLAYER_ID = game.key<string>('shapeshifter-latest-killed-player-id')
const setLatestKilledPlayerId = game.sets('SHAPESHIFTER_SET_LATEST_KILLED_PLAYER_ID', {
  latestKilledPlayerId: KEY_SHAPESHIFTER_LATEST_KILLED_PLAYER_ID,
})

/**
 * The pick counts only while the own player and the picked player both live, whatever id is still
 * stored.
 */
export const prey = lastingPlayer('shapeshifter-target-id', 'SHAPESHIFTER_SET_TARGET_ID', {
  among: matchingAll(() => selfIsAlive, livingPlayer),
})
/**
 * Once the own player is dead no seat matches, even though the victim's id remains in state.
 */
export const isLatestKilled = matchingAll(() => selfIsAlive, hasId(KEY_SHAPESHIFTER_LATEST_KILLED_PLAYER_ID))

export const killAndShift = seatAbility({
  when: canPerformNonVillagerKillingNightAction,
  targets: killablePlayer,
  choice: prey,
  // Picking a victim raises a question with its own hint id. Taking the pick back returns
  // undefined, so nothing is asked.
  question: ({isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_shapeshifter_kill_and_shapeshift_hint_title,
          msg: strings.role_shapeshifter_kill_and_shapeshift_hint_description,
          positiveBtnText: strings.common_ok,
          image: 'shapeshifter_kill_and_shapeshift_overlay',
          hintId: roleHintIds.SHAPESHIFTER_KILL_AND_SHAPESHIFT_HINT,
        },
  send: ({playerId}) => send('shapeshifter-select', {playerId}),
})

/**
 * Called without a player, so no target is carried into the new phase.
 */
export const newPhaseStarted = () => prey.targetSelected()
/**
 * The snapshot feeds both the prey and the latest victim, while the kill event touches only the
 * victim and leaves the pick alone.
 */
export const events = {
  'shapeshifter-state': snapshot => [prey.setState(snapshot), setLatestKilledPlayerId(snapshot)],
  'shapeshifter-latest-killed': setLatestKilledPlayerId,
} satisfies RoleState['events']
