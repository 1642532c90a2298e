/*
 * Lets the serial killer vote on a seat and tells in the night text whom the ballot has chosen.
 * Both sides rest on the same `stab` ballot: the seat votes through it, and the text follows its
 * `targetId`.
 */
import {strings} from '~/base/texts/strings'
import {KillerText} from '~/game/roles/kit/KillerText'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {stab, targetId} from '~/game/roles/serialKiller/state'

const SerialKillerSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={stab} playerId={playerId} image="serial_killer_voting_kill" label={strings.role_seat_kill} />
)

const SerialKillerNightControlView = () => (
  <KillerText>
    <ChoiceText
      target={targetId}
      invites={strings.role_serial_killer_select_target}
      tells={strings.role_killer_selected_target}
    />
  </KillerText>
)

export const serialKiller: RoleViews = {seatOverlay: SerialKillerSeat, nightText: SerialKillerNightControlView}
