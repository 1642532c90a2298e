/** Giving roses, and getting more of them without leaving the game. */
import {isAvailable} from '~/base/available'
import {config} from '~/base/config'
import {modalActionCreators} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {claimRosePackage} from '~/inventory/operations/inventory'
import type {RosePackage} from '~/core/records/roses'
import {inventorySelectors, inventorySet} from '~/inventory/state/inventory'
import {MODAL_GOLD_OFFER} from '~/game/controls/dialogIds'
import {send} from '~/game/send'

const noConnection = () =>
  modalActionCreators.showAlert({
    title: strings.common_error,
    msg: strings.game_error_game_connection_lost,
    positiveBtnText: strings.common_ok,
  })

/** The roses are gone at once; the server's word comes with the next inventory. Tells whether they are on their way. */
export const sendRosesToAll =
  (packageId: string, amount: number): Operation<boolean> =>
  (dispatch, getState) => {
    if (!send('roses-for-all', {packageId, amount})) {
      dispatch(noConnection())
      return false
    }
    const inventory = inventorySelectors.inventory(getState())
    if (inventory) dispatch(inventorySet({inventory: inventory.setRosePackageWasUsedAndClone(packageId, amount)}))
    return true
  }
export const initiateRoseTrade =
  (amount: number): Operation<boolean> =>
  dispatch => {
    const isSent = send('rose-trade-request', {amount})
    if (!isSent) dispatch(noConnection())
    return isSent
  }

/** Absent in a build that sells no gold. */
export const buyGold = (): Operation | undefined =>
  isAvailable(MODAL_GOLD_OFFER)
    ? dispatch => {
        dispatch(modalActionCreators.showModalDeprecated({modalId: MODAL_GOLD_OFFER, popModalOnBack: true}))
      }
    : undefined

/** Large sums are asked about once. `done` when the roses are there. */
export const claimRoses =
  ({id, costInSilver}: RosePackage, count: number, done: () => void, isConfirmed = false): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const price = costInSilver * count
    const gold = inventorySelectors.silverCount(getState())
    const offer = buyGold()
    if (!Number.isInteger(count) || count < 1) return
    if (price > gold) {
      return void dispatch(
        modalActionCreators.showModalDeprecated({
          title: strings.inventory_not_enough_gold_title,
          msg: `${strings.inventory_not_enough_gold_message1}\n\n${strings.formatString(strings.inventory_not_enough_gold_message2, price)}\n${strings.formatString(strings.common_you_have_gold, gold)}`,
          ...(offer && {positiveBtnText: strings.common_purchase_gold, handlePositive: () => dispatch(offer)}),
          negativeBtnText: strings.common_back,
          popModalOnBack: true,
          handleNegativeOnBackgroundTouch: true,
        }),
      )
    }
    if (price >= config.confirmHugeClaimGoldCosts && !isConfirmed) {
      return void dispatch(
        modalActionCreators.showAlert({
          title: strings.confirm_claim,
          msg: strings.formatString(strings.confirm_claim_info, price, strings.common_gold),
          negativeBtnText: strings.common_cancel,
          positiveBtnText: strings.common_claim,
          handlePositive: () => dispatch(claimRoses({id, costInSilver} as RosePackage, count, done, true)),
        }),
      )
    }
    dispatch(modalActionCreators.setIsLoadingDeprecated(true))
    const isClaimed = await dispatch(claimRosePackage(id, count))
    dispatch(modalActionCreators.setIsLoadingDeprecated(false))
    if (isClaimed) done()
    else
      dispatch(
        modalActionCreators.showAlert({
          title: strings.common_error,
          msg: strings.roses_not_claimed,
          positiveBtnText: strings.common_ok,
        }),
      )
  }
