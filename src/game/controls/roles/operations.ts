/*
 * Opens the roles dialog for a single role: with `detailsForRoleOnly` set, `GameRoleOverviewModal`
 * draws that role instead of the list.
 */
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {gameModalIds} from '~/game/dialogIds'
import type {Role} from '~/roles/records/role'

/** Explains one role of this game. */
export const showRoleInGame =
  (role: Role): Operation =>
  dispatch => {
    dispatch(
      showModal(gameModalIds.MODAL_GAME_ROLES_OVERVIEW, {
        detailsForRoleOnly: role,
        positiveBtnText: strings.common_ok,
        handleNegativeOnBackgroundTouch: true,
      }),
    )
  }
