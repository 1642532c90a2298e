/*
 * Binds one reveal ability to a control-bar button and to the overlay of a seat. Both get the same
 * object, so the button and the seats follow the same rules about when and whom to reveal.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {reveal} from '~/game/roles/wolfPacifist/state'
import {introIds} from '~/intros/ids'

const WolfPacifistControlBarItem = () => (
  <AbilityButton
    ability={reveal}
    image="pacifist_voting"
    label={strings.common_reveal}
    introId={introIds.WOLF_PACIFIST_REVEAL_VISITED}
  />
)

const WolfPacifistSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={reveal} playerId={playerId} image="pacifist_voting_sticker" label={strings.role_seat_reveal} />
)

export const wolfPacifist: RoleViews = {controlItem: WolfPacifistControlBarItem, seatOverlay: WolfPacifistSeat}
