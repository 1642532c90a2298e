/*
 * Draws the planned line over the seats, takes the taps that place or turn it, and marks the
 * carriers of active bombs. A tap dispatches placeBomb with the index of the seat; the stored
 * centre and rotation then come back through the queries, and the seats in the line redraw. Seats
 * hold no state of their own, so a snapshot from the server shows in the same way.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery, useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {
  bombActive,
  bombPlaced,
  canBeCentre,
  KEY_ROTATE_STATE,
  KEY_SELECTED_GRID_IDX,
  noBombActive,
  placeBomb,
  showBombPlacementMarker,
} from '~/game/roles/bomber/state'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {KillerText} from '~/game/roles/kit/KillerText'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {ABOVE_NAME, SeatRing} from '~/game/roles/kit/SeatTap'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'

/**
 * The last two digits are the opacity: 0x55 is 85 of 255, about a third, so the seat stays visible
 * beneath.
 */
const BLAST_TINT = '#c4433655'

/** Also on empty seats: the line may cross them, and may be centred on them. */
function BomberSeat({index, playerId}: {readonly index: number; readonly playerId?: string}) {
  const dispatch = useDispatch()
  const isSelectable = useQuery(canBeCentre(playerId))
  const isInLine = useQuery(showBombPlacementMarker(index))
  // An empty seat, or a player who cannot be killed, gets the tint of the line but no bomb.
  const hasBomb = useQuery(state => isInLine && !!playerId && bombPlaced(playerId)(state))
  // Undefined on a seat that is not the centre. 0 is a real rotation, so isCentre tests for
  // undefined. The picture turns 45 degrees a step, so rotation 3 gives 135deg.
  const rotation = useQuery(state =>
    isInLine && KEY_SELECTED_GRID_IDX(state) === index ? KEY_ROTATE_STATE(state) : undefined,
  )
  const isCentre = rotation !== undefined

  const marks = isInLine && (
    <View style={styles.line}>
      {hasBomb && (
        <Motion name="pulse" duration={2500} repeat={Infinity} style={styles.bomb}>
          <Picture name="bomber_bomb_build" style={styles.picture} />
        </Motion>
      )}
      {isCentre && isSelectable && (
        <View style={[styles.rotate, {transform: [{rotate: `${rotation * 45}deg`}]}]}>
          <Picture name="bomber_rotate" style={styles.picture} />
        </View>
      )}
    </View>
  )
  // A seat that cannot be the centre still shows its part of the line, but takes no taps.
  if (!isSelectable) return marks
  return (
    <Touchable
      noSound
      style={styles.seat}
      accessibilityLabel={
        isCentre ? strings.role_bomber_seat_rotate : strings.formatString(strings.role_bomber_seat_place, index + 1)
      }
      onPress={() => dispatch(placeBomb(index))}
    >
      {marks}
      <SeatRing isSelected={isCentre} />
    </Touchable>
  )
}

const BomberSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={bombActive} imgSrc="bomber_bomb_active" />
)

function BomberNightControlView() {
  const hasPlacedBomb = useQuery(state => KEY_SELECTED_GRID_IDX(state) !== undefined)
  // useQuery stands in the condition but runs on every render, as nothing returns before it.
  if (!useQuery(noBombActive)) return strings.role_bomber_night_action_watch_out
  const rotateHint = hasPlacedBomb ? `\n${strings.role_bomber_night_action_rotate}` : ''
  return (
    <KillerText>
      <Invitation invites={strings.role_bomber_night_action_place + rotateHint} />
    </KillerText>
  )
}

const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0},
  line: {position: 'absolute', inset: 0, borderRadius: 12, backgroundColor: BLAST_TINT, pointerEvents: 'none'},
  bomb: {position: 'absolute', left: '25%', bottom: ABOVE_NAME, width: '50%', height: '50%'},
  rotate: {position: 'absolute', top: '4%', right: '4%', width: '32%', aspectRatio: 1},
  picture: {width: '100%', height: '100%'},
})

export const bomber: RoleViews = {
  seatOverlay: BomberSeat,
  emptySeatOverlay: BomberSeat,
  seatIcon: BomberSeatIcon,
  nightText: BomberNightControlView,
}
