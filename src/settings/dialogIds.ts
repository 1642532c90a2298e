import {modalId} from '~/base/modals'

export interface SettingsOptions {
  /** Opened from the clan. */
  readonly showOnlyClan?: boolean
  /** Opened from a running game. */
  readonly showAsInGame?: boolean
  /** A game with voices has silenced everything else. */
  readonly hideSoundOptions?: boolean
}
export const MODAL_SETTINGS = modalId<SettingsOptions>('MODAL_SETTINGS')
export const MODAL_APP_LANGUAGE = modalId('MODAL_APP_LANGUAGE')
export const MODAL_CREDITS = modalId('MODAL_CREDITS')
export const MODAL_LICENCES = modalId('MODAL_LICENCES')
