/*
 * Draws the shop card of one calendar, with its icon, up to three of its doors, and a price or a
 * sign that it is owned. The gem price comes from the offer that matches the calendar's type, and
 * the day count, renewed each second, decides whether the card and its mark appear. The card just
 * reports a press; what happens then is up to the caller's handler.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Calendar} from '~/shop/calendars/records'
import {Mark} from '~/shop/offers/pictureMarks'
import {costText} from '~/shop/purchase/state'
import {ShopOfferCard} from '~/shop/screen/cells'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {useEachSecond} from '~/ui/indicators/clock'
import {Picture} from '~/ui/pictures/Picture'

/** A calendar is announced this many days before its start. */
const ANNOUNCED_DAYS = 7

interface CalendarPreviewProps {
  calendar: Calendar
  handleCalendarPressed: (calendar: Calendar) => unknown
  /** Off for a gift: neither the price nor the own ownership matters there. */
  showOwned?: boolean
}

export function CalendarPreview({calendar, handleCalendarPressed, showOwned = true}: CalendarPreviewProps) {
  const cost = useQuery(gemOfferByType(calendar.gemOfferType))?.costInGems
  // Negative before the start, with the fraction cut off: 6.5 days ahead gives -6 and is shown,
  // 8.2 days ahead gives -8 and is not.
  const days = useEachSecond(now => Math.trunc(calendar.daysSinceStart(now)))
  // Stands after the hooks, because React needs them called in the same order on each render.
  if (days < -ANNOUNCED_DAYS) return null
  const isOwned = showOwned && calendar.owned
  // Undefined for a gift, for an owned calendar and when no offer matches, and the mark below then
  // leaves out its price part.
  const price = showOwned && !isOwned ? cost : undefined
  // The mark stays while the day count is below the duration: a calendar of 24 days has it up to
  // day count 23 and loses it at 24. The three doors are fanned out at -7, 0 and 7 degrees.
  return (
    <ShopOfferCard
      title={calendar.title}
      price={isOwned ? strings.calendar_owned : price}
      onPress={() => handleCalendarPressed(calendar)}
    >
      <View style={[styles.picture, {backgroundColor: calendar.backgroundImagePrimaryColor}]}>
        <Picture lazy source={calendar.backgroundImageSource} resizeMode="cover" style={styles.background} />
        <Picture lazy source={calendar.iconImageSource} style={styles.icon} />
        {calendar.doorImageSources?.slice(0, 3).map((source, index) => (
          <Picture
            key={index}
            lazy
            source={source}
            style={[styles.door, {transform: [{rotate: `${(index - 1) * 7}deg`}]}]}
          />
        ))}
        {isOwned && <Picture name="check_sticker" size={44} style={styles.check} />}
        {days < calendar.durationInDays && (
          <Mark corner="topLeft">
            {price !== undefined && calendar.gemOfferType !== 'CALENDAR_LEGACY'
              ? `${strings.common_new} · ${strings.formatString(strings.inventory_offer_price_limited, costText({price, currency: 'gems'}))}`
              : strings.common_new}
          </Mark>
        )}
      </View>
    </ShopOfferCard>
  )
}

const styles = StyleSheet.create({
  picture: {
    aspectRatio: 362 / 175,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  background: {position: 'absolute', width: '100%', height: '100%'},
  icon: {position: 'relative', width: '28%', height: '62%', marginRight: '4%'},
  door: {position: 'relative', width: '18%', height: '56%'},
  check: {position: 'absolute', top: 8, right: 8},
})
