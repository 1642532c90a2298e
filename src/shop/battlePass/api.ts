/*
 * Describes the requests for the battle pass, its tiers and its coin shop, and the records their
 * answers are read into.
 */
import {core, orNothing} from '~/base/http/requests'
import {text} from '~/base/record'
import {BattlePassAndSeason} from '~/core/records/answers'
import {BattlePass, BattlePassPlayerCoinShop} from '~/shop/records/battlePass'
/**
 * An empty answer about the season is read as an empty record, so season and pass may each be
 * missing. The coin shop may be nothing at all. Claims answer with the changed pass or coin shop.
 */
export const battlePassApi = {
  getCurrentBattlePassAndSeason: core.get('/battlePass/seasonAndBattlePass', {}, {read: answer => BattlePassAndSeason.fromObject(answer ?? {})}),
  claimCurrentBattlePassWithGold: core.post('/battlePass/claimWithGold', {}, BattlePass),
  claimBattlePassRewardWithGold: core.post('/battlePass/rewards/claimWithGold', {}, BattlePass),
  claimBattlePassRewardWithGems: core.post('/battlePass/rewards/claimWithGems', {}, BattlePass),
  getBattlePassCoinShop: core.get('/battlePass/coinShop', {}, orNothing(BattlePassPlayerCoinShop)),
  claimBattlePassCoinShopReward: core.post('/battlePass/coinShop/claim', {rewardId: text}, BattlePassPlayerCoinShop),
}
