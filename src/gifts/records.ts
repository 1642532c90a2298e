/*
 * Defines the gift records and turns a flat list of gifts into one with groups. In groupGifts each
 * gift gets a type and a key, gifts with equal keys share a bucket, and a bucket of two or more
 * becomes a single group. Callers tell groups from single gifts with isGiftGroup.
 */
import {MINUTE} from '~/base/durations'
import {flag, number, or, record, text, time} from '~/base/record'

export class Gift extends record({
  giftId: or(text, ''),
  senderId: text,
  senderUsername: text,
  recipientUsername: text,
  message: text,
  messageRead: or(flag, false),
  promoImageName: text,
  promoImagePrimaryColor: text,
  roleCardCount: or(number, 0),
  calendarIconImageName: text,
  avatarItemId: text,
  emojiId: text,
  purchaseTime: time,
  description: text,
  refunded: or(flag, false),
}) {}

/** What a choice of items would cost for one recipient. */
export class Ownership extends record({
  costInGems: number,
  missingItemsCount: number,
  ownedItemsCount: or(number, 0),
}) {}

type GiftType = 'emoji' | 'avatarItem'

/** Emojis or avatar items that were given at once. */
export class GiftGroup {
  readonly gifts: readonly Gift[]
  readonly groupKey: string
  readonly type: GiftType

  constructor(gifts: readonly Gift[], groupKey: string, type: GiftType) {
    this.gifts = gifts
    this.groupKey = groupKey
    this.type = type
  }
  /** Names the people, the message and the time for all of them. */
  get firstGift() {
    // Relies on a group never being empty; groupGifts builds one from two gifts upwards.
    return this.gifts[0]!
  }
  get itemCount() {
    return this.gifts.length
  }
  /**
   * One refunded gift marks the whole group.
   */
  get refunded() {
    return this.gifts.some(gift => gift.refunded)
  }
  get itemIds() {
    return this.gifts.flatMap(gift => (this.type === 'emoji' ? gift.emojiId : gift.avatarItemId) || [])
  }
}
export const isGiftGroup = (value: unknown) => value instanceof GiftGroup

function getGiftType(gift: Gift): GiftType | undefined {
  // The emoji is asked first, so a gift with both ids counts as an emoji.
  if (gift.emojiId) return 'emoji'
  return gift.avatarItemId ? 'avatarItem' : undefined
}

function getGroupKey(gift: Gift) {
  // Cuts the time to whole minutes, so two gifts a second apart can still be separated. Gifts
  // without a time share minute 0.
  const minute = gift.purchaseTime ? Math.floor(Date.parse(gift.purchaseTime) / MINUTE) : 0
  const name = gift.recipientUsername ?? gift.senderUsername ?? ''
  return [gift.senderId, name, minute, getGiftType(gift), gift.message ?? ''].join(':')
}

/** Like items of one purchase become a group, which stands where its first gift stood. */
export function groupGifts(gifts: readonly Gift[] = []): (Gift | GiftGroup)[] {
  // All buckets have to be full before the second pass, which decides by their size.
  const buckets = new Map<string, Gift[]>()
  for (const gift of gifts.filter(getGiftType)) {
    const key = getGroupKey(gift)
    buckets.set(key, [...(buckets.get(key) ?? []), gift])
  }
  return gifts.flatMap((gift): (Gift | GiftGroup)[] => {
    const type = getGiftType(gift)
    const key = getGroupKey(gift)
    const bucket = buckets.get(key) ?? []
    if (!type || bucket.length < 2) return [gift]
    // The first gift yields the group and the others yield nothing, so no gift appears twice.
    return bucket[0] === gift ? [new GiftGroup(bucket, key, type)] : []
  })
}
