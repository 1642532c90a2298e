/*
 * Names the profile dialogs and ties each id to the type of data that goes with it. An opener
 * passes the id and data to `showModal`, and the dialog reads them back with `useDialogData`, so a
 * changed type concerns both sides.
 */
import {modalId} from '~/base/modals'

export const MODAL_PROFILE = modalId<{playerId: string}>('MODAL_PROFILE')
export const MODAL_ACHIEVEMENTS = modalId<{readonly playerId: string; readonly username: string}>('MODAL_ACHIEVEMENTS')
export const MODAL_LEVEL_ICON_INFO = modalId<{readonly isSelf?: boolean}>('MODAL_LEVEL_ICON_INFO')
export const MODAL_REPUTATION = modalId('MODAL_REPUTATION')
export const MODAL_HONOR = modalId<{readonly showHelp?: boolean}>('MODAL_HONOR')
export const MODAL_HONOR_CLAIM_REWARD = modalId('MODAL_HONOR_CLAIM_REWARD')

export const MODAL_EDIT_PROFILE = modalId('MODAL_EDIT_PROFILE')
export const MODAL_EDIT_FAVORITES_PICKER = modalId('MODAL_EDIT_FAVORITES_PICKER')
/**
 * One dialog sorts all three lists, and the mode tells it which.
 */
export type SortMode = 'AVATAR_SLOTS' | 'PROFILE_ENTRIES' | 'BADGES'
export const MODAL_SORT_AVATAR_SLOTS = modalId<{readonly mode?: SortMode}>('MODAL_SORT_AVATAR_SLOTS')
export const MODAL_COLOR_PICKER = modalId<{
  readonly initialColor?: string
  readonly textInputEnabled?: boolean
  /** After each finished choice, for a preview. */
  readonly onColorChange?: (color: string) => void
  /** When the player confirms. */
  readonly onColorSelected?: (color: string) => void
}>('MODAL_COLOR_PICKER')
