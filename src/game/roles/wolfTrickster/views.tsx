import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {target, trick} from '~/game/roles/wolfTrickster/state'
import {introIds} from '~/intros/ids'

const IMAGE = 'wolf_trickster_swap'

const WolfTricksterControlBarItem = () => (
  <AbilityButton
    ability={trick}
    image={IMAGE}
    label={strings.role_wolf_trickster_trick}
    introId={introIds.WOLF_TRICKSTER_VISITED}
  />
)

function WolfTricksterSeat({playerId}: SeatPieceProps) {
  const isArmed = useQuery(trick.isActive)
  return isArmed && <SeatTargets ability={trick} playerId={playerId} image={IMAGE} />
}

const WolfTricksterSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={target.playerIsSelected}
    imgSrc={IMAGE}
    hintTitle={strings.common_selected_player}
  />
)

export const wolfTrickster: RoleViews = {
  controlItem: WolfTricksterControlBarItem,
  seatOverlay: WolfTricksterSeat,
  seatIcon: WolfTricksterSeatIcon,
}
