/** Simple signs over a player's picture. Whether they are there at all stands beside them in the list of layers. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {passHotPotato} from '~/game/operations/lobby'
import {ask} from '~/game/roles/kit/ask'
import {SeatTap} from '~/game/roles/kit/SeatTap'
import {overPicture} from '~/game/board/overlays/SeatPanel'
import {send} from '~/game/send'
import {hotPotatoCanSelectPlayer} from '~/game/state/queries/hotPotato'
import {isRowWarsAndPlayerNotSameRow} from '~/game/state/queries/bonds'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {isDay} from '~/game/state/queries/status'
import {adminAllVoteActiveSet} from '~/game/state/votes'
import {roleHintIds} from '~/intros/ids'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {useTheme} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

interface OfPlayer {
  readonly playerId: string
}

/** The player is speaking. */
export const VoiceOverlay = () => (
  <Motion name="fadeIn" style={[overPicture, styles.corner]} testID="speaking">
    <Motion name="pulse" duration={1000} repeat={Infinity} style={styles.voice}>
      <Picture name="voice_speak" style={styles.picture} />
    </Motion>
  </Motion>
)

/** Too far away to be heard. */
export function ProximityChatOverlay() {
  const {look} = useTheme()
  // The fog is drawn first and the picture over it, so the sign keeps its full strength while the
  // face behind recedes.
  return (
    <Motion name="fadeIn" style={[overPicture, styles.foot]}>
      <View style={[styles.fog, {backgroundColor: look.card}]} />
      <Picture name="gamemode_proximity_chat_overlay" style={styles.far} />
    </Motion>
  )
}

/** A target that waits for a tap. */
const Target = ({picture}: {readonly picture: PictureName}) => (
  <View style={[overPicture, styles.foot]}>
    <Motion name="hintPulse" duration={2000} repeat={Infinity} style={styles.target}>
      <Picture name={picture} style={styles.picture} />
    </Motion>
  </View>
)

/** Friends are not given bombs by mistake. */
const passBomb =
  (playerId: string): Operation =>
  (dispatch, getState) => {
    // Read at the tap and not while rendering, so the choice of question rests on what is known at
    // that moment.
    const state = getState()
    // Undefined as long as the role is not known; then the usual question is asked, and nothing
    // hints at a possible friend.
    const known = playerIfRoleKnown(playerId)(state)?.role
    // A known teammate in another row is no friend in row wars, so passing the bomb there brings
    // no warning.
    const isFriend = !!known && known.team === ownRole(state)?.team && !isRowWarsAndPlayerNotSameRow(playerId)(state)
    // What both questions share. The tap itself dispatches nothing but the question; the passing
    // travels along as `act`.
    const question = {
      can: hotPotatoCanSelectPlayer(playerId),
      act: passHotPotato(playerId),
      positiveBtnText: strings.hot_potato_pass_the_bomb,
      negativeBtnText: strings.common_cancel,
    }
    // The warning has neither a hintId nor an image. The usual question carries both, so the two
    // stay apart for the hint as well.
    dispatch(
      ask(
        isFriend
          ? {...question, title: strings.common_warning, msg: strings.hot_potato_role_known_hint}
          : {
              ...question,
              title: strings.hot_potato_pass_the_bomb_title,
              msg: strings.hot_potato_pass_the_bomb_message,
              hintId: roleHintIds.HOT_POTATO_SELECT_PLAYER_HINT,
              image: 'hot_potato_select_another_player_overlay',
            },
      ),
    )
  }
/**
 * SeatTap takes the press. The Target inside it has pointerEvents 'none' from overPicture, so it
 * is only to be looked at.
 */
export function HotPotatoSelectAnotherPlayerOverlay({playerId}: OfPlayer) {
  const dispatch = useDispatch()
  return (
    <SeatTap playerId={playerId} label={strings.seat_pass_the_bomb_to} onPress={() => dispatch(passBomb(playerId))}>
      <Target picture="hot_potato_select_another_player_overlay" />
    </SeatTap>
  )
}

/** One tap ends the choice on every seat. */
const voteForAll =
  (targetPlayerId: string): Operation =>
  dispatch => {
    // The flag is in the store that the seats share, and it is cleared before sending, without
    // waiting for an answer. Unlike the bomb, this asks no question first.
    dispatch(adminAllVoteActiveSet({active: false}))
    send('admin-all-vote', {targetPlayerId})
  }
export function AdminAllVoteOverlay({playerId}: OfPlayer) {
  const dispatch = useDispatch()
  // Follows the store while mounted: if day turns to night, the picture changes with it.
  const picture = useQuery(isDay) ? 'vote_day' : 'vote_werewolves'
  return (
    <SeatTap playerId={playerId} label={strings.seat_all_vote_for} onPress={() => dispatch(voteForAll(playerId))}>
      <Target picture={picture} />
    </SeatTap>
  )
}

/**
 * `foot` and `corner` only align; they stand after overPicture in a list, which gives the
 * position. The target takes half the seat's width up to 76: on a seat 200 wide it is 76, not 100.
 */
const styles = StyleSheet.create({
  foot: {alignItems: 'center', justifyContent: 'flex-end'},
  picture: {width: '100%', height: '100%'},
  corner: {alignItems: 'flex-start', justifyContent: 'flex-end'},
  voice: {width: '30%', height: '34%'},
  fog: {position: 'absolute', inset: 0, borderTopLeftRadius: 12, borderTopRightRadius: 12, opacity: 0.72},
  far: {width: '40%', height: '40%', marginBottom: '4%'},
  target: {width: '50%', height: '52%', maxWidth: 76},
})
