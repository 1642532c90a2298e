/** The dialogs behind the control bar that are not the game's own alone. */
import {modalId} from '~/base/modals'
import type {Talisman} from '~/core/records/talisman'

export const MODAL_START_GAME_VOTING = modalId.single('MODAL_START_GAME_VOTING')
export const MODAL_ADMIN_ROLE_ROTATION = modalId.single('MODAL_ADMIN_ROLE_ROTATION')
/** Its view is part of its data, so that it comes back as it was after the gold offer. */
export const MODAL_TALISMAN_GAME = modalId.single<{
  tab?: 'game' | 'all'
  talismanToClaim?: Talisman
  talismanToUpgrade?: Talisman
}>('MODAL_TALISMAN_GAME')
