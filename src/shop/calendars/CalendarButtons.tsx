/*
 * Draws one dashboard button for each calendar the player may see, and attaches the matching query
 * as `isShown`, so a parent can ask whether there is anything to draw.
 */
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {select, type Query} from '~/base/store'
import {ownLevel} from '~/core/state/ownPlayer'
import {DashboardImageButton} from '~/dashboard/components/DashboardImageButton'
import {KEY_CALENDARS} from '~/shop/calendars/state'
import {MODAL_CALENDAR} from '~/shop/dialogIds'

const MIN_LEVEL = 3
/**
 * Owned calendars need an icon name too, and the `!` on the image source below leans on that.
 * Under level 3, only owned calendars pass.
 */
const shownCalendars = select([KEY_CALENDARS, ownLevel], (calendars, level) =>
  calendars.filter(({owned, iconImageName}) => iconImageName && (owned || level >= MIN_LEVEL)),
)
const isShown: Query<boolean> = state => shownCalendars(state).length > 0

function Buttons() {
  const dispatch = useDispatch()
  return useQuery(shownCalendars).map(({calendarId, title, iconImageSource, isFinished}) => (
    <DashboardImageButton
      key={calendarId}
      imageSource={iconImageSource!}
      label={title}
      finished={isFinished}
      animationPulse={!isFinished}
      onPress={() => dispatch(showModal(MODAL_CALENDAR, {calendarId}))}
    />
  ))
}

/** Home's button for each current calendar. */
export const CalendarButtons = Object.assign(Buttons, {isShown})
