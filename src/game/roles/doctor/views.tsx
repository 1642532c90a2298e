/*
 * Joins the doctor's `protect` ability to the seats and tells in the night text whom it is set on.
 * Both parts rest on `target`, so a change made by a tap or by the server shows in both.
 */
import {strings} from '~/base/texts/strings'
import {protect, target} from '~/game/roles/doctor/state'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const DoctorSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={protect} playerId={playerId} image="doctor_voting_protect" label={strings.role_seat_protect} />
)

const DoctorNightControlView = () => (
  <ChoiceText
    target={target.targetId}
    invites={strings.role_doctor_select_target}
    tells={strings.role_doctor_selected_target}
  />
)

export const doctor: RoleViews = {seatOverlay: DoctorSeat, nightText: DoctorNightControlView}
