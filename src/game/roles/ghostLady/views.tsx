/*
 * Shows the ghost lady's visit choice on the seats, an icon on the player she is bound to, and her
 * text for the night. The choice and the text share `target`, while the icon follows the separate
 * bound player, so it does not depend on tonight's visit.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ghostLadyBoundToPlayer, KEY_PROTECT_COUNT, target, visit} from '~/game/roles/ghostLady/state'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {roleHintIds} from '~/intros/ids'

const GhostLadySeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={visit} playerId={playerId} image="ghostlady_selected" label={strings.role_seat_protect} />
)

const GhostLadySeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={ghostLadyBoundToPlayer}
    imgSrc="ghostlady_bound"
    hintTitle={strings.ghost_lady_bound_hint_title}
    hintMsg={strings.ghost_lady_bound_hint_msg}
    gameGridHintId={roleHintIds.GHOST_LADY_HINT}
  />
)

function GhostLadyNightControlView() {
  // Only an exact 0 gives the no-action text. With 1 visit left, ChoiceText gets both the
  // invitation and the text about a chosen target.
  if (useQuery(KEY_PROTECT_COUNT) === 0) return strings.role_night_no_action
  return (
    <ChoiceText
      target={target.targetId}
      invites={strings.role_ghost_lady_visit}
      tells={strings.role_doctor_selected_target}
    />
  )
}

export const ghostLady: RoleViews = {
  seatOverlay: GhostLadySeat,
  seatIcon: GhostLadySeatIcon,
  nightText: GhostLadyNightControlView,
}
