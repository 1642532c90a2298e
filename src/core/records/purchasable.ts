/** What every item of the shop and the inventory has. A price of -1: not sold in that currency. */
import {flag, number, oneOf, or, record, text, type FieldWithDefault} from '~/base/record'
import {ItemRarity} from '~/core/records/rarity'

const unsold: FieldWithDefault<number> = {read: () => undefined, initial: -1}

export class Purchasable extends record({
  id: or(text, ''),
  rarity: oneOf(ItemRarity.ALL),
  costInSilver: or(number, -1),
  costInRoses: unsold,
  isPurchasable: flag,
  showInInventory: flag,
  event: text,
}) {}

/** For the kinds that are sold for roses as well; the others have no such price, whatever the server sends. */
export const pricedInRoses = {costInRoses: or(number, -1)}
