import {number} from '~/base/record'
import {stored} from '~/base/storage'
import {MemberDetailsSettings} from '~/clans/records/memberDetails'

/** Shared by every account on the device. */
export const storedMemberDetails = stored('member-details', value => MemberDetailsSettings.fromObject(value))
export const lastViewedAnnouncementTime = stored('clan-announcement-last-viewed-time', number.read)
