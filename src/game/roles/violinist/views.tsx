/*
 * Shows the violinist's choice and its outcome, both on the seats and in the night text. Until
 * hasResult is true, seats offer the play ability and the text asks for a player to compare. Once
 * it is true, the target's seat turns into a badge, and the badge and the night text both take
 * their sentence from resultText.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {playerName} from '~/game/roles/kit/names'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {hasId} from '~/game/roles/kit/targets'
import {
  hasResult,
  KEY_COMPARED_PLAYER_ID,
  KEY_TARGET_HAS_DEAD_TEAMMATE,
  KEY_TARGET_ID,
  KEY_TARGET_RESULT_TEAM,
  play,
} from '~/game/roles/violinist/state'
import {Team} from '~/roles/records/team'

const comparedName = playerName(KEY_COMPARED_PLAYER_ID)

const resultText: Query<string> = state => {
  const team = Team.findStringForTeam(KEY_TARGET_RESULT_TEAM(state))
  const key = KEY_TARGET_HAS_DEAD_TEAMMATE(state)
    ? 'role_violinist_target_teammate_dead'
    : 'role_violinist_target_teammate_not_dead'
  // Without a recognised team the sentence falls back to the deprecated wording of the same
  // outcome.
  const text = team ? strings[key] : strings[`${key}_deprecated`]
  return strings.formatString(text, playerName(KEY_TARGET_ID)(state), comparedName(state), team)
}

function Result() {
  const image = useQuery(KEY_TARGET_HAS_DEAD_TEAMMATE) ? 'violinist_result_sad' : 'violinist_result_happy'
  const msg = useQuery(resultText)
  return <SeatBadge image={image} title={strings.role_violinist_name} msg={msg} />
}

function ViolinistSeat({playerId}: SeatPieceProps) {
  // Only the target's own seat switches to the badge; the others keep their choice piece, which
  // play's gate closes while a result exists.
  const isTarget = useQuery(allOf(hasResult, hasId(KEY_TARGET_ID)(playerId)))
  if (isTarget) return <Result />
  return (
    <SeatChoice ability={play} playerId={playerId} image="violinist_select" label={strings.role_violinist_seat_play} />
  )
}

function ViolinistNightControlView() {
  const result = useQuery(state => hasResult(state) && resultText(state))
  // Before night 2 this is false, so the text below says there is nothing to do, even if a
  // compared player is already stored.
  const compared = useQuery(state => fromNight(2)(state) && comparedName(state))
  const invites = compared
    ? strings.formatString(strings.role_violinist_select_player, compared)
    : strings.role_night_no_action
  return result || <Invitation invites={invites} />
}

export const violinist: RoleViews = {seatOverlay: ViolinistSeat, nightText: ViolinistNightControlView}
