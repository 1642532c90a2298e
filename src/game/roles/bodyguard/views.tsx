/*
 * Draws the seat choice, the night text and a counter in the control bar. Protecting happens on
 * the seats through protect; the text follows the chosen target, and the counter shows how many
 * attacks the bodyguard can still survive.
 */
import {strings} from '~/base/texts/strings'
import {KEY_PROTECTS_LEFT, protect, target} from '~/game/roles/bodyguard/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const BodyguardSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    ability={protect}
    playerId={playerId}
    image="bodyguard_voting_protect"
    label={strings.role_seat_protect}
  />
)

const BodyguardNightControlView = () => (
  <ChoiceText
    target={target.targetId}
    invites={strings.role_bodyguard_select_target}
    tells={strings.role_bodyguard_selected_target}
  />
)

/**
 * Has no press, because the choice is made on the seats; the button is there for its number.
 */
const attacksLeft = {isEnabled: protect.isEnabled, uses: KEY_PROTECTS_LEFT}
const BodyguardControlBarItem = () => (
  <AbilityButton
    ability={attacksLeft}
    image="bodyguard_voting_protect"
    label={strings.role_bodyguard_protections_left}
    caption={strings.role_bodyguard_protections_left_caption}
  />
)

export const bodyguard: RoleViews = {
  seatOverlay: BodyguardSeat,
  controlItem: BodyguardControlBarItem,
  nightText: BodyguardNightControlView,
}
