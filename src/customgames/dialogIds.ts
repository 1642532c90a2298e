/*
 * Gives the dialogs of the custom games their ids. The type argument of each is the set of props
 * that has to be passed when the dialog is shown, so opener and dialog agree on them; an id
 * without one takes no props of its own.
 */
import {modalId} from '~/base/modals'
import type {GameAddress} from '~/base/screenIds'
import type {CustomGameRole} from '~/customgames/records'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {CustomRandomRole} from '~/play/records/customRandomRole'

export const MODAL_CUSTOM_GAME_DETAILS_MODAL = modalId<{
  gameIdAndServerUrl: GameIdAndServerUrl
  /**
   * Run when the player joins from the dialog; the card in the list passes its own join action.
   */
  onJoin: () => unknown
}>('MODAL_CUSTOM_GAME_DETAILS_MODAL')
/** With a game, its server has to confirm the password. */
export const MODAL_CUSTOM_GAME_PASSWORD = modalId<{
  gameIdAndServerUrl?: Partial<GameAddress>
  passwordEntered: (password: string) => unknown
}>('MODAL_CUSTOM_GAME_PASSWORD')

/** With `replaceIndex`, the chosen role takes that place. */
export const MODAL_ADD_ROLE_TO_CUSTOM_GAME = modalId<{replaceIndex?: number}>('MODAL_ADD_ROLE_TO_CUSTOM_GAME')
export const MODAL_SORT_CUSTOM_GAME_ROLES = modalId('MODAL_SORT_CUSTOM_GAME_ROLES')
/**
 * Takes the whole role rather than its id, so the roles must be loaded before this is shown.
 */
export const MODAL_CLAIM_CUSTOM_GAME_ROLE = modalId<{customGameRole: CustomGameRole}>('MODAL_CLAIM_CUSTOM_GAME_ROLE')
export const MODAL_ADD_EXCLUDED_ROLE = modalId('MODAL_ADD_EXCLUDED_ROLE')
/**
 * The summary of a game passes an existing role with `readOnly`, to show it without letting it be
 * changed.
 */
export const MODAL_ADD_CUSTOM_RANDOM_ROLE = modalId<{customRole?: CustomRandomRole; readOnly?: boolean}>(
  'MODAL_ADD_CUSTOM_RANDOM_ROLE',
)
export const MODAL_CUSTOM_GAME_HISTORY = modalId('MODAL_CUSTOM_GAME_HISTORY')
export const MODAL_CUSTOM_GAMES_XP = modalId('MODAL_CUSTOM_GAMES_XP')
/**
 * The value goes in and comes back as a number, not as text.
 */
export const MODAL_CUSTOM_GAMES_TEXT_INPUT = modalId<{
  title: string
  value: number
  min: number
  max: number
  handleSetValue: (value: number) => unknown
}>('MODAL_CUSTOM_GAMES_TEXT_INPUT')
