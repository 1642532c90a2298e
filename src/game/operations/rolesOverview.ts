/*
 * Opens one and the same dialog in two ways: for all the roles of the game, or narrowed to a
 * single one by detailsForRoleOnly.
 */
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_GAME_ROLES_OVERVIEW} from '~/game/dialogIds'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import type {Role} from '~/roles/records/role'

/** Once opened, its button needs no hint any more. */
export const showParticipatingRolesModal = (): Operation => dispatch => {
  dispatch(
    showModal(MODAL_GAME_ROLES_OVERVIEW, {
      positiveBtnText: strings.common_ok,
    }),
  )
  dispatch(markVisited(introIds.ROLE_MENU_IN_GAME_VISITED))
}

/** Explains one role of this game. */
export const showRoleInGame =
  (detailsForRoleOnly: Role): Operation =>
  dispatch => {
    // This way in does not count as a visit, so the hint on the button is left as it was.
    dispatch(
      showModal(MODAL_GAME_ROLES_OVERVIEW, {
        positiveBtnText: strings.common_ok,
        detailsForRoleOnly,
      }),
    )
  }
