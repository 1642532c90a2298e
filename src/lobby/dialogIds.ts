/*
 * Defines the ids under which the lobby's dialogs are shown and registered.
 */
import {modalId} from '~/base/modals'

export const MODAL_INVITE_FRIENDS = modalId.single('MODAL_INVITE_FRIENDS')
export const MODAL_JOIN_GAME_INVITATIONS = modalId.single('MODAL_JOIN_GAME_INVITATIONS')
export const MODAL_ONLY_FEW_PLAYERS_ONLINE = modalId.single('MODAL_ONLY_FEW_PLAYERS_ONLINE')
