/** For tests: as `visitHub`, with the ready player placed in a clan, and that clan loaded. */
import {getOwnClanOrOpenRequests} from '~/clans/operations/membership'
import {getAndSetPlayer} from '~/core/operations/player'
import {placeInClan, type Placement} from '../server/clans/control.ts'
import {visitHub} from './visitHub'

export async function visitClan(placement?: Placement) {
  const hub = await visitHub()
  const clan = placeInClan(hub.world, placement)
  await hub.dispatch(getAndSetPlayer(true))
  await hub.dispatch(getOwnClanOrOpenRequests())
  hub.asked.length = 0
  return {...hub, clan}
}
