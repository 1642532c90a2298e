/*
 * Gives the role two buttons, one overlay for the seats and two icons. Each button arms its own
 * ability, `influence` for the night and `setVote` for the vote by day, and the overlay switches
 * between them with the phase. The icons do not depend on the abilities being armed: they read who
 * is influenced and whom the vote goes to.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {influence, playerIsInfluenced, playerIsVoteTarget, setVote} from '~/game/roles/wolffluencer/state'
import {isNight} from '~/game/state/queries/status'
import {introIds} from '~/intros/ids'

const WolffluencerControlBarItemInfluence = () => (
  <AbilityButton
    ability={influence}
    image="wolffluencer_action_button_1"
    label={strings.role_wolffluencer_influence}
    introId={introIds.WOLF_TRICKSTER_VISITED}
  />
)

const WolffluencerControlBarItemSetVote = () => (
  <AbilityButton
    ability={setVote}
    image="wolffluencer_action_button_2"
    label={strings.role_wolffluencer_set_vote}
    introId={introIds.WOLF_TRICKSTER_VISITED}
  />
)

/**
 * The phase merely picks the ability. Outside the night that is `setVote`, but its own condition
 * still asks for the voting phase, so being shown here does not make it usable.
 */
function WolffluencerSeat({playerId}: SeatPieceProps) {
  const night = useQuery(isNight)
  return night ? (
    <SeatTargets ability={influence} playerId={playerId} image="wolffluencer_grid_overlay_1" />
  ) : (
    <SeatTargets ability={setVote} playerId={playerId} image="wolffluencer_grid_overlay_2" />
  )
}

/**
 * `playerIsInfluenced` holds by day only, so this icon does not appear during the night in which
 * the choice is made.
 */
const WolffluencerSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerIsInfluenced}
    imgSrc="wolffluencer_action_button_1"
    hintTitle={strings.role_wolffluencer_influenced}
  />
)

/**
 * Follows the stored vote target and not the influenced player, so the two icons sit on different
 * seats.
 */
const WolffluencerSeatIconVoted = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerIsVoteTarget}
    imgSrc="wolffluencer_action_button_2"
    hintTitle={strings.role_wolffluencer_vote_target}
  />
)

/**
 * Slots take a list where the role has more than one piece. The seat overlay is a single component
 * because it chooses between the abilities itself.
 */
export const wolffluencer: RoleViews = {
  controlItem: [WolffluencerControlBarItemInfluence, WolffluencerControlBarItemSetVote],
  seatOverlay: WolffluencerSeat,
  seatIcon: [WolffluencerSeatIcon, WolffluencerSeatIconVoted],
}
