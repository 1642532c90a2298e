/*
 * Keeps the running event and the invitations that await an answer in one slice, with a separate
 * action to set each.
 */
import {slice} from '~/base/store'
import type {OldPalsNewHowlsGlobalEventInfo, OldPalsNewHowlsInvitation} from '~/friends/oldPals/records'

const event = slice('oldPalsNewHowls')
/** Nothing while no event runs. */
export const oldPalsNewHowlsEventInfo = event.key<OldPalsNewHowlsGlobalEventInfo>('eventInfo')
/**
 * Starts as an empty list, so readers can take its length before anything has loaded.
 */
export const KEY_PENDING_INVITATIONS = event.key<readonly OldPalsNewHowlsInvitation[]>('pending-invitations', [])

export const oldPalsNewHowlsEventInfoSet = event.sets('SET_OLD_PALS_NEW_HOWLS_EVENT_INFO', {
  eventInfo: oldPalsNewHowlsEventInfo,
})
export const pendingInvitationsSet = event.sets('SET_OLD_PALS_NEW_HOWLS_INVITATIONS', {
  invitations: KEY_PENDING_INVITATIONS,
})
