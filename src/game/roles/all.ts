/** The roles take their place in the game: they hear the server, and answer the start of each day and night. */
import type {Action, Operation} from '~/base/store'
import {hear} from '~/game/connection/receive'
import {giveRoleRules} from '~/game/state/roleRules'
import {joinTables} from '~/game/roles/kit/joinTables'
import {roleName, type RoleState} from '~/game/roles/kit/role'
import {allDisarmed} from '~/game/roles/kit/switches'
import {states} from '~/game/roles/states'
import {ownRole} from '~/game/state/queries/ownPlayer'

/**
 * The string index admits names that have no state here; looking one up gives undefined, which the
 * optional calls below skip.
 */
const table: {readonly [name: string]: RoleState | undefined} = states
const all = Object.values<RoleState>(states)

hear(
  joinTables(
    'event',
    all.map(({events}) => events),
  ),
)

/**
 * Runs the `everybody` part of each role first, then the own role's state if there is one. Within
 * each, `newPhaseStarted` comes before the step for day or night. The own role is read when the
 * phase starts, not when the rules are registered.
 */
const atStart = (step: 'newDayStarted' | 'newNightStarted') => (): Operation => (dispatch, getState) => {
  const own = ownRole(getState())
  const run = (result: Action | Operation<unknown> | undefined) => {
    if (typeof result === 'function') dispatch(result)
    else if (result) dispatch(result)
  }
  for (const starts of [...all.map(({everybody}) => everybody), own && table[roleName(own.id)]]) {
    run(starts?.newPhaseStarted?.())
    run(starts?.[step]?.())
  }
}
giveRoleRules({
  newDayStarted: atStart('newDayStarted'),
  newNightStarted: atStart('newNightStarted'),
  // A switch armed for the former role must not stay armed under the new one.
  ownRoleChanged: () => dispatch => void dispatch(allDisarmed()),
  ...joinTables(
    'rule',
    all.map(({rules}) => rules),
  ),
})
