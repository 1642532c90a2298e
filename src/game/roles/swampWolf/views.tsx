/*
 * Shows both sides of the faked vote, and the flood. The wolf gets two buttons, the seats to pick
 * from and an icon on the picked seat that leads to deselecting. The pieces under `everybody` do
 * not depend on having the role: they mark faked voters during the voting, tell a player where the
 * own vote went, and announce the flood. What shows and when is decided by queries from the role's
 * state.
 */
import {useDispatch, useQuery} from '~/base/react'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import {Announcement} from '~/game/roles/kit/Announcement'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {allOf} from '~/game/roles/kit/gates'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {playerName} from '~/game/roles/kit/names'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {
  fake,
  flood,
  offerDeselect,
  ownFakedVote,
  ownVoteIsFaked,
  playerVoteIsFaked,
  votesAreFaked,
} from '~/game/roles/swampWolf/state'
import {KEY_SWAMP_WOLF_FLOOD_ACTIVE} from '~/game/state/effects'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const SwampWolfFakeControlBarItem = () => (
  <AbilityButton ability={fake} image="swamp_wolf_fake" label={strings.role_swamp_wolf_fake_vote} />
)

const SwampWolfFloodControlBarItem = () => (
  <AbilityButton ability={flood} image="swamp_wolf_flood" label={strings.role_swamp_wolf_flood_hint_title} />
)

/**
 * Offers the seat as a target for the `fake` ability, whose button in the control bar arms it
 * first.
 */
const SwampWolfSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={fake} playerId={playerId} image="swamp_wolf_fake" />
)

/**
 * The wolf's own mark, bound to the pick and not to the server's list of faked votes. Pressing it
 * asks before anything is sent.
 */
function SwampWolfSeatIcon({playerId}: SeatPieceProps) {
  const dispatch = useDispatch()
  return (
    <SeatIcon
      playerId={playerId}
      on={fake.playerIsSelected}
      imgSrc="swamp_wolf_fake"
      hintTitle={strings.role_swamp_wolf_target}
      onPress={() => dispatch(offerDeselect())}
    />
  )
}

/**
 * Checks the player alone, because the day and the voting phase are checked by `votesAreFaked`,
 * under which this piece is registered at the end. Without that condition an old list would still
 * put icons on seats.
 */
const SwampWolfVotedFakedIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerVoteIsFaked}
    imgSrc="swamp_wolf_fake"
    hintTitle={strings.role_swamp_wolf_target}
    hintMsg={sentences(strings.role_swamp_wolf_fake_target_hint_1_msg, strings.role_swamp_wolf_fake_target_hint_2_msg)}
    gameGridHintId={roleHintIds.SWAMP_WOLF_VOTE_FAKED_HINT}
    alwaysClickable
  />
)

/**
 * Names the player who received the vote. It is a hook, so the seat icon and the overlay call it
 * at the top of their components, even while they show nothing.
 */
const useFakedVoteText = () =>
  strings.formatString(strings.role_swamp_wolf_your_vote_faked, useQuery(playerName(ownFakedVote.targetId)))

/**
 * Stands on the seat that received the own vote, not on one's own seat.
 */
function SwampWolfPublicSeatIcon({playerId}: SeatPieceProps) {
  const text = useFakedVoteText()
  return (
    <SeatIcon
      playerId={playerId}
      on={ownFakedVote.playerIsSelected}
      imgSrc="swamp_wolf_faked"
      hintTitle={strings.role_swamp_wolf_own_vote_faked_title}
      hintMsg={text}
      gameGridHintId={roleHintIds.SWAMP_WOLF_PUBLIC_FAKE_VOTE_HINT}
      alwaysClickable
    />
  )
}

/**
 * The large mark needs a feature flag on top of the faked vote. The small icon on the seat appears
 * without it.
 */
const showsFakedMark = allOf(ownVoteIsFaked, featureFlag('season36RoleQOLEnabled'))
function SwampFakedActive() {
  const text = useFakedVoteText()
  return (
    <ActiveOverlay
      when={showsFakedMark}
      image="swamp_wolf_fake_large"
      title={strings.role_swamp_wolf_own_vote_faked_title}
      detail={text}
    />
  )
}

const SwampWolfOverlay = () => (
  <Announcement when={KEY_SWAMP_WOLF_FLOOD_ACTIVE} imgSrc="swamp_wolf_flooded" size="80%" />
)

/**
 * Two of the pieces for everybody come with a `while` query that limits when they are there. The
 * last two have none, since they pass their own condition on as `when`.
 */
export const swampWolf: RoleViews = {
  controlItem: [SwampWolfFakeControlBarItem, SwampWolfFloodControlBarItem],
  seatOverlay: SwampWolfSeat,
  seatIcon: SwampWolfSeatIcon,
  everybody: {
    SwampWolfVotedFakedIcon: {Piece: SwampWolfVotedFakedIcon, while: votesAreFaked},
    SwampWolfPublicSeatIcon: {Piece: SwampWolfPublicSeatIcon, while: ownVoteIsFaked},
    SwampFakedActive,
    SwampWolfOverlay,
  },
}
