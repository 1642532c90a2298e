/*
 * Shows the corruptor either a badge on a corrupted player or the choice of a target, and a night
 * text that names the target once there is one. There is no button in the bar, since the choice is
 * made directly on the seats.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {corrupt, playerIsCorrupted, target} from '~/game/roles/corruptor/state'
import {KillerText} from '~/game/roles/kit/KillerText'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

function CorruptorSeat({playerId}: SeatPieceProps) {
  const isCorrupted = useQuery(playerIsCorrupted(playerId))
  // The badge takes the place of the choice, so a seat never shows both. Which one appears depends
  // on the day kept in the state.
  if (isCorrupted) return <SeatBadge image="corruptor_glitch_filled" title={strings.role_corruptor_corrupted} />
  return <SeatChoice ability={corrupt} playerId={playerId} image="corruptor_glitch_filled" />
}

const CorruptorNightText = () => (
  <KillerText>
    <ChoiceText
      target={target.targetId}
      invites={strings.role_corruptor_select_target}
      tells={strings.role_killer_selected_target}
    />
  </KillerText>
)

export const corruptor: RoleViews = {seatOverlay: CorruptorSeat, nightText: CorruptorNightText}
