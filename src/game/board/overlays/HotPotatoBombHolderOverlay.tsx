/*
 * Draws a pulsing bomb at the lower right of a seat with the remaining seconds on it. It keeps no
 * clock of its own: the number changes when the store's does.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {KEY_HOT_POTATO_CURRENT_HOLDER} from '~/game/state/hotPotato'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** The bomb in somebody's hands, and the seconds until it goes off. */
export function HotPotatoBombHolderOverlay() {
  // Undefined while there is no holder, and then the bomb has no number. The check below is
  // against undefined, so a 0 is still shown.
  const seconds = useQuery(KEY_HOT_POTATO_CURRENT_HOLDER)?.remainingTimeInSec
  return (
    <View style={styles.lap}>
      <Motion name="pulse" duration={1000} repeat={Infinity} style={styles.bomb}>
        <Picture name="hot_potato_bomb" alt={strings.seat_holds_bomb} style={styles.picture} />
        {seconds !== undefined && <ThemedText style={styles.seconds}>{seconds}</ThemedText>}
      </Motion>
    </View>
  )
}
/**
 * The picture is absolute and takes no room, so the number is centred on it; its margins then push
 * it down and to the left.
 */
const styles = StyleSheet.create({
  lap: {
    position: 'absolute',
    right: 0,
    bottom: ABOVE_NAME,
    left: 0,
    height: '38%',
    alignItems: 'flex-end',
    pointerEvents: 'none',
  },
  bomb: {height: '100%', aspectRatio: 1, alignItems: 'center', justifyContent: 'center'},
  picture: {position: 'absolute', width: '100%', height: '100%'},
  seconds: {color: 'white', fontSize: 16, lineHeight: 20, fontWeight: '900', marginTop: '22%', marginRight: '14%'},
})
