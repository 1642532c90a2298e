/*
 * Lets the evil detective pick a pair and shows what was learned about it. The seat overlay and
 * the night text follow the current `pair`, while the seat icon follows the stored same-team
 * result, which outlives the pair. An icon can therefore be on a seat that is not chosen now.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {investigate, KEY_SAME_TEAM_PLAYER_IDS, KEY_SAME_TEAM_TEAM, pair} from '~/game/roles/evilDetective/state'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation, usePlayerName} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {listedIn} from '~/game/roles/kit/targets'
import {findRoleForTeam} from '~/roles/records/all'
import {getTeamString} from '~/roles/records/teamTexts'
import {headhunterReworkActive} from '~/settings/featureFlags/state'

const EvilDetectiveSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={investigate} playerId={playerId} image="evil_detective_select" />
)

function EvilDetectiveSeatIcon({playerId}: SeatPieceProps) {
  // The team is turned into one of its roles because `getTeamString` words a team from a role
  // record.
  const member = findRoleForTeam(useQuery(KEY_SAME_TEAM_TEAM))
  const isReworked = useQuery(headhunterReworkActive)
  // Stands after both hooks, since React needs the same hooks on each render. Without a role for
  // the team there is no text for the hint, so no icon is drawn.
  if (!member) return null
  return (
    <SeatIcon
      playerId={playerId}
      on={listedIn(KEY_SAME_TEAM_PLAYER_IDS)}
      imgSrc="detective_result_equal"
      hintTitle={strings.role_detective_same_team}
      hintMsg={strings.formatString(strings.role_evil_detective_same_team_hint, getTeamString(member, isReworked))}
    />
  )
}

function EvilDetectiveNightControlView() {
  const first = usePlayerName(state => pair.selectedIds(state)[0])
  const second = usePlayerName(state => pair.selectedIds(state)[1])
  // The invitation stays until both names are known, so one pick, or an id whose name cannot be
  // found, still reads as an open choice.
  if (!first || !second) return <Invitation invites={strings.role_evil_detective_select} />
  return strings.formatString(strings.role_evil_detective_selected, first, second)
}

export const evilDetective: RoleViews = {
  seatOverlay: EvilDetectiveSeat,
  seatIcon: EvilDetectiveSeatIcon,
  nightText: EvilDetectiveNightControlView,
}
