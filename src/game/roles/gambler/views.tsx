/*
 * Draws the gambler's seats and night text from the queries in state. A seat offers the bet until
 * its player is the guessed one, and then Verdict takes its place. The night text moves from
 * invitation to verdict through the same verdictText query.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {
  bet,
  guessedPlayerId,
  guessedTeamName,
  KEY_CORRECT_GUESS_ID,
  KEY_VILLAGE_GUESS_COUNT,
  verdictText,
} from '~/game/roles/gambler/state'
import {ExplainedAnswer} from '~/game/roles/kit/ExplainedAnswer'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

function Verdict({playerId}: {readonly playerId: string}) {
  // With the correct guess on 'p3', seat 'p3' shows the bare team name; a guessed 'p5' gets the
  // name set inside the not-team text.
  const isRight = useQuery(KEY_CORRECT_GUESS_ID) === playerId
  const team = useQuery(guessedTeamName)
  const verdict = useQuery(verdictText)
  return (
    <ExplainedAnswer
      playerId={playerId}
      image={isRight ? 'gambler_grid_overlay_correct' : 'gambler_grid_overlay_incorrect'}
      word={isRight ? team : strings.formatString(strings.role_gambler_not_team, team)}
      title={strings.role_gambler_name}
      msg={verdict ?? ''}
    />
  )
}

function GamblerSeat({playerId}: SeatPieceProps) {
  const isGuessed = useQuery(state => guessedPlayerId(state) === playerId)
  return isGuessed ? (
    <Verdict playerId={playerId} />
  ) : (
    <SeatChoice ability={bet} playerId={playerId} image="gambler_select" />
  )
}

function GamblerNightControlView() {
  const verdict = useQuery(verdictText)
  const hasVillageGuess = useQuery(KEY_VILLAGE_GUESS_COUNT) > 0
  const invites = hasVillageGuess ? strings.role_gambler_night_text : strings.role_gambler_night_text_no_village_guess
  // Only null or undefined brings the invitation back; an empty verdict would be shown as it is.
  return verdict ?? <Invitation invites={invites} />
}

export const gambler: RoleViews = {seatOverlay: GamblerSeat, nightText: GamblerNightControlView}
