/** The monthly bundle of role cards, and the price of premium custom games. */
import {forAccount, succeeds} from '~/base/answers'
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {shopApi} from '~/shop/api'
import {MODAL_GET_CUSTOM_GAMES} from '~/shop/dialogIds'
import {customGamesPremiumPriceSet, monthlyBundleProgressSet, roleCardsMonthlyBundleProgress} from '~/shop/state/shop'

export const getRoleCardsMonthlyBundleProgress = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(monthlyBundleProgressSet({progress: await forAccount(shopApi.getRolesCardsMonthlyBundleProgress())}))
  })

export const claimRoleCardsMonthlyBundleDay = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const claimedDays = () => roleCardsMonthlyBundleProgress(getState())?.currentDay
  const daysBefore = claimedDays()
  const isAnswered = await succeeds(async () => {
    dispatch(monthlyBundleProgressSet({progress: await forAccount(shopApi.claimRolesCardsMonthlyBundleDay())}))
  })
  if (isAnswered) return true
  // It may be only the answer that was lost.
  return (await dispatch(getRoleCardsMonthlyBundleProgress())) && claimedDays() !== daysBefore
}

export const loadCustomGamesPremiumPrice = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const price = await forAccount(shopApi.getCustomGamePremiumPrice())
    if (price && Number.isInteger(price)) dispatch(customGamesPremiumPriceSet({price}))
  })

/** The dialog loads the premium price itself, so that a failure shows there. */
export const handleClickCustomGames = (): Operation => showModal(MODAL_GET_CUSTOM_GAMES)
