/*
 * Draws the crown controls of the assassin, the marks of the vote and the icon for private chats.
 * The button in the control bar arms giveCrown, and the seat overlay then offers giving a crown or
 * taking it back. Vote marks and chat icons are registered under everybody, each with a query that
 * says when they apply. The components read the role's state through queries and change it through
 * abilities, so the rules about who may do what stay in the state module.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {puzzleGameActive} from '~/game/minigames/hangman/state'
import {PrivateChatIcon} from '~/game/chat/PrivateChatIcon'
import {showHintModal} from '~/game/operations/hints'
import {
  canWritePrivately,
  deadVoteSeatNumber,
  deadVotedForCount,
  giveCrown,
  isDeadVotedBySelf,
  isRunOff,
  playerIsImmuneByCrown,
  playerIsOutOfRunOff,
  showsVoteMarks,
  takeCrownBack,
} from '~/game/roles/assassin/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {useRiseCount} from '~/game/roles/kit/Announcement'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {PLATE} from '~/game/board/scenes/BoardCaption'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {roleHintIds} from '~/intros/ids'
import {roleHintEnabled} from '~/intros/state'
import {FORWARD_ARROW, inReadingDirection} from '~/ui/layout/direction'
import {ThemedText} from '~/ui/Text'

/**
 * Reads the state when the operation runs, so a hint that has been turned off in the meantime is
 * not shown. Passing the hint's id on to the modal ties it to that same setting.
 */
const explainRunOff = (): Operation => (dispatch, getState) => {
  const hintId = roleHintIds.ASSASSIN_TIE_BREAKER_HINT
  if (!roleHintEnabled(hintId)(getState())) return
  dispatch(
    showHintModal(
      strings.role_assassin_tie_breaker_hint_title,
      strings.role_assassin_tie_breaker_hint_msg,
      undefined,
      hintId,
    ),
  )
}

function AssassinControlBarItem() {
  const dispatch = useDispatch()
  const runOffs = useRiseCount(isRunOff)
  useEffect(() => {
    // A count of 0 means that no run-off has been seen yet. The effect depends on the count and
    // not on the current answer of isRunOff, so the end of a run-off doesn't trigger it.
    if (runOffs > 0) dispatch(explainRunOff())
  }, [runOffs, dispatch])
  return (
    <AbilityButton
      ability={giveCrown}
      image="icon_nerd_crown_small"
      label={strings.assassins_conference_immunity_item}
    />
  )
}

function AssassinSeat({playerId}: SeatPieceProps) {
  // Decides which ability the seat gets, so that a seat never offers both. A crowned player can
  // only lose the crown here, and anybody else can only receive one.
  const isCrowned = useQuery(takeCrownBack.playerIsSelected(playerId))
  return (
    <SeatTargets
      ability={isCrowned ? takeCrownBack : giveCrown}
      playerId={playerId}
      image="icon_nerd_crown"
      label={strings.role_seat_crown}
    />
  )
}

/**
 * Shows one badge at most. A player who is in both lists gets the crown, because that case returns
 * first.
 */
function ImmunityMark({playerId}: {readonly playerId: string}) {
  const hasCrown = useQuery(playerIsImmuneByCrown(playerId))
  const isOutOfRunOff = useQuery(playerIsOutOfRunOff(playerId))
  if (hasCrown)
    return (
      <SeatBadge
        image="icon_nerd_crown"
        title={strings.role_assassin_crown_of_nerds_hint_title}
        msg={strings.role_assassin_crown_immune_hint}
        hintId={roleHintIds.ASSASSIN_CROWN_IMMUNE_HINT}
      />
    )
  return (
    isOutOfRunOff && (
      <SeatBadge
        image="assassin_tie_breaker"
        title={strings.role_assassin_tie_breaker_hint_title}
        msg={strings.role_assassin_tie_breaker_hint_msg}
        hintId={roleHintIds.ASSASSIN_TIE_BREAKER_HINT}
      />
    )
  )
}

/** On a living player: how many of the dead have voted for them. On a dead one: the seat they have voted for. */
function DeadVoteMark({playerId}: {readonly playerId: string}) {
  // The hooks run for each seat, living or dead, and have to stay above the early return below,
  // since React needs the same hooks in the same order on every render.
  const dispatch = useDispatch()
  const count = useQuery(deadVotedForCount(playerId))
  const seatNumber = useQuery(deadVoteSeatNumber(playerId))
  const isOwnVote = useQuery(isDeadVotedBySelf(playerId))
  // Covers a count of 0 together with a missing seat number. Seat numbers start at 1, so the falsy
  // test can't hide a real seat.
  if (!count && !seatNumber) return null
  const title = strings.role_assassin_dead_vote_hint_title
  const hintId = roleHintIds.ASSASSIN_DEAD_VOTE_HINT
  // A seat number takes precedence over a count. A dead player who voted for seat 4 shows the
  // arrow and 4, while a living player with three votes from the dead shows 3. The border marks
  // the seat that the own vote went to.
  return (
    <View style={[styles.deadVote, isOwnVote && styles.ownVote]}>
      <View style={styles.ghost}>
        <TouchableIcon
          name="assassin_dead_vote"
          label={title}
          hint={hintId}
          onPress={() => dispatch(showHintModal(title, strings.role_assassin_dead_vote_hint_msg, undefined, hintId))}
        />
      </View>
      <ThemedText variant="caption" style={[{color: 'white'}, inReadingDirection]}>
        {seatNumber ? `${FORWARD_ARROW} ${seatNumber}` : count}
      </ThemedText>
    </View>
  )
}

/**
 * Both marks share one registration and thus one condition, showsVoteMarks. Each still decides for
 * itself whether it has something to draw.
 */
const AssassinVoteMark = ({playerId}: SeatPieceProps) => (
  <>
    <ImmunityMark playerId={playerId} />
    <DeadVoteMark playerId={playerId} />
  </>
)

/**
 * Checks only the player on the seat. Whether the own player may write at all is settled by
 * canWritePrivately, which is registered with this piece.
 */
function AssassinSeatIcon({playerId}: SeatPieceProps) {
  const canBeWrittenTo = useQuery(otherLivingPlayer(playerId))
  return canBeWrittenTo && <PrivateChatIcon targetPlayerId={playerId} image="assassin_private_chat" />
}

function AssassinNightControlView() {
  // The puzzle takes the place of the seats and their speech bubbles.
  if (useQuery(puzzleGameActive)) return strings.hangman_guesses
  return strings.puzzle_game_info_night_view
}

/**
 * With box-none a view takes no touches itself but leaves them to its children. The icon can thus
 * be pressed for its hint while the plate around it doesn't block the seat beneath.
 */
const styles = StyleSheet.create({
  deadVote: {
    ...PLATE,
    position: 'absolute',
    left: 2,
    bottom: ABOVE_NAME,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingVertical: 0,
    paddingStart: 2,
    paddingEnd: 6,
    pointerEvents: 'box-none',
  },
  ownVote: {borderWidth: 2, borderColor: 'white'},
  ghost: {width: 24, pointerEvents: 'box-none'},
})

/**
 * The first three entries belong to the role itself. Those under everybody depend only on their
 * while query, as the marks of a vote concern players of other roles too.
 */
export const assassin: RoleViews = {
  controlItem: AssassinControlBarItem,
  seatOverlay: AssassinSeat,
  nightText: AssassinNightControlView,
  everybody: {
    AssassinVoteMark: {Piece: AssassinVoteMark, while: showsVoteMarks},
    AssassinSeatIcon: {Piece: AssassinSeatIcon, while: canWritePrivately},
  },
}
