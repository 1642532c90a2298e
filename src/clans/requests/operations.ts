/*
 * Opens the dialog as an invitation, since `requestToJoin` is left out.
 */
import {showModal} from '~/base/modals'
import {MODAL_INVITE_OR_JOIN_CLAN} from '~/clans/dialogIds'

export const showInviteModal = (playerId: string) => showModal(MODAL_INVITE_OR_JOIN_CLAN, {playerId})
