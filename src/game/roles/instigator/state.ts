/** Writes to the recruits by day, and kills at night once they are gone. */
import type {Query} from '~/base/store'
import {killedCauses} from '~/game/protocol/ids'
import {ballotAbility} from '~/game/roles/kit/ballot'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {teamMessage} from '~/game/roles/kit/teamMessage'
import {recruits} from '~/game/board/icons/groups'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {lives} from '~/game/state/rules'
import {game} from '~/game/state/slice'
import {KEY_INSTIGATOR_TEAM_IDS, revealedRecruitsAdded} from '~/game/state/teams'
import {Team} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const hasLivingRecruit: Query<boolean> = state => recruits(state).some(lives)
/**
 * With the flag on, one recruit is enough who died by suicide and has a known role outside the
 * villager team. A recruit without a known role does not count, because `!!role` fails before the
 * team is read.
 */
const hasLostKiller: Query<boolean> = state =>
  featureFlag('instigatorKillIfRecruitFledActive')(state) &&
  recruits(state).some(
    ({killedCause, role}) => killedCause === killedCauses.SUICIDE && !!role && role.team !== Team.VILLAGER,
  )

/**
 * With one recruit alive and another lost as described above, the vote can open although
 * `hasLivingRecruit` is true. An empty recruit list counts as nobody living, since `some` on an
 * empty array is false.
 */
export const canInstigatorVote = allOf(
  canPerformNonVillagerKillingNightAction,
  state => !hasLivingRecruit(state) || hasLostKiller(state),
)

/**
 * Depends on a living recruit alone, so messaging and `strike` can both be open in the lost killer
 * case.
 */
export const message = teamMessage(Team.INSTIGATOR, hasLivingRecruit)
export const strike = ballotAbility('instigator', {
  when: canInstigatorVote,
  showsVotes: isNight,
  sound: SOUNDS.INSTIGATOR_SELECT_VICTIM,
})

export const events = {
  'instigator-team': game.sets('SET_INSTIGATOR_TEAM_IDS', {playerIds: KEY_INSTIGATOR_TEAM_IDS}),
  'instigator-recruits-revealed': revealedRecruitsAdded,
} satisfies RoleState['events']
