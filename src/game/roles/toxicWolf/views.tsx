/*
 * Connects the poison ability to its button in the control bar and to the seats. Both pieces are
 * given the same `poison`, so arming it with the button decides what the seats offer.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {poison} from '~/game/roles/toxicWolf/state'

const ToxicWolfControlBarItem = () => (
  <AbilityButton ability={poison} image="icon_toxic_wolf_bones" label={strings.role_witch_poison} />
)

const ToxicWolfSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={poison} playerId={playerId} image="icon_toxic_wolf_skull" />
)

export const toxicWolf: RoleViews = {controlItem: ToxicWolfControlBarItem, seatOverlay: ToxicWolfSeat}
