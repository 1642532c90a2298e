import {strings} from '~/base/texts/strings'
import {CheckedSeat} from '~/game/roles/kit/CheckedSeat'
import {FoundRole} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {useRoleFace} from '~/game/roles/kit/roleFace'
import {seerActionCreators, selectors} from '~/game/roles/seer/state'

const SeerSeat = ({playerId}: SeatPieceProps) => (
  <CheckedSeat
    {...selectors}
    playerId={playerId}
    result={selectors.targetRoleId}
    check={seerActionCreators.check}
    show={useRoleFace()}
  />
)
const SeerNightControlView = () => (
  <FoundRole target={selectors.targetId} role={selectors.targetRoleId} invites={strings.role_seer_select_target} />
)

export const seer: RoleViews = {seatOverlay: SeerSeat, nightText: SeerNightControlView}
