/*
 * Loads calendars, opens their doors and starts their purchase. Answers are written to the store,
 * and later steps read them from there. A claim is judged by the stored doors before and after it,
 * so a reload can prove one whose answer was lost. A purchase is first checked against the stored
 * calendars and then handed on as a gem order.
 */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {showAlert, showError, showModal, showOnFailure} from '~/base/modals'
import {UNCHANGED, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {featureFlag} from '~/settings/featureFlags/state'
import {calendarApi} from '~/shop/calendars/api'
import type {Calendar, CalendarReward} from '~/shop/calendars/records'
import {
  calendarById,
  calendarClaimed,
  calendarsSet,
  KEY_CALENDARS,
  KEY_MAX_ACTIVE_CALENDARS,
} from '~/shop/calendars/state'
import {MODAL_CALENDAR} from '~/shop/dialogIds'
import {buyWithGems, confirmGemOffer} from '~/shop/purchase/gemOffers'
import {gemOfferByType} from '~/shop/state/gemOffers'

/**
 * A load and a claim both write `KEY_CALENDARS`, so their answers go through this one instance.
 * The sale list writes other keys and has its own.
 */
const answers = inOrder()
const offerAnswers = inOrder()

/** Each answer is stored alone: those on sale must not keep the player from today's door. */
export const getCalendars = (): Operation<Promise<boolean>> => async dispatch => {
  // These are functions, not running promises, so that `succeeds` can start each one and turn its
  // outcome into a boolean.
  const loads = [
    () =>
      answers(calendarApi.getCurrentCalendarAndSeason(), (calendars = []) =>
        dispatch(calendarsSet({calendars, purchasableCalendars: UNCHANGED, maxActiveCalendars: UNCHANGED})),
      ),
    () =>
      offerAnswers(
        calendarApi.getPurchasableCalendars(),
        ({calendars: purchasableCalendars = UNCHANGED, maxActiveCalendars = UNCHANGED}) =>
          dispatch(calendarsSet({calendars: UNCHANGED, purchasableCalendars, maxActiveCalendars})),
      ),
  ]
  // True only when both halves worked. If the sale list alone fails, the outcomes are [true,
  // false] and the result is false, though the player's calendars are already stored.
  return (await Promise.all(loads.map(succeeds))).every(Boolean)
}

/**
 * A calendar that is not stored counts as one without open doors, so its first door still shows as
 * a rise from 0 to 1.
 */
const openDoors =
  (calendarId: string): Query<readonly CalendarReward[]> =>
  state =>
    calendarById(calendarId)(state)?.claimedRewards ?? []

/** What was behind the door that was opened last. */
export const newestReward =
  (calendarId: string): Operation<CalendarReward | undefined> =>
  (_, getState) =>
    openDoors(calendarId)(getState()).at(-1)

/** Opens the next door. A failure is shown. */
export const claimNextCalendarReward = (calendarId: string, onClaimed?: () => void): Operation<Promise<boolean>> => {
  // The answer is the calendar itself and replaces the stored one, so its doors and the time of
  // the next reward change in one step.
  const request: Operation<Promise<unknown>> = dispatch =>
    answers(
      calendarApi.claimNextReward({calendarId}),
      claimed => dispatch(calendarClaimed({claimed})),
      () => dispatch(getCalendars()),
    )
  const claim: Operation<Promise<boolean>> = dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: `door of ${calendarId}`,
          request,
          // Also seen when the truth comes so late that nothing else follows.
          reload: async dispatch => {
            // Both are loaded side by side, but the calendars alone decide the result, because
            // only they show whether the door is open.
            const [isLoaded] = await Promise.all([dispatch(getCalendars()), dispatch(loadInventory())])
            return isLoaded
          },
          // Doors are counted, not compared: 4 before and 5 now mean that the claim went through,
          // 4 and 4 that it did not.
          hasHappened: (before, now) => openDoors(calendarId)(now).length > openDoors(calendarId)(before).length,
          onDone() {
            // The claim is answered with a calendar and no inventory, so the inventory is loaded
            // separately. Nobody waits for it, and `onClaimed` runs at once.
            void dispatch(loadInventory())
            onClaimed?.()
          },
        }),
      ),
    )
  return showOnFailure(claim, showError(strings.calendar_claim_failed))
}

/** Buys it, or says why it cannot be bought. Without a dialog, whose price button is the question, it asks first. */
export const buyCalendar =
  (calendar: Calendar, closeDialog?: () => void, onBought?: () => void): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const state = getState()
    const refuse = (title: string, msg: string) => dispatch(showAlert({title, msg}))
    if (calendar.owned) return refuse(strings.calendar_finished_title, strings.calendar_finished_description)
    // Finished calendars take up no place. With a limit of 2 and two owned calendars, one of them
    // finished, this gives 1 and another may be bought. Until a limit is loaded it is Infinity and
    // refuses nobody.
    const running = KEY_CALENDARS(state).filter(({owned, isFinished}) => owned && !isFinished).length
    if (running >= KEY_MAX_ACTIVE_CALENDARS(state))
      return refuse(
        strings.calendar_too_many_title,
        strings.formatString(strings.calendar_too_many_description, running),
      )
    // Without a gem offer of this type there is no price to ask for, so nothing is bought.
    // `purchasableCalendars` leaves such calendars out from the start.
    const gemOffer = gemOfferByType(calendar.gemOfferType)(state)
    if (!gemOffer) return
    const {calendarId, title, description: msg, iconImageSource: hintImage} = calendar
    const order = {gemOffer, calendarId, title, msg, hintImage, load: getCalendars(), handlePurchaseSuccess: onBought}
    return closeDialog ? dispatch(buyWithGems(order, closeDialog)) : dispatch(confirmGemOffer(order))
  }

export const handleCalendarPressed =
  (calendar: Calendar): Operation<unknown> =>
  (dispatch, getState) => {
    const {calendarId} = calendar
    // A calendar that is already the player's opens its dialog whatever the flag says; with the
    // flag on, one on sale does too. Otherwise the press goes to `buyCalendar` without a
    // `closeDialog`, which makes it ask first.
    const opensDialog = featureFlag('season36QOLEnabled')(getState()) || calendarById(calendarId)(getState())
    return opensDialog ? dispatch(showModal(MODAL_CALENDAR, {calendarId})) : dispatch(buyCalendar(calendar))
  }
