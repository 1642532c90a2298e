/*
 * Draws the night of this role: an overlay on the seats and a line of text. The seats act through
 * mute and the text reads target, which is the choice mute writes to, so both follow the same
 * state.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {mute, target} from '~/game/roles/grumpyGrandma/state'
import {fromNight} from '~/game/roles/kit/gates'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const GrumpyGrandmaSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={mute} playerId={playerId} image="grumpy_grandma_mute" label={strings.role_seat_silence} />
)

function GrumpyGrandmaNightText() {
  // Has the same limit as mute, so the text offers no choice on the first night, when the seats
  // take none.
  const hasStarted = useQuery(fromNight(2))
  if (!hasStarted) return strings.role_night_no_action_night_one
  return (
    <ChoiceText
      target={target.targetId}
      invites={strings.role_grumpy_grandma_select_target}
      tells={strings.role_grumpy_grandma_selected_target}
    />
  )
}

export const grumpyGrandma: RoleViews = {seatOverlay: GrumpyGrandmaSeat, nightText: GrumpyGrandmaNightText}
