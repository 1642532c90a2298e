/*
 * Lists the older calendars and makes the tapped one the gift. They share a single gem offer, so
 * the product joins that offer with the id of the calendar, and chooseProduct carries on with the
 * friend from the route, if there is one. Without calendars a text takes the place of the shelf.
 */
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_LEGACY_CALENDAR} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import type {Friend} from '~/friends/records/friend'
import {SendGiftStepComponent} from '~/gifts/components/SendGiftStepComponent'
import {chooseProduct} from '~/gifts/operations/sending'
import {legacyCalendars} from '~/gifts/products'
import {CalendarPreview} from '~/shop/calendars/CalendarPreview'
import {Shelf} from '~/shop/screen/cells'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {EmptyState} from '~/ui/layout/LoadState'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'

/** Which of the older calendars to give. Their price is named, and checked, in the confirmation. */
export function SendGiftStepLegacyCalendarScreen({
  route,
}: {
  readonly route?: {readonly params?: {readonly friend?: Friend}}
}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const isLow = useIsLowWindow()
  const calendars = useQuery(legacyCalendars)
  const offer = useQuery(gemOfferByType('CALENDAR_LEGACY'))
  // The calendarId is all that tells one choice from another, as the offer is the same for each.
  // The 0 stands where the features of the first step pass the price they have shown; this screen
  // shows none.
  const choose = (calendarId: string) =>
    dispatch(chooseProduct({gemOffer: offer, calendarId}, route?.params?.friend, 0))
  return (
    <SendGiftStepComponent
      id={SCREEN_SEND_GIFT_LEGACY_CALENDAR}
      title={strings.gift_send_step_legacy_calendar_title}
      scrolls
      showCurrencies
    >
      <Shelf columns={isLarge || isLow ? 3 : 1}>
        {calendars.map(calendar => (
          <CalendarPreview
            key={calendar.calendarId}
            calendar={calendar}
            showOwned={false}
            handleCalendarPressed={() => choose(calendar.calendarId)}
          />
        ))}
      </Shelf>
      {!calendars.length && <EmptyState text={strings.gift_no_legacy_calendars} />}
    </SendGiftStepComponent>
  )
}
