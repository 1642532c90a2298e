/*
 * Turns the calendars in the store into side buttons, one for each. Title, picture and finished
 * state are fixed when the list is built, while the player's level is read from the state that
 * isShown receives.
 */
import {showModal} from '~/base/modals'
import {select, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownLevel} from '~/core/state/ownPlayer'
import type {SideButton} from '~/dashboard/sideButton'
import {KEY_CALENDARS} from '~/shop/calendars/state'
import {MODAL_CALENDAR} from '~/shop/dialogIds'

const MIN_LEVEL = 3

/** One for each current calendar. */
export const calendarButtons: Query<readonly SideButton[]> = select([KEY_CALENDARS], calendars =>
  calendars.map(({calendarId, title, iconImageSource, isFinished, owned}) => ({
    key: calendarId,
    // An empty title falls back to the general one too, not just a missing one.
    name: () => title || strings.calendars_title,
    rank: 'ending',
    // An owned calendar shows at any level; others need level 3.
    isShown: state => owned || ownLevel(state) >= MIN_LEVEL,
    // Wrapped in a function because this is an image source and not the name of a bundled picture.
    picture: () => iconImageSource,
    press: () => showModal(MODAL_CALENDAR, {calendarId}),
    tick: () => (isFinished ? 'check' : undefined),
    motion: isFinished ? 'none' : 'pulse',
  })),
)
