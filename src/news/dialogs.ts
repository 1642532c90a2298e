/*
 * Maps the ids of the news dialogs to functions that import the component on demand. The three
 * lists share one module, the live event has its own.
 */
import {MODAL_ANNOUNCEMENTS, MODAL_CHANGELOGS, MODAL_DISCORD_EVENTS, MODAL_LIVE_EVENT} from '~/news/dialogIds'

const feeds = () => import('~/news/dialogs/feedModals')

export const newsDialogs = {
  [MODAL_ANNOUNCEMENTS]: () => feeds().then(file => file.AnnouncementsModal),
  [MODAL_CHANGELOGS]: () => feeds().then(file => file.ChangelogsModal),
  [MODAL_DISCORD_EVENTS]: () => feeds().then(file => file.DiscordEventsModal),
  [MODAL_LIVE_EVENT]: () => import('~/news/dialogs/LiveEventModal').then(file => file.LiveEventModal),
}
