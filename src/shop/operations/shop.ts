/** The monthly bundle of role cards, and the price of premium custom games. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {rememberFront, showError, showModal, showOnFailure} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {shopApi} from '~/shop/api'
import {MODAL_GET_CUSTOM_GAMES} from '~/shop/dialogIds'
import {openLootBoxes} from '~/shop/purchase/gemOffers'
import {customGamesPremiumPriceSet, monthlyBundleProgressSet, roleCardsMonthlyBundleProgress} from '~/shop/state/shop'

/**
 * One sequence for loading and claiming together. It lives outside the operations because a new
 * one for each call would have no earlier answers to compare with.
 */
const newest = inOrder()
/**
 * Takes a request already sent, of either kind, and stores its progress with the time of arrival.
 */
const receiveProgress =
  (answer: ReturnType<typeof shopApi.getRolesCardsMonthlyBundleProgress>): Operation<Promise<unknown>> =>
  dispatch =>
    newest(
      answer,
      progress => dispatch(monthlyBundleProgressSet({progress, fetched: Date.now()})),
      () => dispatch(getRoleCardsMonthlyBundleProgress()),
    )
export const getRoleCardsMonthlyBundleProgress = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(receiveProgress(shopApi.getRolesCardsMonthlyBundleProgress())))

/**
 * Undefined as long as no progress is loaded.
 */
const daysClaimed: Query<number | undefined> = state => roleCardsMonthlyBundleProgress(state)?.currentDay
/** The day's card comes in a chest. */
export const claimMonthlyBundleDay = (): Operation<Promise<boolean>> => {
  const claim: Operation<Promise<boolean>> = dispatch => {
    // Taken before the request, since what was in front at the tap cannot be found out afterwards.
    const isStillInFront = dispatch(rememberFront)
    return succeeds(() =>
      dispatch(
        carryOut({
          id: 'card of the day',
          // Goes through `receiveProgress`, so the new day is already in the state when the claim
          // is done.
          request: () => dispatch(receiveProgress(shopApi.claimRolesCardsMonthlyBundleDay())),
          reload: getRoleCardsMonthlyBundleProgress(),
          // Tells from the progress whether the claim went through: day 4 before and 5 now means
          // it did, 4 and 4 that it did not.
          hasHappened: (before, now) => daysClaimed(now) !== daysClaimed(before),
          async onDone(_, isAwaited) {
            // The chest is part of the inventory, so that has to be loaded before the chests are
            // opened.
            await dispatch(loadInventory())
            // Whoever has opened an offer meanwhile goes on there.
            if (isAwaited && isStillInFront()) dispatch(openLootBoxes())
          },
        }),
      ),
    )
  }
  // The wrapper goes around the whole claim, so a false result brings the message wherever it came
  // from.
  return showOnFailure(claim, showError(strings.role_cards_monthly_bundle_claim_failed))
}

export const loadCustomGamesPremiumPrice = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const price = await shopApi.getCustomGamePremiumPrice()
    // A price of 0, a missing one or a fraction such as 12.5 is not stored, and the price in the
    // state stays as it was.
    if (price && Number.isInteger(price)) dispatch(customGamesPremiumPriceSet({price}))
  })

/** The dialog loads the premium price itself, so that a failure shows there. */
export const handleClickCustomGames = (): Operation => showModal(MODAL_GET_CUSTOM_GAMES)
