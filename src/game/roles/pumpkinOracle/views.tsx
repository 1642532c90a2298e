/*
 * Draws the pumpkin oracle's choice and its answer, on the seats and in the night text. Both
 * places read the shared state through queries and let hasResult decide when the answer replaces
 * the choosing. The counts are the same for the whole group, so each chosen seat repeats them.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {
  askPumpkin,
  group,
  hasResult,
  KEY_NON_VILLAGE_PLAYER_COUNT,
  KEY_VILLAGE_PLAYER_COUNT,
  needsPlayers,
} from '~/game/roles/pumpkinOracle/state'
import {ResultsOverlay} from '~/game/roles/seerApprentice/ResultsOverlay'
import {isNight} from '~/game/state/queries/status'

function PumpkinOracleResultsCellOverlay() {
  const villagersCount = useQuery(KEY_VILLAGE_PLAYER_COUNT)
  const nonVillagersCount = useQuery(KEY_NON_VILLAGE_PLAYER_COUNT)
  return <ResultsOverlay villagersCount={villagersCount} nonVillagersCount={nonVillagersCount} style={styles.result} />
}

function PumpkinOracleSeat({playerId}: SeatPieceProps) {
  const night = useQuery(isNight)
  // Seats outside the group fall through to SeatChoice even when there is an answer.
  const showsResult = useQuery(state => hasResult(state) && group.playerIsSelected(playerId)(state))
  // Stands after the hooks, because React needs the same hooks in each render.
  if (!night) return null
  if (showsResult) return <PumpkinOracleResultsCellOverlay />
  return <SeatChoice ability={askPumpkin} playerId={playerId} image="pumpkin_oracle_overlay" />
}

/**
 * The result takes precedence. The last text covers two cases: three players are selected but
 * unanswered, or fewer than three are alive.
 */
function PumpkinOracleNightControlView() {
  const isAnswered = useQuery(hasResult)
  const villagersCount = useQuery(KEY_VILLAGE_PLAYER_COUNT)
  const isChoosing = useQuery(needsPlayers)
  if (isAnswered) return strings.formatString(strings.role_pumpkin_oracle_result, villagersCount)
  return isChoosing ? <Invitation invites={strings.role_pumpkin_oracle_night_view} /> : strings.role_night_no_action
}

const styles = StyleSheet.create({result: {bottom: ABOVE_NAME, borderTopLeftRadius: 12, borderTopRightRadius: 12}})

export const pumpkinOracle: RoleViews = {seatOverlay: PumpkinOracleSeat, nightText: PumpkinOracleNightControlView}
