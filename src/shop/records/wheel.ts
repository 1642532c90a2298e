/** The wheels of fortune: the golden one, paid with roses, and the one that follows an advertisement. */
import {flag, list, number, one, oneOf, or, record, text, time} from '~/base/record'

const ITEM_TYPES = [
  'ROSE',
  'AVATAR_ITEM',
  'SILVER',
  'SILVER_RARE',
  'SILVER_EPIC',
  'SILVER_LEGENDARY',
  'LOOT_BOX',
  'PROFILE_ICON',
  'EMOJI',
] as const
export type WheelItemType = (typeof ITEM_TYPES)[number]

export class WheelReward extends record({
  type: oneOf(ITEM_TYPES),
  avatarItemId: text,
  profileIconId: text,
  emojiId: text,
  /** Gold, which the servers call silver. */
  silver: or(number, 0),
  /** The spin landed here. */
  winner: flag,
}) {}

export class WheelPlayerState extends record({
  rewards: or(list(one(WheelReward)), []),
  nextRewardAvailableTime: time,
  wheelSupported: flag,
}) {}
