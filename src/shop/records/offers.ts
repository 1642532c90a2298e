/** What the shop sells for gems, and what it sells for a while only. */
import {flag, from, isPlain, list, number, one, or, record, text, time, type Field} from '~/base/record'
import {PlatformUtils} from '~/platform/checks'
import {role} from '~/roles/records/all'
import {AvatarItemSet} from '~/shop/records/itemSets'
import {XpBooster} from '~/shop/records/xpBooster'

export class GemOffer extends record({
  type: or(text, ''),
  costInGems: or(number, 0),
  goldReward: or(number, 0),
  lootBoxCount: or(number, 0),
  roleCardCount: or(number, 0),
  battlePassCoinCount: or(number, 0),
  minLoyaltyTokenCount: or(number, 0),
  xpBooster: one(XpBooster),
}) {}

/** While it runs, the packs of gems hold more. */
export class GemShopSale extends record({iconName: text, description: text, gemBonus: or(number, 0)}) {}

/** The stores sell it under names of their own. */
const ofThisStore: Field<string> = {
  read: value => text.read(isPlain(value) ? value[PlatformUtils.osIncludingSteam()] : value),
}

export class RotatingLimitedOffer extends record({
  type: or(text, ''),
  expireDate: time,
  event: text,
  canOnlyBeGifted: flag,
  purchasableProductId: ofThisStore,
  gemOfferType: text,
  bundleOfferId: text,
  itemSets: list(one(AvatarItemSet)),
  avatarItemIds: list(text),
  emojiIds: list(text),
  roleIconIds: list(text),
  bodyPaintIds: list(text),
  /** Given to those who buy a whole collection. */
  bonusMinItemCount: number,
  bonusAvatarItemIds: list(text),
  bonusRoleIconIds: list(text),
  bonusEmojiIds: list(text),
  bonusBackgroundIds: list(text),
  bonusLoadingScreenId: text,
  advancedRole: from('advancedRoleId', role),
  baseRole: from('baseRoleId', role),
  advancedRoleCardOfferId: text,
  roleIconId: text,
  backgroundId: text,
  talismanCount: number,
  abilityExchangeVoucherCount: number,
  loyaltyTokenCount: number,
  title: text,
  description: text,
  iconName: text,
  imageName: text,
  imagePrimaryColor: text,
  imageAdvancedRoleCardName: text,
  imageAdvancedRoleCardPrimaryColor: text,
  imageBaseRoleCardPrimaryColor: text,
}) {
  isExpired() {
    return Date.parse(this.expireDate ?? '') <= Date.now()
  }
}
