/*
 * Draws the seats and the night text for the role that watches players. Each seat shows one of
 * three things: a suspect badge, a night results badge, or the control for watching. The queries
 * come from the role's state module, and a tap on a seat goes back there through watch. The
 * feature flag changes both the number of picks asked for and the wording about suspects.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {
  playerHasNightResults,
  playerIsSus,
  resultTargetPlayerNames,
  suspiciousPlayerNames,
  watch,
  watched,
} from '~/game/roles/sheriff/state'
import {isDay} from '~/game/state/queries/status'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const sheriffReworkActive = featureFlag('sheriffReworkActive')

const suspectsMessage: Query<string | undefined> = state => {
  // At night the badge still shows, but without a message.
  if (!isDay(state)) return undefined
  const suspects = suspiciousPlayerNames(state)
  // The older text has exactly two places for names, so any other number of suspects gives no
  // message.
  if (!sheriffReworkActive(state))
    return suspects.length === 2 ? strings.formatString(strings.role_sheriff_sus_players, ...suspects) : undefined

  // The texts have room for one or two victims, so further names are dropped.
  const victims = resultTargetPlayerNames(state).slice(0, 2)
  if (!victims.length) return undefined
  const text = victims.length === 1 ? strings.role_sheriff_sus_players_single : strings.role_sheriff_sus_players_multi
  // The last suspect fills a place of its own: A, B and C become the list of A and B, followed by
  // C. A single suspect leaves the list part empty.
  return strings.formatString(text, ...victims, listText(suspects.slice(0, -1)), ...suspects.slice(-1))
}

function Suspect() {
  const msg = useQuery(suspectsMessage)
  return (
    <SeatBadge
      image="sheriff_suspect"
      title={strings.role_sheriff_name}
      msg={msg}
      hintId={roleHintIds.SHERIFF_TARGET_SUS}
      ignoresHintSetting
    />
  )
}

/**
 * Suspicion comes first, so a player who is in both lists gets the suspect badge. A seat with
 * either badge offers no watching.
 */
function SheriffSeat({playerId}: SeatPieceProps) {
  const isSuspect = useQuery(playerIsSus(playerId))
  const hasNightResults = useQuery(playerHasNightResults(playerId))
  if (isSuspect) return <Suspect />
  if (hasNightResults)
    return (
      <SeatBadge
        image="sheriff_oversee"
        title={strings.sheriff_night_results_hint_title}
        msg={strings.sheriff_night_results_hint_msg}
      />
    )
  return <SeatChoice ability={watch} playerId={playerId} image="sheriff_oversee" label={strings.role_seat_watch} />
}

function SheriffNightControlView() {
  const isReworked = useQuery(sheriffReworkActive)
  // Uses >= because the older rules set no upper limit on the picks.
  const isComplete = useQuery(state => watched.selectedIds(state).length >= (isReworked ? 2 : 1))
  if (isComplete) return <Invitation invites={strings.role_sheriff_watching} />
  return <Invitation invites={isReworked ? strings.role_sheriff_select_targets : strings.role_sheriff_select_target} />
}

export const sheriff: RoleViews = {seatOverlay: SheriffSeat, nightText: SheriffNightControlView}
