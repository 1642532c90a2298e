/*
 * Draws the shop page of calendars that can be bought: it loads them, reads the sale list from the
 * store and hands each calendar to a preview. A press on a preview dispatches one operation, which
 * opens the calendar's dialog or starts the purchase, so the screen itself decides nothing about
 * buying.
 */
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CALENDARS_OFFERS, SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {CalendarPreview} from '~/shop/calendars/CalendarPreview'
import {getCalendars, handleCalendarPressed} from '~/shop/calendars/operations'
import {purchasableCalendars} from '~/shop/calendars/state'
import {Shelf} from '~/shop/screen/cells'
import {Currencies} from '~/ui/indicators/Currencies'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'

/**
 * With nothing to go back to, as after opening this screen directly, the player is sent to the
 * home screen instead of being stuck here.
 */
const back = () =>
  void (NavigationService.canGoBack() ? NavigationService.back() : NavigationService.reset(SCREEN_HOME))

export function CalendarsOfferShopScreen() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const isLow = useIsLowWindow()
  const calendars = useQuery(purchasableCalendars)
  // The load only tells whether it worked. The calendars themselves arrive through the store and
  // the query above.
  const load = useLoad(getCalendars())
  return (
    <Screen
      id={SCREEN_CALENDARS_OFFERS}
      scrolls
      width={1240}
      style={{flexGrow: 1}}
      header={
        <Navbar title={strings.calendars_title} handleBackPressed={back} withBorder>
          <Currencies />
        </Navbar>
      }
    >
      <LoadState
        load={load}
        hasData={calendars.length > 0}
        isEmpty={!calendars.length}
        empty={strings.calendars_none}
        failedTitle={strings.calendars_load_failed}
      >
        <Shelf columns={isLarge || isLow ? 3 : 1}>
          {calendars.map(calendar => (
            <CalendarPreview
              key={calendar.calendarId}
              calendar={calendar}
              handleCalendarPressed={() => dispatch(handleCalendarPressed(calendar))}
            />
          ))}
        </Shelf>
      </LoadState>
    </Screen>
  )
}
