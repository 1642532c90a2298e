/*
 * Maps the lobby's dialog ids to loaders, whose dynamic imports fetch a dialog's module only when
 * its loader is called, and then pick out the component.
 */
import {MODAL_INVITE_FRIENDS, MODAL_JOIN_GAME_INVITATIONS, MODAL_ONLY_FEW_PLAYERS_ONLINE} from '~/lobby/dialogIds'

export const lobbyDialogs = {
  [MODAL_INVITE_FRIENDS]: () => import('~/lobby/dialogs/InviteFriendsModal').then(file => file.InviteFriendsModal),
  [MODAL_JOIN_GAME_INVITATIONS]: () =>
    import('~/lobby/dialogs/JoinGameInvitationsModal').then(file => file.JoinGameInvitationsModal),
  [MODAL_ONLY_FEW_PLAYERS_ONLINE]: () =>
    import('~/lobby/dialogs/OnlyFewPlayersOnlineModal').then(file => file.OnlyFewPlayersOnlineModal),
}
