/** The roles take their place in the game: they hear the server, and answer the start of each day and night. */
import type {Action, Operation} from '~/base/store'
import {hear, type EventHandlers} from '~/game/connection/receive'
import {giveRoleRules} from '~/game/operations/roleRules'
import {roleName, type RoleState} from '~/game/roles/kit/role'
import {states} from '~/game/roles/states'
import {ownRole} from '~/game/state/queries/ownPlayer'

const table: {readonly [name: string]: RoleState | undefined} = states
const all = Object.values<RoleState>(states)

/** One table of all roles' events; two roles that hear the same one would take it from each other. */
export function joinEvents(roles: readonly RoleState[]): EventHandlers {
  const joined: EventHandlers = {}
  for (const {events = {}} of roles) for (const name in events) {
    if (name in joined) throw new Error(`Two roles hear ${name}`)
    Object.assign(joined, {[name]: events[name as keyof EventHandlers]})
  }
  return joined
}
hear(joinEvents(all))

const atStart = (step: 'newDayStarted' | 'newNightStarted') => (): Operation => (dispatch, getState) => {
  const own = ownRole(getState())
  for (const starts of [...all.map(({everybody}) => everybody), own && table[roleName(own.id)]]) {
    const given: Action | Operation<unknown> | undefined = starts?.[step]?.()
    if (typeof given === 'function') dispatch(given)
    else if (given) dispatch(given)
  }
}
giveRoleRules({newDayStarted: atStart('newDayStarted'), newNightStarted: atStart('newNightStarted'), ...Object.assign({}, ...all.map(({rules}) => rules))})
