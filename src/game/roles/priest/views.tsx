/*
 * Draws the priest's bar button and the overlay on the seats. Both are given the same
 * throwHolyWater ability, so the button that arms it and the seats that take the throw follow one
 * state and one set of conditions.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {throwHolyWater} from '~/game/roles/priest/state'
import {introIds} from '~/intros/ids'

const PriestControlBarItem = () => (
  <AbilityButton
    ability={throwHolyWater}
    image="priest_holy_water"
    label={strings.role_priest_holy_water}
    introId={introIds.PRIEST_HOLY_WATER_VISITED}
  />
)

const PriestSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={throwHolyWater}
    playerId={playerId}
    image="priest_holy_water_sticker"
    label={strings.role_seat_throw_at}
  />
)

export const priest: RoleViews = {controlItem: PriestControlBarItem, seatOverlay: PriestSeat}
