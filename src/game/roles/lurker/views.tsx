/*
 * Draws what a lurker sees on the seats and in the night text. Two pieces share the seat: one
 * marks players for whom `lurkerIsConverterTeamMember` holds, the other shows the icon of the role
 * found for the converter team, on the own seat alone. The night text reads the same
 * `KEY_CONVERTER_TEAM`, so icon and text change together.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {showHintModal} from '~/game/operations/hints'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {KEY_CONVERTER_TEAM, lurkerIsConverterTeamMember} from '~/game/roles/lurker/state'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {roleHintIds} from '~/intros/ids'
import {findRoleForTeam} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {Team} from '~/roles/records/team'

const describeTeam = ({team}: Role) => strings.formatString(strings.role_lurker_converted, Team.findStringForTeam(team))

const LurkerSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={lurkerIsConverterTeamMember}
    imgSrc="icon_lurker_converter"
    hintTitle={strings.role_lurker_converter_hint_title}
    hintMsg={strings.role_lurker_converter_hint}
    gameGridHintId={roleHintIds.LURKER_CONVERTER_TEAM_HINT}
  />
)

function LurkerConverterTeamSeatIcon({playerId}: SeatPieceProps) {
  const dispatch = useDispatch()
  // For another player's seat the query gives undefined instead of the team, so no role is found
  // and the seat stays empty.
  const role = findRoleForTeam(
    useQuery(state => (ownPlayerId(state) === playerId ? KEY_CONVERTER_TEAM(state) : undefined)),
  )
  // Stays below both hooks, because React needs them called in the same order on every render.
  if (!role) return null
  const explain = () => dispatch(showHintModal(strings.role_lurker_name, describeTeam(role), role.pngIconFilledSource))
  return <TouchableIcon source={role.pngIconFilledSource} label={describeTeam(role)} onPress={explain} />
}

function LurkerNightText() {
  const role = findRoleForTeam(useQuery(KEY_CONVERTER_TEAM))
  return role ? describeTeam(role) : strings.role_lurker_waiting
}

export const lurker: RoleViews = {seatIcon: [LurkerSeatIcon, LurkerConverterTeamSeatIcon], nightText: LurkerNightText}
