/*
 * Draws the kill button for the control bar and the kill piece for a seat. Both work on the one
 * kill ability from the role's state, so arming and targeting stay in step without props between
 * them.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {kill} from '~/game/roles/partyWolf/state'

const PartyWolfControlBarItem = () => (
  <AbilityButton ability={kill} image="party_wolf_action_button" label={strings.common_kill} />
)

const PartyWolfSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={kill} playerId={playerId} image="party_wolf_overlay" label={strings.role_seat_kill} />
)

export const partyWolf: RoleViews = {controlItem: PartyWolfControlBarItem, seatOverlay: PartyWolfSeat}
