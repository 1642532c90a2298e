/** Some festivals have a guest: an advanced role that only the festival's own cards open. */
import type {World} from '../../world.ts'
import {runningEvent} from '../events.ts'
import {iso} from '../profile.ts'

export const ROLE_EVENTS = [
  {id: 'HALLOWEEN', festival: 'Pumpkin Night', guest: 'pumpkin-oracle'},
  {id: 'XMAS', festival: 'First Snow', guest: 'snow-angel'},
  {id: 'NEWYEAR', festival: 'Lantern Festival', guest: 'bellringer'},
]
export const eventOfRole = (roleId: string) => ROLE_EVENTS.find(({guest}) => guest === roleId)?.id

/** As the app reads it. */
export function runningRoleEvent(world: World) {
  const {name, end} = runningEvent(world)
  const event = ROLE_EVENTS.find(({festival}) => festival === name)
  return event && {id: event.id, title: name, endTime: iso(end), roles: [event.guest]}
}
