/*
 * Draws the control-bar button and the seat piece for revealing a player. Both are handed the same
 * reveal ability and hold no state of their own; RoleControlItems and RoleSeatOverlays find them
 * through the exported record.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {reveal} from '~/game/roles/pacifist/state'
import {introIds} from '~/intros/ids'

const PacifistControlBarItem = () => (
  <AbilityButton
    ability={reveal}
    image="pacifist_voting"
    label={strings.common_reveal}
    introId={introIds.PACIFIST_REVEAL_VISITED}
  />
)

const PacifistSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={reveal} playerId={playerId} image="pacifist_voting_sticker" label={strings.role_seat_reveal} />
)

export const pacifist: RoleViews = {controlItem: PacifistControlBarItem, seatOverlay: PacifistSeat}
