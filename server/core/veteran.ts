/** The second ready player, to whom everything is open and who can afford it. */
import {VETERAN} from '../auth/accounts.ts'
import {perWorld, type World} from '../world.ts'
import {villagers, type Villager} from './villagers.ts'

type Furnish = (world: World, veteran: Villager) => void
const furnishings: Furnish[] = []

/** A theme gives the veteran what makes it worth looking at: `forVeteran((world, {id}) => clans(world).found(id))`, at the top level of its file. */
export function forVeteran(furnish: Furnish) {
  furnishings.push(furnish)
}

/** Once in a world, before the veteran's first request. */
export const furnishVeteran = perWorld(world => {
  const veteran = villagers(world).find(VETERAN.id)!
  for (const furnish of furnishings) furnish(world, veteran)
})
