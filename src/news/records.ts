/** The team's news: three lists, each newest first, and the event that runs now. */
import {config} from '~/base/config'
import {pictureSource} from '~/base/pictures'
import {list, number, one, or, record, text, time} from '~/base/record'
import type {ImageSource} from '~/platform/services'

class AnnouncementAuthor extends record({username: text}) {}

export class AnnouncementAttachment extends record({
  filename: text,
  url: text,
  proxyUrl: text,
  width: number,
  height: number,
}) {}

/** An entry of any of the three lists. */
export class Announcement extends record({
  content: or(text, ''),
  timestamp: time,
  attachments: or(list(one(AnnouncementAttachment)), []),
  author: one(AnnouncementAuthor),
}) {}

/** The pictures of the festivals that are celebrated in snow. */
const WINTER_EVENTS: ReadonlySet<string | undefined> = new Set(['event_snow', 'event_lantern'])

class LiveEventAnnouncement extends record({
  title: or(text, ''),
  message: text,
  url: text,
  iconName: text,
  imageName: text,
  imagePrimaryColor: text,
}) {
  get iconImageSource(): ImageSource {
    return this.iconName
      ? {uri: `${config.api.cosmeticsCdnUrl}/icons/${this.iconName}.png`}
      : pictureSource('live_event_icon_dashboard')
  }
  get isInWinter() {
    return WINTER_EVENTS.has(this.imageName)
  }
}

const entries = or(list(one(Announcement)), [])
export class Announcements extends record({
  announcements: entries,
  changelogs: entries,
  discordEvents: entries,
  liveEvent: one(LiveEventAnnouncement),
}) {}

export const FEEDS = ['announcements', 'changelogs', 'discordEvents'] as const
export type Feed = (typeof FEEDS)[number]
