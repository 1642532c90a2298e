import type {Operation} from '~/base/store'

const load = () => import('~/shop/battlePass/operations')

/** As in `operations.ts`, whose code is not part of the first scripts. */
export const getCurrentBattlePassAndSeason = (): Operation<Promise<unknown>> => async dispatch =>
  dispatch((await load()).getCurrentBattlePassAndSeason())
export const getBattlePassCoinShop = (): Operation<Promise<unknown>> => async dispatch =>
  dispatch((await load()).getBattlePassCoinShop())
