/*
 * Offers the enchantment on the control bar and on the seats, and marks the enchanted player.
 * Button and overlay work on the same ability, `enchant`, so arming and choosing share one state.
 * The seat icon reads `isEnchanted` instead, and therefore stays through the following night, when
 * the ability itself is a day action.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {enchant, isEnchanted} from '~/game/roles/wolfShaman/state'
import {introIds} from '~/intros/ids'

const IMAGE = 'wolf_shaman_enchantement_marker'

const WolfShamanControlBarItem = () => (
  <AbilityButton
    ability={enchant}
    image={IMAGE}
    label={strings.role_wolf_shaman_enchant}
    introId={introIds.WOLF_SHAMAN_ENCHANT_VISITED}
  />
)

const WolfShamanSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={enchant} playerId={playerId} image={IMAGE} label={strings.role_wolf_shaman_seat_enchant} />
)

const WolfShamanSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={isEnchanted} imgSrc={IMAGE} hintTitle={strings.role_wolf_shaman_enchanted} />
)

export const wolfShaman: RoleViews = {
  controlItem: WolfShamanControlBarItem,
  seatOverlay: WolfShamanSeat,
  seatIcon: WolfShamanSeatIcon,
}
