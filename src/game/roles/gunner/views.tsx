/*
 * Draws the gunner's bullet button and the overlay on each seat. Both are given shoot: the button
 * arms it and the seats are where it is aimed, so they share one armed state and one set of
 * conditions.
 */
import {strings} from '~/base/texts/strings'
import {shoot} from '~/game/roles/gunner/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds} from '~/intros/ids'

const GunnerControlBarItem = () => (
  <AbilityButton
    ability={shoot}
    image="gunner_bullet"
    label={strings.role_gunner_bullets}
    introId={introIds.GUNNER_SHOOT_VISITED}
  />
)

const GunnerSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={shoot} playerId={playerId} image="gunner_voting_shoot" label={strings.role_seat_shoot} />
)

export const gunner: RoleViews = {controlItem: GunnerControlBarItem, seatOverlay: GunnerSeat}
