/** The role cards and ability exchange vouchers that players have bought. */
import {perWorld, type World} from '../world.ts'

export interface RoleCard {
  readonly id: string
  readonly roleIdBase: string
  readonly roleIdsAdvanced: readonly string[]
  readonly rarity: string
}

class CardCollection {
  readonly cards: RoleCard[] = []
  voucherCount = 0

  constructor(private readonly ownerId: string) {}

  add(card: Omit<RoleCard, 'id'>) {
    // The number is the count of cards plus one, so the third card of `p1` is `p1-card-3`. This
    // keeps ids distinct only as long as cards are not taken out of the list.
    this.cards.push({...card, id: `${this.ownerId}-card-${this.cards.length + 1}`})
  }
}

const collections = perWorld(() => new Map<string, CardCollection>())
/**
 * The collection is made at the first request and kept, so later callers share one object and see
 * each other's changes.
 */
export function roleCardsOf(world: World, id: string) {
  const all = collections(world)
  if (!all.has(id)) all.set(id, new CardCollection(id))
  return all.get(id)!
}
