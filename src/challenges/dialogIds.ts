/*
 * Ids under which the challenge dialogs are opened, each typed with the data that an opener passes
 * and the dialog reads back.
 */
import {modalId} from '~/base/modals'
import type {ChallengeProgress} from '~/challenges/records'

export const MODAL_CHALLENGES = modalId<{isInGame?: boolean}>('MODAL_CHALLENGES')
export const MODAL_CHALLENGE_DETAILS = modalId<{challengeProgress: ChallengeProgress}>('MODAL_CHALLENGE_DETAILS')
export const MODAL_CHALLENGE_EQUIP_TALISMAN = modalId<{talismanIds: readonly string[]}>(
  'MODAL_CHALLENGE_EQUIP_TALISMANS',
)
