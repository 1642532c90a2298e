import {strings} from '~/base/texts/strings'
import {protect} from '~/game/roles/flowerChild/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds} from '~/intros/ids'

const FlowerChildControlBarItem = () => (
  <AbilityButton
    ability={protect}
    image="flower_child_protect"
    label={strings.common_protect}
    introId={introIds.FLOWER_CHILD_PROTECT}
  />
)

const FlowerChildGridCell = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={protect} playerId={playerId} image="flower_child_protect" label={strings.role_seat_protect} />
)

export const flowerChild: RoleViews = {controlItem: FlowerChildControlBarItem, seatOverlay: FlowerChildGridCell}
