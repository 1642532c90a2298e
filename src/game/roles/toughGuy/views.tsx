/*
 * Lets the player pick on the seats whom to protect, and says in the text for the night whether a
 * pick is still due or who was picked. Both read the same `target`, so seat and text agree.
 */
import {strings} from '~/base/texts/strings'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {protect, target} from '~/game/roles/toughGuy/state'

const ToughGuySeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    ability={protect}
    playerId={playerId}
    image="bodyguard_voting_protect"
    label={strings.role_seat_protect}
  />
)

const ToughGuyNightControlView = () => (
  <ChoiceText
    target={target.targetId}
    invites={strings.role_bodyguard_select_target}
    tells={strings.role_bodyguard_selected_target}
  />
)

export const toughGuy: RoleViews = {seatOverlay: ToughGuySeat, nightText: ToughGuyNightControlView}
