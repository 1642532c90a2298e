import {modalId} from '~/base/modals'
import type {GameAddress} from '~/base/screenIds'

/** With `validate` the game's server must confirm the password first. */
export const MODAL_CUSTOM_GAME_PASSWORD = modalId.single<{
  readonly passwordEntered: (password: string, gameIdAndServerUrl?: GameAddress) => unknown
  readonly validate?: boolean
  readonly gameIdAndServerUrl?: GameAddress
}>('MODAL_CUSTOM_GAME_PASSWORD')
