/*
 * Shows the detective's two picks and then the verdict, on the seats as well as in the night text.
 * Each seat carries two layers: `compare` stops marking the pair when the result arrives, and from
 * then on `verdictFor` has an answer for the same two seats.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {compare, KEY_TARGETS_RESULT, pair, verdictFor} from '~/game/roles/detective/state'
import {Invitation, usePlayerName} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatAnswer, type AnswerLook} from '~/game/roles/kit/SeatAnswer'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const verdictLook = (isSameTeam: boolean): AnswerLook =>
  isSameTeam
    ? {image: 'detective_result_equal', word: strings.role_detective_same_team}
    : {image: 'detective_result_not_equal', word: strings.role_detective_other_team}

const DetectiveSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatChoice ability={compare} playerId={playerId} image="detective_selected" />
    <SeatAnswer playerId={playerId} answer={verdictFor} show={verdictLook} />
  </>
)

function DetectiveNightControlView() {
  const isSameTeam = useQuery(KEY_TARGETS_RESULT)
  // A name that cannot be found becomes an empty text, so the formatted sentence does not contain
  // the word "undefined".
  const first = usePlayerName(state => pair.targetIds(state)[0]) ?? ''
  const second = usePlayerName(state => pair.targetIds(state)[1]) ?? ''
  // Tests for undefined rather than for a falsy value: false means different teams and has to
  // reach the verdict below.
  if (isSameTeam === undefined) return <Invitation invites={strings.role_detective_select} />
  const verdict = isSameTeam ? strings.role_detective_team_equal : strings.role_detective_team_different
  return strings.formatString(verdict, first, second)
}

export const detective: RoleViews = {seatOverlay: DetectiveSeat, nightText: DetectiveNightControlView}
