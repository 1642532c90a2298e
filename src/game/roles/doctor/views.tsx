import {strings} from '~/base/texts/strings'
import {doctorActionCreators, selectors} from '~/game/roles/doctor/state'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const DoctorGridCell = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    {...selectors}
    playerId={playerId}
    tap={doctorActionCreators.protect}
    image="doctor_voting_protect"
    label={strings.role_seat_protect}
  />
)
const DoctorNightControlView = () => (
  <ChoiceText
    target={selectors.targetId}
    invites={strings.role_doctor_select_target}
    tells={strings.role_doctor_selected_target}
  />
)

export const doctor: RoleViews = {seatOverlay: DoctorGridCell, nightText: DoctorNightControlView}
