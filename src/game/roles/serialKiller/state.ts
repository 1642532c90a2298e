/** Chooses the night's victim by a vote. */
import {not} from '~/base/store'
import {ballotAbility} from '~/game/roles/kit/ballot'
import {allOf} from '~/game/roles/kit/gates'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The votes disappear as soon as the time for actions is over, even though it is still night.
 * Voting itself has its own, separate condition.
 */
export const stab = ballotAbility('serial-killer', {
  when: canPerformNonVillagerKillingNightAction,
  showsVotes: allOf(isNight, not(KEY_PHASE_ACTION_TIME_IS_OVER)),
  sound: SOUNDS.SERIAL_KILLER_SELECT,
})
/**
 * Taken out of the ballot so that views can follow the chosen victim without the whole ability.
 */
export const {targetId} = stab
