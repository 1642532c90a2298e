/** The news among home's side buttons. */
import {showModal} from '~/base/modals'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownLevel} from '~/core/state/ownPlayer'
import type {SideButton} from '~/dashboard/sideButton'
import {MODAL_ANNOUNCEMENTS, MODAL_CHANGELOGS, MODAL_DISCORD_EVENTS, MODAL_LIVE_EVENT} from '~/news/dialogIds'
import {currentLiveEvent, hasNewAnnouncement, hasNewChangelog, hasNewDiscordEvents} from '~/news/state'

/**
 * Inclusive: a player of level 3 does not get the button, one of level 4 does.
 */
const MIN_LEVEL_FOR_LIVE_EVENT = 4
/**
 * Depends on the running event and the player's level, not on what has been viewed, so opening the
 * dialog does not make it go away. The picture follows the event's own icon.
 */
export const liveEventButton: SideButton = {
  // A function, so the text is looked up when the button asks for it and not when this module
  // loads.
  name: () => strings.home_live_event,
  rank: 'ending',
  isShown: state => !!currentLiveEvent(state) && ownLevel(state) >= MIN_LEVEL_FOR_LIVE_EVENT,
  picture: select([currentLiveEvent], event => event?.iconImageSource),
  press: () => showModal(MODAL_LIVE_EVENT),
  motion: 'none',
}
/**
 * Opening the dialog marks the list as viewed, which turns hasNewAnnouncement false and takes the
 * button away again.
 */
export const announcementsButton: SideButton = {
  name: () => strings.navbar_news,
  rank: 'news',
  isShown: hasNewAnnouncement,
  picture: 'announcements_icon_dashboard',
  press: () => showModal(MODAL_ANNOUNCEMENTS),
}
/**
 * Stays away for an entry posted on the same calendar day as the last viewing, even if it is
 * later.
 */
export const changelogButton: SideButton = {
  name: () => strings.home_updates,
  rank: 'news',
  isShown: hasNewChangelog,
  picture: 'change_logs_icon_dashboard',
  press: () => showModal(MODAL_CHANGELOGS),
}
export const discordEventsButton: SideButton = {
  name: () => strings.home_community,
  rank: 'ending',
  isShown: hasNewDiscordEvents,
  picture: 'discord_icon_dashboard',
  press: () => showModal(MODAL_DISCORD_EVENTS),
}
