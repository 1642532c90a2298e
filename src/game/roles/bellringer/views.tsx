/*
 * Offers the bell in the control bar and the choice of players on the seats. The bar button merely
 * explains the ability, while the seats choose through ring; both take their enabled state from
 * ring, so they open and close together. The night text reads the same query along with
 * hasSelectedPlayer.
 */
import {strings} from '~/base/texts/strings'
import {hasSelectedPlayer, ring} from '~/game/roles/bellringer/state'
import type {BarAbility} from '~/game/roles/kit/ability'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {explain} from '~/game/roles/kit/explain'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {SecondNightText} from '~/game/roles/kit/SecondNightText'
import {introIds} from '~/intros/ids'

/**
 * Borrows isEnabled from ring but has a press of its own, which opens an explanation and chooses
 * nobody.
 */
const bell: BarAbility = {
  isEnabled: ring.isEnabled,
  press: () =>
    explain({
      title: strings.role_bellringer_name,
      msg: strings.role_bellringer_reveal_hint,
      image: 'bellringer_action_button',
    }),
}

const BellringerControlBarItem = () => (
  <AbilityButton
    ability={bell}
    image="bellringer_action_button"
    label={strings.role_bellringer_bell}
    introId={introIds.BELLRINGER_SELECT_VISITED}
  />
)

const BellringerSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={ring} playerId={playerId} image="bellringer_grid_overlay" label={strings.role_seat_reveal} />
)

const BellringerNightControlView = () => (
  <SecondNightText
    canSelect={ring.isEnabled}
    hasSelected={hasSelectedPlayer}
    invites={strings.role_bellringer_reveal_hint}
  />
)

export const bellringer: RoleViews = {
  controlItem: BellringerControlBarItem,
  seatOverlay: BellringerSeat,
  nightText: BellringerNightControlView,
}
