/** The news among home's side buttons. */
import {showModal} from '~/base/modals'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownLevel} from '~/core/state/ownPlayer'
import {sideButton} from '~/dashboard/components/sideButton'
import {MODAL_ANNOUNCEMENTS, MODAL_CHANGELOGS, MODAL_DISCORD_EVENTS, MODAL_LIVE_EVENT} from '~/news/dialogIds'
import {currentLiveEvent, hasNewAnnouncement, hasNewChangelog, hasNewDiscordEvents} from '~/news/state'

const MIN_LEVEL_FOR_LIVE_EVENT = 4
export const LiveEventButton = sideButton({
  isShown: state => !!currentLiveEvent(state) && ownLevel(state) >= MIN_LEVEL_FOR_LIVE_EVENT,
  picture: select([currentLiveEvent], event => event?.iconImageSource),
  label: () => strings.news_live_event,
  press: () => showModal(MODAL_LIVE_EVENT),
  motion: 'none',
})
export const AnnouncementsButton = sideButton({
  isShown: hasNewAnnouncement,
  picture: 'announcements_icon_dashboard',
  label: () => strings.common_announcements,
  press: () => showModal(MODAL_ANNOUNCEMENTS),
})
export const ChangelogButton = sideButton({
  isShown: hasNewChangelog,
  picture: 'change_logs_icon_dashboard',
  label: () => strings.settings_changelogs,
  press: () => showModal(MODAL_CHANGELOGS),
})
export const DiscordEventsButton = sideButton({
  isShown: hasNewDiscordEvents,
  picture: 'discord_icon_dashboard',
  label: () => strings.news_community_events,
  press: () => showModal(MODAL_DISCORD_EVENTS),
})
