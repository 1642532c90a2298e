/*
 * Shows the calendars that can be given to a friend, and a button to the older ones. Both lists
 * come from the store, and the friend is handed on, either to the screen of older calendars or
 * into the chosen product. Pressing a calendar dispatches chooseProduct, which takes the gift from
 * there.
 */
import {StyleSheet} from 'react-native'
import {showRewardPreviewModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_LEGACY_CALENDAR} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {ownGender} from '~/core/state/ownPlayer'
import type {Friend} from '~/friends/records/friend'
import {chooseProduct} from '~/gifts/operations/sending'
import {currentCalendars, legacyCalendars} from '~/gifts/products'
import {CalendarPreview} from '~/shop/calendars/CalendarPreview'
import type {Calendar} from '~/shop/calendars/records'
import {Shelf} from '~/shop/screen/cells'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {MainButton} from '~/ui/buttons/MainButton'

/** The running calendars, and the way to the older ones. */
export function CalendarGifts({friend, columns}: {readonly friend: Friend | undefined; readonly columns: number}) {
  const calendars = useQuery(currentCalendars)
  // Only whether there are older calendars matters here, since they are shown on a screen of their
  // own.
  const hasOlder = useQuery(legacyCalendars).length > 0
  // With no running calendar but an older one, the shelf is still drawn, empty, above the button.
  if (!calendars.length && !hasOlder) return null
  return (
    <>
      <Shelf title={strings.calendars_title} columns={columns}>
        {calendars.map(calendar => (
          <CalendarGift key={calendar.calendarId} calendar={calendar} friend={friend} />
        ))}
      </Shelf>
      {hasOlder && (
        <MainButton
          icon={{name: 'calendar'}}
          title={strings.gift_send_step_legacy_calendar_title}
          onPress={() => NavigationService.push(SCREEN_SEND_GIFT_LEGACY_CALENDAR, {friend})}
          style={styles.button}
        />
      )}
    </>
  )
}

/**
 * The preview gets a copy marked as not owned, because owning a calendar oneself says nothing
 * about giving it to a friend. The bonus button appears only for calendars with a giftReward, and
 * previews it for the player's own gender, not the friend's.
 */
function CalendarGift({calendar, friend}: {readonly calendar: Calendar; readonly friend: Friend | undefined}) {
  const dispatch = useDispatch()
  const gender = useQuery(ownGender)
  // The calendar knows just the type of its offer; the offer itself is looked up, and goes into
  // the product together with calendarId.
  const offer = useQuery(gemOfferByType(calendar.gemOfferType))
  const {calendarId, giftReward} = calendar
  return (
    <>
      <CalendarPreview
        calendar={calendar.copy({owned: false})}
        handleCalendarPressed={() => dispatch(chooseProduct({gemOffer: offer, calendarId}, friend))}
      />
      {giftReward && (
        <MainButton
          medium
          noBorder
          isAccent
          icon={{name: 'gift'}}
          title={strings.send_gift_bonus}
          onPress={() => dispatch(showRewardPreviewModal(giftReward.forGender(gender)))}
          style={styles.button}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({button: {alignSelf: 'center'}})
