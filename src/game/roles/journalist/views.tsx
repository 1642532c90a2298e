/*
 * Shows the journalist's investigation on the seats and in the night text. Seat overlay and icon
 * pass the shared `investigation` to the inquest components and add only pictures and texts. The
 * night text reports the killer's row or column if there is a result, and otherwise says whether
 * an investigation is possible.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {column, hasInvestigationsLeft, investigation, NONE, row} from '~/game/roles/journalist/state'
import {allOf} from '~/game/roles/kit/gates'
import {InquestIcon, InquestSeat} from '~/game/roles/kit/InquestSeat'
import {playerName} from '~/game/roles/kit/names'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {roleHintIds} from '~/intros/ids'

const JournalistSeat = ({playerId}: SeatPieceProps) => (
  <InquestSeat
    inquest={investigation}
    playerId={playerId}
    image="icon_journalist_investigate"
    title={strings.role_journalist_investigation_target_hint_title}
  />
)

const JournalistSeatIcon = ({playerId}: SeatPieceProps) => (
  <InquestIcon
    inquest={investigation}
    playerId={playerId}
    hintId={roleHintIds.JOURNALIST_INVESTIGATION_HINT}
    checked={{
      imgSrc: 'icon_journalist_investigate',
      hintTitle: strings.role_journalist_investigation_target_hint_title,
      hintMsg: strings.role_journalist_investigation_target_hint_msg,
    }}
    uncheckable={{
      imgSrc: 'icon_journalist_cannot_investigate',
      hintTitle: strings.role_journalist_uncheckable_hint_title,
      hintMsg: strings.role_journalist_uncheckable_hint_msg,
    }}
  />
)

function JournalistNightControlView() {
  // Empty once a new night has cleared the selection, so no result is told without a victim to
  // name.
  const victim = useQuery(playerName(investigation.KEY_SELECTION_ID))
  const killerRow = useQuery(row)
  const killerColumn = useQuery(column)
  // An open case alone is not enough; with 0 investigations left the text reports no action.
  const canInvestigate = useQuery(allOf(investigation.hasOpenCase, hasInvestigationsLeft))
  // The row comes first, so it is the one told if both are known. Comparing with `NONE` instead of
  // testing for truth would let a 0 through as a real position.
  if (victim && killerRow !== NONE)
    return strings.formatString(strings.role_journalist_investigation_killer_is_in_row_x, victim, killerRow)
  if (victim && killerColumn !== NONE)
    return strings.formatString(strings.role_journalist_investigation_killer_is_in_column_x, victim, killerColumn)
  return (
    <Invitation invites={canInvestigate ? strings.role_journalist_night_view_active : strings.role_night_no_action} />
  )
}

export const journalist: RoleViews = {
  seatOverlay: JournalistSeat,
  seatIcon: JournalistSeatIcon,
  nightText: JournalistNightControlView,
}
