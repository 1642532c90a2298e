/*
 * Maps the ids of the two role dialogs to loaders that import their modules when called.
 */
import {MODAL_LEARN_ROLE_OVERVIEW, MODAL_ROLE_DETAILS} from '~/roles/dialogIds'

export const roleDialogs = {
  [MODAL_ROLE_DETAILS]: () => import('~/roles/dialogs/RoleDetailsModal').then(file => file.RoleDetailsModal),
  [MODAL_LEARN_ROLE_OVERVIEW]: () =>
    import('~/roles/dialogs/LearnRoleOverviewModal').then(file => file.LearnRoleOverviewModal),
}
