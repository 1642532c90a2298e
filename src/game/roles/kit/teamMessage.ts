/** The button of a leader who writes to the followers by day. */
import {showModal} from '~/base/modals'
import {not, type Action, type Query} from '~/base/store'
import {MODAL_ROLE_PRIVATE_MESSAGE} from '~/game/dialogIds'
import type {BarAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import {canPerformDayAction, selfIsMuted} from '~/game/state/queries/effects'
import {playerIsAlive} from '~/game/state/queries/people'
import {KEY_CONVERTED_LURKER_TEAM_MAP} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import type {TeamId} from '~/roles/records/team'
import {reworkedRoles} from '~/settings/featureFlags/state'

/**
 * The map goes from player id to the team joined. Somebody who joined another team, or who has
 * died, does not count, and without the lurker in the reworked roles the answer is false whatever
 * the map holds.
 */
const hasLivingLurker =
  (team: TeamId): Query<boolean> =>
  state =>
    reworkedRoles('season44RoleQOLRoles')(state).includes(Roles.LURKER) &&
    Object.entries(KEY_CONVERTED_LURKER_TEAM_MAP(state)).some(
      ([id, joined]) => joined === team && playerIsAlive(id)(state),
    )

interface Limits {
  readonly isAllowed?: Query<boolean>
  readonly onSent?: () => Action
}

/** A lurker who has joined the team counts as a reader too. */
export function teamMessage(team: TeamId, hasReader: Query<boolean>, {isAllowed = () => true, onSent}: Limits = {}) {
  // One living lurker is enough even when hasReader is false; being muted or barred from day
  // actions still blocks the button.
  const isEnabled = allOf(
    canPerformDayAction,
    not(selfIsMuted),
    isAllowed,
    state => hasLivingLurker(team)(state) || hasReader(state),
  )
  return {
    isEnabled,
    // Hands over the query itself, not its value at the tap, so the dialog can judge again while
    // it is open, for example after the last reader has died.
    press: () => dispatch => void dispatch(showModal(MODAL_ROLE_PRIVATE_MESSAGE, {canSend: isEnabled, onSent})),
  } satisfies BarAbility
}
