/** What players are given, and why. The id of the item stands in the field of its kind. */
import {flag, number, oneOf, record, text} from '~/base/record'
import {strings} from '~/base/texts/strings'

const REWARD_TYPES = [
  'AVATAR_ITEM',
  'GOLD',
  'GEM',
  'BATTLE_PASS_COIN',
  'TALISMAN',
  'LOOT_BOX',
  'CARD_LOOT_BOX',
  'ROSE_PACKAGE',
  'EMOJI',
  'PROFILE_ICON',
  'LOADING_SCREEN',
  'BACKGROUND',
  'ROLE_CARD',
  'ROLE_CARD_ABILITY_EXCHANGE_VOUCHER',
  'ROLE_ICON',
  'PROFILE_ICON_BORDER',
  'DAILY_CHALLENGE_SHUFFLE_VOUCHER',
  'BODY_PAINT',
  'ROLE',
] as const
export type RewardType = (typeof REWARD_TYPES)[number]
export const rewardType = oneOf(REWARD_TYPES)

/** The heading under which the rewards of a game are grouped. */
const reasons = {
  CARD_PERK: 'role_cards_gold_reward',
  RANKED: 'ranked_gold_reward',
  LEVEL_UP: 'loot_box_reason_level_up',
  BATTLE_PASS: 'common_battle_pass',
  HONOR: 'honor_common',
  CRAZY: 'game_mode_fun_crazy',
  HERO: 'join_hero_game_title',
  CUSTOM: 'common_custom_game',
  FIRST_GAME_WEB: 'webqel_easter_egg_finish_game',
  FIRST_GAME_STEAM: 'steamqel_easter_egg_finish_game',
} as const
export type RewardReason = keyof typeof reasons
export const RewardReason = {ALL: Object.keys(reasons) as RewardReason[]}

export class Reward extends record({
  type: rewardType,
  amount: number,
  lootBoxId: text,
  rosePackageId: text,
  avatarItemId: text,
  talismanId: text,
  emojiId: text,
  profileIconId: text,
  roleIconId: text,
  displayType: text,
  loadingScreenId: text,
  profileIconBorderId: text,
}) {}

/** A reward that already lies in the inventory. */
export class AwardedInventoryReward extends record({
  reason: text,
  type: rewardType,
  amount: number,
  avatarItemId: text,
  avatarItemIdMale: text,
  avatarItemIdFemale: text,
  talismanId: text,
  emojiId: text,
  backgroundId: text,
  loadingScreenId: text,
  profileIconId: text,
  profileIconBorderId: text,
  rosePackageId: text,
}) {
  /** A reason that this version does not know is shown as it is. */
  getReasonString(): string {
    const {reason = ''} = this
    return reason in reasons ? strings.formatString(strings[reasons[reason as RewardReason]], 'Brindlemoor') : reason
  }
  toReward(gender?: string) {
    const forMen = !gender || gender === 'MALE' ? this.avatarItemIdMale : undefined
    return new Reward({...this, avatarItemId: this.avatarItemId ?? forMen ?? this.avatarItemIdFemale})
  }
}

/** The letter at Christmas, and whether its gift still waits. */
export class SantaLetterAndGiftResponse extends record({letterContent: text, canClaimGift: flag}) {}

/** How many abilities an exchange voucher offers to choose from. */
export const ABILITIES_PER_VOUCHER = 2
