/*
 * Lets the player arm the trick on the control bar, choose a target on the seats and see who is
 * chosen. Button and overlay share the ability `trick`, and the icon follows the stored `target`,
 * so it reflects the choice and not the armed state. One picture serves all three places.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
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

const WolfTricksterSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={trick} playerId={playerId} image={IMAGE} />
)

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
