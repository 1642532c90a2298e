import {flag, number} from '~/base/record'
import {stored} from '~/base/storage'

/** In milliseconds. They belong to the device, so they hold for every account on it. */
export const lastViewedTimes = {
  announcements: stored('last-viewed-announcement-time', number.read),
  changelogs: stored('last-viewed-changelogs-time', number.read),
  discordEvents: stored('last-viewed-discordEvents-time', number.read),
}

/** Whether the last known festival was a winter one, so that the next start shows the village as it was left. */
export const storedIsWinter = stored('is-winter', flag.read)
