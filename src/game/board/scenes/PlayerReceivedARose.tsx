/*
 * Lets roses fly over the board from the giver's seat to the receiver's, at most `AT_ONCE` at a
 * time. Nothing is drawn until `onLayout` has measured the board, because `flight` works out the
 * path from its size. Each `FlyingRose` fixes its path when it mounts and reports its end by a
 * timer or a tap; `done` is then called with its id, and the next in line can move up.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {lookUp} from '~/core/records/byId'
import {DEFAULT_ROSE_SKIN} from '~/core/records/roses'
import {roseSkinsById} from '~/core/state/catalogue'
import type {BoardLayerProps} from '~/game/board/boardLayers'
import {flight, spin, type Size} from '~/game/board/scenes/flight'
import {useArrivals} from '~/game/board/scenes/useArrivals'
import {KEY_PLAYERS} from '~/game/state/players'
import {KEY_RECEIVED_ROSES_PLAYER_GAME, type Rose} from '~/game/state/roses'
import {setting} from '~/settings/state'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

/** More than these are hard to follow; the others wait. */
const AT_ONCE = 3
/**
 * Half of it, 25, is subtracted from the start point so that the middle of the rose lies there: a
 * start at 100 gives `left` 75.
 */
const ROSE = 50

/** A rose flies from seat to seat. */
export function PlayerReceivedARose({rowNumber}: BoardLayerProps) {
  const [waiting, done] = useArrivals(KEY_RECEIVED_ROSES_PLAYER_GAME)
  const isWanted = useQuery(setting('showRoseAnimations'))
  const [board, setBoard] = useState<Size>()
  if (!isWanted) return null
  return (
    <View
      style={styles.board}
      onLayout={({
        nativeEvent: {
          layout: {width, height},
        },
      }) => setBoard({width, height})}
    >
      {board &&
        waiting
          .slice(0, AT_ONCE)
          .map(({id, rose}) => (
            <FlyingRose key={id} rose={rose} rows={rowNumber} board={board} onEnd={() => done(id)} />
          ))}
    </View>
  )
}

interface FlyingRoseProps {
  readonly rose: Rose
  readonly rows: number
  readonly board: Size
  /**
   * Called by the timer or by a tap, whichever comes first.
   */
  readonly onEnd: () => void
}
function FlyingRose({rose, rows, board, onEnd}: FlyingRoseProps) {
  // -1 stands for no seat. `??` leaves index 0, the first seat, as it is.
  const from = useQuery(state => KEY_PLAYERS(state)[rose.fromPlayerId]?.gridIdx) ?? -1
  const to = useQuery(state => KEY_PLAYERS(state)[rose.targetPlayerId ?? '']?.gridIdx) ?? -1
  const skin = useQuery(state => lookUp(roseSkinsById(state), rose.roseSkinId)) ?? DEFAULT_ROSE_SKIN
  // Spectators have no seat: their roses come up on the seat of whoever gets them.
  const [{start, duration, steps, isBackwards}] = useState(() => flight(from < 0 ? to : from, to, rows, board))
  // May yield nothing; the inner `Motion` then gets no name.
  const [turns] = useState(() => spin(duration, isBackwards))
  // The parent passes a new function on every render. This way the timer calls the latest one
  // without having it as a dependency, which would restart the timer each time.
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    // The spin starts after the flight and lasts 500 ms less, so 2000 gives 2000 + 1500 = 3500 ms.
    // A short flight of 900 gets the minimum: 900 + 600 = 1500 ms. Without a receiver on the board
    // the rose ends at once and does not hold up the others.
    const timer = setTimeout(end, to < 0 ? 0 : duration + Math.max(duration - 500, 600))
    return () => clearTimeout(timer)
  }, [duration, to])
  return (
    to >= 0 && (
      <Motion
        name={steps}
        duration={duration}
        style={[styles.rose, {left: start.x - ROSE / 2, top: start.y - ROSE / 2}]}
        testID="rose"
      >
        <Touchable onPress={onEnd} noSound>
          <Motion {...(turns && {name: turns})} delay={duration} duration={duration - 500}>
            <Picture source={skin.imageSourceSingleSticker} style={styles.picture} />
          </Motion>
          {rose.amount > 1 && <ThemedText style={styles.amount}>{amountText(rose.amount)}</ThemedText>}
        </Touchable>
      </Motion>
    )
  )
}

/**
 * 'box-none' keeps the board usable under the layer: only the roses themselves catch taps.
 */
const styles = StyleSheet.create({
  board: {position: 'absolute', inset: 0, zIndex: 9999, pointerEvents: 'box-none'},
  rose: {position: 'absolute', width: ROSE, height: ROSE},
  picture: {width: ROSE, height: ROSE},
  amount: {
    position: 'absolute',
    right: -8,
    bottom: -4,
    paddingHorizontal: 5,
    borderRadius: 9,
    overflow: 'hidden',
    backgroundColor: '#c8354a',
    color: 'white',
    fontSize: 12,
    lineHeight: 17,
    fontWeight: '900',
  },
})
