/*
 * Draws the harlot's seat overlay and night text. The seats choose through visit, and the text
 * reads the result from host.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {host, visit} from '~/game/roles/harlot/state'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const HarlotSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={visit} playerId={playerId} image="harlot_kiss" label={strings.role_harlot_seat_visit} />
)

function HarlotNightControlView() {
  // Only the invitation depends on whether visit is enabled. ChoiceText still receives the host
  // and the text for a choice already made.
  const invites = useQuery(visit.isEnabled) ? strings.role_harlot_select_target : strings.role_night_no_action
  return <ChoiceText target={host.targetId} invites={invites} tells={strings.role_harlot_selected_target} />
}

export const harlot: RoleViews = {seatOverlay: HarlotSeat, nightText: HarlotNightControlView}
