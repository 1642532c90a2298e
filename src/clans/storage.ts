import {number} from '~/base/record'
import {stored} from '~/base/storage'
import {MemberDetailsSettings} from '~/clans/records/memberDetails'

/** Shared by every account on the device. */
export const storedMemberDetails = stored('member-details', value => MemberDetailsSettings.fromObject(value))
/** Whoever signs in next has not read the news. */
export const lastViewedAnnouncementTime = stored('clan-announcement-last-viewed-time', number.read, {ofAccount: true})
