/*
 * Shows a picture on a seat that zooms in, pulses and zooms out by itself, either as soon as it is
 * rendered or when a query turns true.
 */
import {StyleSheet} from 'react-native'
import type {Query} from '~/base/store'
import {useRiseCount} from '~/game/roles/kit/Announcement'
import {Passing} from '~/game/board/overlays/Passing'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

/** A large picture on a seat, for four seconds. */
export const SeatGreeting = ({image, onGone}: {readonly image: PictureName; readonly onGone?: () => void}) => (
  <Passing comes="zoomIn" goes="zoomOut" takes={200} stays={3800} onGone={onGone} style={styles.seat}>
    <Motion name="pulse" duration={2000} repeat={2} style={styles.picture}>
      <Picture name={image} style={styles.picture} />
    </Motion>
  </Passing>
)

/** Greets when the query turns true; not after a rejoin. */
export function SeatGreetingWhen({when, image}: {readonly when: Query<boolean>; readonly image: PictureName}) {
  const count = useRiseCount(when)
  // The count as key remounts the greeting on a further rise, so its four seconds start afresh
  // even if the last one is still showing.
  return count > 0 && <SeatGreeting key={count} image={image} />
}

/**
 * The insets leave 70% of the seat's width and 65% of its height.
 */
const styles = StyleSheet.create({
  seat: {position: 'absolute', top: '15%', right: '15%', bottom: '20%', left: '15%', pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
