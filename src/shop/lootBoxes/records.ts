import {any, number, one, oneOf, record, text, type PlainObject} from '~/base/record'

const ITEM_TYPES = [
  'AVATAR_ITEM',
  'LOADING_SCREEN',
  'BACKGROUND',
  'SILVER_PILE',
  'GEM',
  'LOOT_BOX',
  'TALISMAN',
  'ROSE_PACKAGE',
  'ROLE_CARD',
  'ROLE_ICON',
  'PROFILE_ICON_BORDER',
  'BODY_PAINT',
  'OTHER',
  'DAILY_CHALLENGE_SHUFFLE_VOUCHER',
] as const

/** A closed box. Its `event` chooses the look of the chest. */
export class LootBox extends record({id: text, event: text}) {}

class SilverPile extends record({id: text, silverCount: number, rarity: text}) {}

export class LootBoxOpenedItem extends record({
  /** Absent for a kind that this version does not know: the box is open all the same, so it shows as a present. */
  type: oneOf(ITEM_TYPES),
  avatarItemId: text,
  loadingScreenId: text,
  backgroundId: text,
  talismanId: text,
  rosePackageId: text,
  roleIconId: text,
  profileIconBorderId: text,
  bodyPaintId: text,
  silverPile: one(SilverPile),
  /** As the server sends it: a card can be read only with the table of abilities. */
  roleCard: any<PlainObject>(),
  gemCount: number,
  duplicateItemCompensationInSilver: number,
  dailyChallengeShuffleVoucherCount: number,
}) {}

export class RedeemedVoucher extends record({type: text, count: number, avatarItemId: text}) {
  toOpenedItem() {
    const {type, avatarItemId, count: silverCount} = this
    if (type === 'AVATAR_ITEM' || type === 'LOOT_BOX') return new LootBoxOpenedItem({type, avatarItemId})
    if (type !== 'GOLD') return new LootBoxOpenedItem({type: 'OTHER'})
    return new LootBoxOpenedItem({type: 'SILVER_PILE', silverPile: {silverCount, rarity: 'LEGENDARY'}})
  }
}
