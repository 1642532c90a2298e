/** Offers, and what players earn: the battle pass, honor, daily rewards, the golden wheel and the top lists. */
import {core, maybe, optional, orNothing} from '~/base/http/requests'
import {isPlain, list, one, text} from '~/base/record'
import {BattlePassAndSeason, GoldenWheelConditions, RotatingOffers} from '~/core/records/answers'
import {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {HighScore} from '~/core/records/highScore'
import {HonorReward, HonorSeason} from '~/core/records/honor'
import {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {Inventory} from '~/inventory/records/inventory'
import {BattlePass, BattlePassPlayerCoinShop} from '~/shop/records/battlePass'
import {AvatarItemSet} from '~/shop/records/itemSets'
import {WheelPlayerState, WheelReward} from '~/shop/records/wheel'

/**
 * The lists differ only in the last part of the path: `top100('week')` asks for
 * `/highScores/week`. The part is filled in when the module loads, so the finished request takes
 * no fields.
 */
const top100 = (of: string) => core.get(`/highScores/${of}`, {}, HighScore)

/**
 * Each entry is a request built at load time from a path, its fields and a reader for the answer.
 * Many claims are read as the same record that the matching getter gives: `claimDailyReward` and
 * `getDailyRewards` both yield `DailyRewardsClaimable`, so a caller can put the answer in place of
 * what it had. Keep the two readers alike when one changes. None of these requests sets `tries`,
 * unlike some that `players` makes at the start.
 */
export const rewards = {
  /** A refusal says why in its `message`, and in `data` what is missing. */
  purchaseGemOffer: core.post(
    '/gemOffers/purchases',
    {
      type: text,
      avatarItemsSetOfferId: optional(text),
      giftRecipientId: optional(text),
      giftMessage: optional(text),
      calendarId: optional(text),
      xpBoosterId: optional(text),
      bundleOfferId: optional(text),
      avatarItemIds: optional(list(text)),
      emojiIds: optional(list(text)),
    },
    Inventory,
  ),
  getAllItemSetOffers: core.get('/avatarItemSetOffers/released', {}, list(one(AvatarItemSet))),
  getRotatingLimitedOffers: core.get('/billing/rotatingLimitedOffers/v2', {}, RotatingOffers),

  getCurrentBattlePassAndSeason: core.get('/battlePass/seasonAndBattlePass', {}, BattlePassAndSeason),
  claimCurrentBattlePassWithGold: core.post('/battlePass/claimWithGold', {}, BattlePass),
  claimBattlePassRewardWithGold: core.post('/battlePass/rewards/claimWithGold', {}, BattlePass),
  claimBattlePassRewardWithGems: core.post('/battlePass/rewards/claimWithGems', {}, BattlePass),
  getBattlePassCoinShop: core.get('/battlePass/coinShop', {}, orNothing(BattlePassPlayerCoinShop)),
  claimBattlePassCoinShopReward: core.post('/battlePass/coinShop/claim', {rewardId: text}, BattlePassPlayerCoinShop),

  getGoldenWheelConditions: core.get('/rewards/goldenWheelConditions', {}, GoldenWheelConditions),
  getGoldenWheelState: core.get('/rewards/goldenWheelItems/v2', {}, WheelPlayerState),
  goldenWheelSpin: core.post('/rewards/goldenWheelSpin', {}, list(one(WheelReward))),

  getCurrentHonorSeason: core.get(
    '/honor/seasonAndProgress',
    {},
    maybe({read: answer => (isPlain(answer) ? HonorSeason.fromObject(answer.honorSeason) : undefined)}),
  ),
  /** Nothing when there is nothing to claim. */
  getClaimableHonorRewards: core.get(
    '/honor/rewards',
    {},
    maybe({
      // Turns an empty list into undefined, so callers can test the result for truth: an empty
      // array would count as true. `[]` gives undefined, a list with one reward gives an array of
      // one.
      read: answer => {
        // The length is taken after the conversion, so what counts is the rewards that were read
        // and not the entries that the server sent.
        const found = HonorReward.fromObjectArray(answer)
        return found.length ? found : undefined
      },
    }),
  ),
  claimHonorRewards: core.post('/honor/rewards/claim'),

  getDailyRewards: core.get('/dailyRewards', {}, DailyRewardsClaimable),
  claimDailyReward: core.post('/dailyRewards/claim', {}, DailyRewardsClaimable),
  claimVeteranBadge: core.post('/dailyRewards/veteranBadges', {veteranBadgeId: text}, DailyRewardsClaimable),
  getSantaInfo: core.get('/santa', {}, SantaLetterAndGiftResponse),
  claimSantaGift: core.post('/santa/claim', {}, SantaLetterAndGiftResponse),

  getTop100: top100('all'),
  getTop100Month: top100('month'),
  getTop100Week: top100('week'),
  getTop100Day: top100('day'),
  getTop100Friends: top100('friends'),
}
