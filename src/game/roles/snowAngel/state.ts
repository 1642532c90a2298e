/** Protects a player at night: never last night's, and nobody whom the server lists as used up. */
import {sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {explain} from '~/game/roles/kit/explain'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {except, hasId, listedIn, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

/**
 * Has no default, so it is undefined until a snapshot arrives, and hasSnow treats that as no uses.
 */
const KEY_ABILITY_USES = game.key<number>('snow-angel-ability-uses')
const KEY_LAST_NIGHT_TARGET_ID = game.key<string>('snow-angel-last-night-target-id')
/**
 * These ids come from the server's snapshot. A tap writes to target instead, so tonight's pick
 * does not rule itself out.
 */
const KEY_SELECTED_IDS = game.key('snow-angel-selected-player-ids', NO_IDS, sameItems)
export const target = lastingPlayer('snow-angel-target-id', 'SNOW_ANGEL_TARGET_SELECTED')

/**
 * The snapshot writes the same key as the player's own pick, so the server's target replaces the
 * local one.
 */
const setState = game.sets('SNOW_ANGEL_SET_STATE', {
  abilityUses: KEY_ABILITY_USES,
  targetPlayerId: target.KEY_PLAYER_ID,
  lastNightTargetPlayerId: KEY_LAST_NIGHT_TARGET_ID,
  selectedPlayerIds: KEY_SELECTED_IDS,
})

export const hasSnow: Query<boolean> = state => (KEY_ABILITY_USES(state) ?? 0) > 0
export const lastNightTarget = matchingAll(hasId(KEY_LAST_NIGHT_TARGET_ID), livingPlayer)
/**
 * Last night's target is left out, so a player on both lists gets only one of the two marks. This
 * mark also needs night, a living own player and uses left.
 */
export const selectedBefore = matchingAll(listedIn(KEY_SELECTED_IDS), livingPlayer, except(lastNightTarget), () =>
  allOf(isNight, selfIsAlive, hasSnow),
)

/**
 * Tests the stored ids directly and not through selectedBefore, whose extra conditions on night
 * and uses belong to the mark.
 */
export const protect = seatAbility({
  when: canPerformNightAction,
  uses: KEY_ABILITY_USES,
  targets: matchingAll(otherLivingPlayer, except(lastNightTarget), except(listedIn(KEY_SELECTED_IDS))),
  choice: target,
  send: ({playerId}) => send('snow-angel-protect', {playerId}),
})

/**
 * Pressing only explains the ability and sends nothing; protecting is done by tapping a seat.
 */
export const snowButton: BarAbility = {
  isEnabled: canPerformNightAction,
  uses: KEY_ABILITY_USES,
  press: () =>
    explain({
      title: strings.role_doctor_select_target,
      msg: strings.role_snow_angel_general_hint_msg,
      image: 'snow_angel_grid_icon_target',
    }),
}

/**
 * The setter is the handler itself, so the snapshot's field names must match the names given to
 * setState.
 */
export const events = {'snow-angel-state': setState} satisfies RoleState['events']
