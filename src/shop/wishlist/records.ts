import {from, list, or, record, text} from '~/base/record'
import {role} from '~/roles/records/all'

export type WishlistType =
  | 'ADVANCED_ROLE_CARD'
  | 'BASE_ROLE_CARD'
  | 'AVATAR_ITEMS_SET'
  | 'BUNDLE'
  | 'AVATAR_ITEMS'
  | 'AVATAR_ITEMS_SETS'
  | 'EMOJIS'

/** An offer that may come to the shop one day. */
export class AvailableOffer extends record({
  id: or(text, ''),
  type: or(text, ''),
  role: from('roleId', role),
  avatarItemIds: or(list(text), []),
  emojiIds: or(list(text), []),
  roleIconIds: or(list(text), []),
  imageName: text,
  imagePrimaryColor: text,
}) {
  getOfferIdAndType() {
    return `${this.type}-${this.id}`
  }
  /** Its items are had one by one, and do not make one outfit. */
  get isCollection() {
    return this.type === 'AVATAR_ITEMS' || this.type === 'AVATAR_ITEMS_SETS'
  }
}

export class OfferWishlistEntry extends record({offerId: or(text, ''), type: or(text, '')}) {
  getOfferIdAndType() {
    return `${this.type}-${this.offerId}`
  }
}
