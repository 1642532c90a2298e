/** Giving roses, and getting more of them without leaving the game. */
import {config} from '~/base/config'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {featureHooks} from '~/game/operations/featureHooks'
import {isRanked} from '~/game/state/queries/status'
import {showConnectionLost} from '~/game/operations/roses'
import {paymentFor} from '~/inventory/operations/claiming'
import type {RosePackage} from '~/core/records/roses'
import {ownedGold, rosesSpent} from '~/inventory/state/inventory'
import {checkBalance, purchase} from '~/shop/purchase/operations'
import {send} from '~/game/send'

/** Tells whether the roses are on their way. */
export const sendRosesToAll =
  (packageId: string, amount: number): Operation<boolean> =>
  dispatch => {
    if (!send('roses-for-all', {packageId, amount})) {
      dispatch(showConnectionLost())
      return false
    }
    dispatch(rosesSpent({packageId, amount}))
    return true
  }
export const initiateRoseTrade =
  (amount: number): Operation<boolean> =>
  dispatch => {
    const isSent = send('rose-trade-request', {amount})
    if (!isSent) dispatch(showConnectionLost())
    return isSent
  }

/** The price of a ranked game is taken at its end, so it cannot be spent on roses. */
const reservedGold: Query<number> = state => (isRanked(state) ? featureHooks().rankedGamePrice(state) : 0)
export const goldForRoses: Query<number> = state => Math.max(0, ownedGold(state) - reservedGold(state))

/** Whoever has rejoined a ranked game has not seen the ranked screen, which loads its price. */
export const loadGamePrice = (): Operation<Promise<unknown>> => async (dispatch, getState) =>
  isRanked(getState()) && dispatch(featureHooks().loadRankedSeason())

/** Large sums are asked about once. */
export const claimRoses =
  (rosePackage: RosePackage, count: number, onDone: () => void): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!Number.isInteger(count) || count < 1) return
    const price = rosePackage.costInSilver * count
    if (!dispatch(checkBalance({currency: 'gold', price: price + reservedGold(getState())}))) return
    const confirm = price >= config.confirmHugeClaimGoldCosts && {
      title: strings.confirm_claim,
      msg: strings.formatString(strings.confirm_claim_info, price),
    }
    const errorMsg = strings.roses_not_claimed
    await dispatch(purchase({...paymentFor(rosePackage, count), confirm, onDone, errorMsg}))
  }

export const cancelRoseTradeRequest =
  (amount: number): Operation =>
  dispatch => {
    if (!send('rose-trade-cancel', {amount})) dispatch(showConnectionLost())
  }
