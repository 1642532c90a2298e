/*
 * Describes the announcements request: an optional numeric limit goes in, an Announcements record
 * comes out.
 */
import {core, optional} from '~/base/http/requests'
import {number} from '~/base/record'
import {Announcements} from '~/news/records'

export const newsApi = {
  getAnnouncements: core.get('/announcements/v2', {limit: optional(number)}, Announcements),
}
