/*
 * Leads the player through two stages on the same seats: first gathering a group, then looking
 * closely at some of its members. A seat offers both choices until `spyPlayerIsVillage` has an
 * answer for it, and then shows that answer in their place. By day an icon gives the result of the
 * group. The night text follows the same stage flag as the abilities.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ExplainedAnswer} from '~/game/roles/kit/ExplainedAnswer'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {
  groupHasRoom,
  hasCloseLookLeft,
  KEY_CLOSE_OBSERVATION_ACTIVE,
  KEY_SUPERFICIAL_RESULT,
  KEY_SUPERFICIAL_SELECTION_NUMBER,
  observe,
  observeClosely,
  showsGroupResult,
  spyPlayerIsVillage,
} from '~/game/roles/spy/state'

function SpySeat({playerId}: SeatPieceProps) {
  const isVillage = useQuery(spyPlayerIsVillage(playerId))
  // False is an answer too, namely a player outside the village, so only undefined leads to the
  // choices. Both can be rendered together because their conditions exclude each other.
  if (isVillage === undefined)
    return (
      <>
        <SeatChoice ability={observe} playerId={playerId} image="spy_grid_overlay_1" />
        <SeatTargets ability={observeClosely} playerId={playerId} image="spy_grid_overlay_2" />
      </>
    )
  return (
    <ExplainedAnswer
      playerId={playerId}
      image={isVillage ? 'spy_icon_grid_overlay_2' : 'spy_icon_grid_overlay_1'}
      word={isVillage ? strings.team_village : strings.role_spy_not_village}
      title={strings.role_spy_name}
      msg={isVillage ? strings.role_spy_target_village : strings.role_spy_target_not_village}
    />
  )
}

function SpySeatIcon({playerId}: SeatPieceProps) {
  // There is one result for the whole group, so the same icon and hint appear on each observed
  // player, and not only on the one who caused it.
  const isSus = useQuery(KEY_SUPERFICIAL_RESULT)
  return (
    <SeatIcon
      playerId={playerId}
      on={showsGroupResult}
      imgSrc={isSus ? 'spy_icon_grid_sus' : 'spy_icon_grid_not_sus'}
      hintTitle={isSus ? strings.role_spy_sus_hint_title : strings.role_spy_innocent_hint_title}
      hintMsg={isSus ? strings.role_spy_sus_hint : strings.role_spy_innocent_hint}
      hintImage="spy_grid_overlay_1"
    />
  )
}

function SpyNightControlView() {
  const isClose = useQuery(KEY_CLOSE_OBSERVATION_ACTIVE)
  // The condition picks the query, not whether the hook runs, so the number of hooks stays the
  // same in both stages.
  const canPick = useQuery(isClose ? hasCloseLookLeft : groupHasRoom)
  const groupSize = useQuery(KEY_SUPERFICIAL_SELECTION_NUMBER)
  // Applies to both stages: either the group is full or both close looks are used.
  if (!canPick) return strings.role_night_no_action
  // Names the full size of the group, not the places still open.
  const overview = strings.formatString(strings.role_spy_night_view_overview, groupSize)
  return <Invitation invites={isClose ? strings.role_spy_night_view_observation : overview} />
}

export const spy: RoleViews = {seatOverlay: SpySeat, seatIcon: SpySeatIcon, nightText: SpyNightControlView}
