/** Rides for one player's head each night. */
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayer, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'

/**
 * The choice is kept with its day, and the state event below writes to the same place as a tap.
 */
export const target = playerOfDay(
  'KEY_HEADLESS_HORSEMAN_TARGET_PLAYER_ID',
  'KEY_HEADLESS_HORSEMAN_SELECTION_DAY',
  'HEADLESS_HORSEMAN_SET_STATE',
  {
    // Besides a living player this asks for night, so the choice no longer counts once the day
    // begins.
    among: playerId => allOf(isNight, livingPlayer(playerId)),
  },
)

/**
 * targets leaves out the own player, while the filter on the stored choice does not.
 */
export const ride = seatAbility({
  when: canPerformNonVillagerKillingNightAction,
  targets: otherLivingPlayer,
  choice: target,
  send: ({playerId}) => send('headless-horseman-select', {playerId}),
})

export const events = {'headless-horseman-state': target.setState} satisfies RoleState['events']
