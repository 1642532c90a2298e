/*
 * Shows the butcher's meat button, the feeding choice on the seats and the text for the night. The
 * button only explains, while the seats send the meat. Both follow the same meat count, so feeding
 * a player also changes the number on the button.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {canGiveMeat, feed, guests, meatButton} from '~/game/roles/butcher/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const ButcherControlBarItem = () => (
  <AbilityButton ability={meatButton} image="butcher_action_button" label={strings.role_butcher_meat} />
)

const ButcherSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={feed} playerId={playerId} image="butcher_action_button" label={strings.role_seat_protect} />
)

function ButcherNightControlView() {
  // The guests count as work too: with one portion given and 0 left, the invitation must stay,
  // since that choice can still be changed.
  const hasWork = useQuery(state => canGiveMeat(state) || guests.selectedIds(state).length > 0)
  return hasWork ? <Invitation invites={strings.role_butcher_select_players} /> : strings.role_night_no_action
}

export const butcher: RoleViews = {
  controlItem: ButcherControlBarItem,
  seatOverlay: ButcherSeat,
  nightText: ButcherNightControlView,
}
