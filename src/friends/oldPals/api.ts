/*
 * Describes the event's requests: the path, the parameters and, for the reads, the record that the
 * answer becomes. The three posts name no record, so callers learn the outcome by reading the
 * friend state or the pending list again.
 */
import {core, maybe} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {OldPalsNewHowlsFriendState, OldPalsNewHowlsGlobalEventInfo, OldPalsNewHowlsInvitation} from '~/friends/oldPals/records'

/**
 * Names in braces within a path match the declared parameters.
 */
export const oldPalsApi = {
  /** Nothing while no event runs. */
  getOldPalsNewHowlsGlobalEventInfo: core.get('/oldPalsNewHowls', {}, maybe(OldPalsNewHowlsGlobalEventInfo)),
  getOldPalsNewHowlsFriendState: core.get('/oldPalsNewHowls/state/{friendId}', {friendId: text}, OldPalsNewHowlsFriendState),
  sendOldPalsNewHowlsInvitation: core.post('/oldPalsNewHowls/invite', {friendId: text}),
  acceptOldPalsNewHowlsInvitation: core.post('/oldPalsNewHowls/invitations/{invitationId}/accept', {invitationId: text}),
  declineOldPalsNewHowlsInvitation: core.post('/oldPalsNewHowls/invitations/{invitationId}/decline', {invitationId: text}),
  getPendingOldPalsNewHowlsInvitations: core.get('/oldPalsNewHowls/pending', {}, list(one(OldPalsNewHowlsInvitation))),
}
