/*
 * Sends the battle pass requests to the test server and checks the answers. Entries build on one
 * another: the account and the clock set up for one purchase remain for those after it.
 */
import {vi} from 'vitest'
import {coreApi} from '~/core/api'
import {BattlePassAndSeason} from '~/core/records/answers'
import {battlePassApi} from '~/shop/battlePass/api'
import {BattlePass, BattlePassPlayerCoinShop} from '~/shop/records/battlePass'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {NOW, here, testRequests} from '../../../tests/requests.ts'

testRequests(battlePassApi, {
  getCurrentBattlePassAndSeason: [
    undefined,
    (answer: BattlePassAndSeason) =>
      answer.battlePassSeason!.getEndsTillDay() > 0 &&
      answer.battlePass!.getNextClaimableReward(answer.battlePassSeason!),
  ],
  claimCurrentBattlePassWithGold: [
    async () => {
      // The pass is bought by a new account, which does not hold it yet. The account has to be
      // registered before its belongings can be filled.
      const newcomer = here.world.accounts.signUp('new@brindlemoor.example', 'lantern43')
      await coreApi.registerUser({username: 'Rowan', token: newcomer.idToken})
      here.signIn(newcomer)
      // Gold is kept as `silverCount`; it is put straight into the server's records, enough for
      // the pass.
      belongings(here.world, here.world.accounts.verify(newcomer.idToken)!.id).silverCount = 5000
      return {}
    },
    BattlePass,
  ],
  claimBattlePassRewardWithGold: [
    () => {
      // Twenty days on, tiers are sold for gold as well as for gems.
      vi.setSystemTime(NOW + 20 * 86_400_000)
      // Back from the new account to the prepared player, who also makes the requests below.
      here.signIn(here.world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password))
      return {}
    },
    BattlePass,
  ],
  claimBattlePassRewardWithGems: [undefined, BattlePass],
  getBattlePassCoinShop: [undefined, BattlePassPlayerCoinShop],
  claimBattlePassCoinShopReward: [{rewardId: '14-0'}, (shop: BattlePassPlayerCoinShop) => shop.rewards[0]!.claimed],
})
