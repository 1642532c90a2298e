/** A seat: the place, who sits there, and what lies on them. Each piece follows the store by itself. */
import {useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import {SeatBackground} from '~/game/board/SeatBackground'
import {SeatName} from '~/game/board/SeatName'
import {SeatFigure} from '~/game/board/SeatFigure'
import {usePresidentReveal, useSeatLife} from '~/game/board/useSeatLife'
import {stackedOnSeats} from '~/game/screen/layers'
import {pressSeat} from '~/game/board/pressSeat'
import {emptySeatLayers, placeLayers, seatLayers, type PlaceProps} from '~/game/board/seatLayers'
import {SeatOwner} from '~/game/board/icons/TouchableIcon'
import {seats} from '~/game/board/seats'
import {voteCountId} from '~/game/board/votes/VoteCount'
import {playersAreNumbered} from '~/game/state/drafting'
import {gameIsInDrafting, gameIsRunning} from '~/game/state/queries/status'
import {lives} from '~/game/state/rules'
import {Motion} from '~/ui/animation/Motion'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {themedStyles, useTheme} from '~/ui/theme'
import type {Mover} from '~/ui/sharedProps'
import {webStyle} from '~/ui/webStyle'

/**
 * The three stacks are built once, outside the component. Built during a render, they would be new
 * component types each time, and React would mount all pieces on the seat anew.
 */
const PlaceLayers = stackedOnSeats(placeLayers)
const EmptySeatLayers = stackedOnSeats(emptySeatLayers)
const SeatLayers = stackedOnSeats(seatLayers)

/** What a screen reader says of a seat. No query, so that the text is not put together again on every change of the store. */
function labelOf(index: number, player: Player | undefined, name: string, canVote: boolean, hasVoted: boolean) {
  // Seats count from 0 in the code and from 1 for players, so index 0 is read out as seat 1.
  if (!player) return strings.formatString(strings.game_seat_empty, index + 1)
  if (lives(player))
    return canVote ? strings.formatString(hasVoted ? strings.game_seat_voted : strings.game_seat_vote, name) : name
  const label = strings.formatString(strings.game_seat_dead, name)
  // A lost connection is mentioned for dead players only; the living have already been answered
  // above.
  const isGone = player.connectionStatus === playerConnectionStatus.DISCONNECTED
  return listText([label, isGone && strings.game_seat_off])
}

export function BoardSeat({index}: PlaceProps) {
  const themed = useStyles()
  const dispatch = useDispatch()
  const figure = useRef<Mover>(null)
  // The `!` is no check at runtime: an index outside `seats` throws here. `index` also has to stay
  // within the range that `seats` covers for the queries below.
  const player = useQuery(seats[index]!.player)
  const playerId = player?.id
  // While players are numbered, the number replaces the name, so index 4 becomes player 5. As
  // `name` also goes to SeatOwner and into the label, the real name is not given away there
  // either.
  const name = useQuery(playersAreNumbered)
    ? strings.formatString(strings.lobby_chat_drafting_player_numbered, index + 1)
    : (player?.getUsernameWithGridIndex() ?? '')
  const runs = useQuery(gameIsRunning)
  const life = useSeatLife(index, player)
  const hasVoted = useQuery(seats[index]!.selfVotedForThisPlayer)
  const votes = useQuery(seats[index]!.isPlayerSelectable)
  // False during drafting even on the own seat, which keeps the frame away and is also what
  // `usePresidentReveal` receives.
  const isSelf = useQuery(state => seats[index]!.isSelf(state) && !gameIsInDrafting(state))
  const isPresident = usePresidentReveal(player, isSelf)
  // The press is decided in `pressSeat`; what comes back is a gesture for the figure, or nothing.
  // The ref is empty on a seat without a player, hence the `?.`, and nobody waits for the motion
  // to end.
  const press = () => {
    const gesture = dispatch(pressSeat(index))
    if (gesture) void figure.current?.play(gesture.motion, gesture)
  }
  // Later siblings lie on top. The seat layers stand outside the Touchable, so their own buttons
  // are not nested in the seat's button and are not clipped by its `overflow: 'hidden'`. An empty
  // seat is disabled only while the game runs; before that it can still be pressed.
  return (
    <View style={[styles.seat, themed.seat]} testID={`seat-${index}`}>
      {/* The keyboard stops only where it can do something: at a vote, or at what a role lays over the seat. */}
      <Touchable
        noSound
        tabIndex={votes ? 0 : -1}
        style={[styles.place, themed.place]}
        onPress={press}
        disabled={runs && !playerId}
        accessibilityLabel={labelOf(index, player, name, votes, hasVoted)}
        aria-describedby={voteCountId(index)}
        activeOpacity={1}
      >
        <SeatBackground index={index} />
        <PlaceLayers index={index} />
        {player ? <SeatFigure ref={figure} index={index} player={player} life={life} /> : <FreeSeat />}
        {isPresident && (
          <Motion name="pulse" duration={1000} repeat={Infinity} style={styles.president}>
            <Picture name="seat_revealed_president" style={styles.picture} />
          </Motion>
        )}
      </Touchable>
      {!playerId && runs && <EmptySeatLayers index={index} />}
      {isSelf && <View style={[styles.frame, themed.frame]} testID="own-seat" />}
      {player && <SeatName index={index} player={player} />}
      {playerId && (
        <SeatOwner value={name}>
          <SeatLayers
            index={index}
            playerId={playerId}
            killedCause={life.killedCause}
            heroJoining={life.passage === 'takenOver'}
            animatingPresidentReveal={isPresident}
          />
        </SeatOwner>
      )}
    </View>
  )
}

/** Looks like a free seat of a custom game's lobby. */
function FreeSeat() {
  // The `e6` appended below is the alpha part of a hex colour, 230 of 255 or about 90 percent.
  // This works only as long as `look.well` is written with six hex digits.
  const {look} = useTheme()
  return (
    <View style={[styles.free, {backgroundColor: `${look.well}e6`, borderColor: look.wellEdge}]}>
      <Icon name="user" size={26} color={look.wellEdge} />
    </View>
  )
}

/** A change on one seat then costs the browser no work on the others. */
const ownLayer = webStyle({willChange: 'transform', contain: 'layout style'})
/**
 * `minWidth: 0` lets a seat become narrower than its content, so a long name cannot push the row
 * apart. The frame and the president's picture take no touches, since they lie over the seat and
 * would otherwise catch the taps meant for it.
 */
const styles = StyleSheet.create({
  seat: {flex: 1, minWidth: 0, borderRadius: 12, ...ownLayer},
  place: {position: 'absolute', inset: 0, borderRadius: 12, overflow: 'hidden'},
  frame: {position: 'absolute', inset: 0, borderRadius: 12, borderWidth: 2.5, pointerEvents: 'none'},
  free: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 2,
    borderStyle: 'dashed',
  },
  president: {position: 'absolute', top: '10%', right: '15%', bottom: '28%', left: '15%', pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
/**
 * Spread into the seat's style, so that its shadow fades to the new colour over 900 ms when the
 * theme's look changes, instead of jumping.
 */
const turns = webStyle({transitionProperty: 'background-color, box-shadow', transitionDuration: '900ms'})
const useStyles = themedStyles(({look}) => ({
  seat: {boxShadow: `0px 3px 0px ${look.cardEdge}`, ...turns},
  frame: {borderColor: look.text},
  place: {backgroundColor: look.card},
}))
