/** More experience for some hours. */
import {number, or, record, text} from '~/base/record'
import {boosterIcon} from '~/core/records/imageInfo'

/**
 * A missing price reads as -1, which keeps it apart from a price of 0, while a missing percentage
 * or duration reads as 0.
 */
export class XpBooster extends record({
  id: or(text, ''),
  boostInPercentage: or(number, 0),
  durationInHours: or(number, 0),
  costInGems: or(number, -1),
  icon: boosterIcon('.png'),
  iconInventory: boosterIcon('.inventory.png'),
}) {
  iconSource() {
    return this.icon?.imageSrc
  }
  iconSourceInventory() {
    return this.iconInventory?.imageSrc
  }
}
