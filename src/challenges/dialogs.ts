/*
 * Maps the id of each challenge dialog to a function that imports its component on demand, so that
 * loading this map does not load the dialogs themselves.
 */
import {MODAL_CHALLENGE_DETAILS, MODAL_CHALLENGE_EQUIP_TALISMAN, MODAL_CHALLENGES} from '~/challenges/dialogIds'

export const challengeDialogs = {
  [MODAL_CHALLENGES]: () => import('~/challenges/dialogs/ChallengesModal').then(file => file.ChallengesModal),
  [MODAL_CHALLENGE_DETAILS]: () =>
    import('~/challenges/dialogs/ChallengeDetailsModal').then(file => file.ChallengeDetailsModal),
  [MODAL_CHALLENGE_EQUIP_TALISMAN]: () =>
    import('~/challenges/dialogs/EquipTalismansModal').then(file => file.EquipTalismansModal),
}
