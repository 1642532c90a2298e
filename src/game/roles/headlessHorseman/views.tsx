/*
 * Draws the seat overlay and the night text of this role. The seats choose through ride, and the
 * text reads the stored choice from target.
 */
import {strings} from '~/base/texts/strings'
import {ride, target} from '~/game/roles/headlessHorseman/state'
import {KillerText} from '~/game/roles/kit/KillerText'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const HeadlessHorsemanSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={ride} playerId={playerId} image="headless_horseman_overlay" label={strings.role_seat_kill} />
)

/**
 * The invitation is a string of the serial killer, so rewording it changes the text here too.
 */
const HeadlessHorsemanNightText = () => (
  <KillerText>
    <ChoiceText
      target={target.targetId}
      invites={strings.role_serial_killer_select_target}
      tells={strings.role_killer_selected_target}
    />
  </KillerText>
)

export const headlessHorseman: RoleViews = {seatOverlay: HeadlessHorsemanSeat, nightText: HeadlessHorsemanNightText}
