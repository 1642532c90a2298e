import {useContext} from 'react'
import {StyleSheet, View} from 'react-native'
import {ABOVE_NAME, HalfSeat, SeatTap} from '~/game/roles/kit/SeatTap'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface PulsingTargetProps {
  readonly playerId: string
  readonly image: PictureName
  /** The accessible name of a tap, with a place for the player: 'Protect {0}'. */
  readonly label?: string | undefined
  readonly noSound?: boolean | undefined
  readonly onPress: () => unknown
}
/** A possible target of an ability that was opened with a button. */
export function PulsingTarget({playerId, image, label, noSound, onPress}: PulsingTargetProps) {
  const half = useContext(HalfSeat)
  return (
    <SeatTap playerId={playerId} label={label} noSound={noSound} onPress={onPress}>
      <View style={styles.middle}>
        <Motion name="pulse" duration={3000} repeat={Infinity} style={[styles.candidate, half?.candidate]}>
          <Picture name={image} style={styles.picture} />
        </Motion>
      </View>
    </SeatTap>
  )
}

const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: ABOVE_NAME,
    left: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'none',
  },
  // Small enough to leave the face free: it is on nearly every seat at once.
  candidate: {width: '42%', height: '40%', maxWidth: 76},
  picture: {width: '100%', height: '100%'},
})
