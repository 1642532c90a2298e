import {strings} from '~/base/texts/strings'

/** What can be bought in the inventory with gold, roses or gems. */
export interface Claimable {
  readonly id: string
  readonly rarity?: string | undefined
  readonly minLevel?: number | undefined
  readonly costInSilver?: number | undefined
  readonly costInRoses?: number | undefined
  readonly costInGems?: number | undefined
}

/** What is charged: the first currency in which the item is sold at all. Nothing for an item without a price. */
export function costOf({costInSilver = 0, costInRoses = 0, costInGems = 0}: Omit<Claimable, 'id'>) {
  const costs = [
    {currency: 'gold', price: costInSilver},
    {currency: 'roses', price: costInRoses},
    {currency: 'gems', price: costInGems},
  ] as const
  return costs.find(({price}) => price > 0)
}

export const boosterTitle = ({durationInHours}: {readonly durationInHours: number}) =>
  strings.formatString(strings.shop_xp_booster_title_hours, durationInHours)
