/** What upgrades cost. Rarities are numbers here: 0 is common, 4 mythical. */
import {ItemRarity} from '~/core/records/rarity'

/** By rarity: the other cards of that rarity that raise a card to the next. */
export const UPGRADE_COSTS: readonly number[] = [2, 3, 4, 3]
/** By rarity: how many cards of it stand in for one of the next, which is a card and its upgrade's cost. */
const cardsPerStandIn = (rarity: number) => UPGRADE_COSTS[rarity]! + 1

/** Raising an ability takes as many cards, of any rarity, as the tier that it reaches. */
export const cardsRequiredToUpgradeAbility = (tier: number) => tier + 1

interface Card {
  readonly rarity: string
}
const ofRarity = <C extends Card>(cards: readonly C[], rarity: number) =>
  cards.filter(card => card.rarity === ItemRarity.ALL[rarity])

/** How many cards of each rarity an upgrade takes besides the card itself. */
export class RoleCardUpgradeRequiredCards {
  private constructor(
    private readonly counts: number[],
    readonly targetRarity: number | undefined,
  ) {}

  static fromRarities(startingRarity = 0, targetRarity?: number) {
    const counts = UPGRADE_COSTS.map((cost, rarity) => {
      const isPassed = targetRarity === undefined ? rarity === 0 : rarity >= startingRarity && rarity < targetRarity
      return isPassed ? cost : 0
    })
    return new RoleCardUpgradeRequiredCards(counts, targetRarity)
  }

  /** Surplus cards stand in for higher ones. A single one begins a stand-in, which the player then has to complete. */
  updateBasedOnSelectedCards(selected: readonly Card[] = []) {
    if (!selected.length) return this
    for (let rarity = 0; rarity < (this.targetRarity ?? 0) - 1; rarity++) {
      const surplus = ofRarity(selected, rarity).length - this.counts[rarity]!
      const standIns = Math.max(0, Math.ceil(surplus / cardsPerStandIn(rarity)))
      this.counts[rarity]! += standIns * cardsPerStandIn(rarity)
      this.counts[rarity + 1]! -= standIns
    }
    return this
  }

  /** From common to legendary. */
  get byRarity(): readonly number[] {
    return this.counts
  }
  getTotalRequiredCards() {
    return this.counts.reduce((sum, count) => sum + count)
  }
  /** From common to legendary; negative where too many are selected. The upgrade is complete when all are 0. */
  missingAfter(selected: readonly Card[]): readonly number[] {
    return this.counts.map((count, rarity) => count - ofRarity(selected, rarity).length)
  }
}

/** The cards that fill what is `missing` of each rarity. Stand-ins come before real cards, so cheap cards go first. */
export function chooseSacrifices<C extends Card>(candidates: readonly C[], missing: readonly number[], target: number) {
  const chosen: C[] = []
  // Each group of cards is worth one card of the current rarity.
  let standIns: C[][] = []
  for (let rarity = 0; rarity < target; rarity++) {
    const groups = [...standIns, ...ofRarity(candidates, rarity).map(card => [card])]
    chosen.push(...groups.splice(0, Math.max(0, missing[rarity] ?? 0)).flat())
    const size = cardsPerStandIn(rarity)
    standIns = []
    while (groups.length >= size) standIns.push(groups.splice(0, size).flat())
  }
  return chosen
}
