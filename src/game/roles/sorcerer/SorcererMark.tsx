/*
 * Draws two pictures over a seat that turn in opposite directions for five seconds, one of which
 * fades away while the other stays. While the hint is still enabled, a touch layer on top opens
 * the explanation. Without that layer, touches go through to whatever lies beneath.
 */
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {showHintModal} from '~/game/operations/hints'
import {roleHintIds} from '~/intros/ids'
import {hintEnabled} from '~/intros/state'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'

const TURN_MS = 5000
/**
 * Spreads the rotation evenly over the steps: 360 degrees with six opacities gives 0, 72, 144,
 * 216, 288 and 360. At least two opacities are needed, because a single one would divide zero by
 * zero.
 */
const turn = (degrees: number, opacities: readonly number[]) =>
  opacities.map((opacity, step) => ({opacity, rotate: (degrees * step) / (opacities.length - 1)}))
const TURN_AND_STAY = turn(360, [0, 1, 1, 1, 1, 1])
const TURN_AND_FADE = turn(-360, [0, 1, 1, 1, 1, 0])

/** On the day of the mark. Later a small icon takes its place, so that it does not hide the player for good. */
export function SorcererMark() {
  const dispatch = useDispatch()
  const showHint = useQuery(hintEnabled(roleHintIds.SORCERER_MARKED))
  const explain = () =>
    dispatch(
      showHintModal(
        strings.role_sorcerer_marked_hint_title,
        strings.role_sorcerer_marked_hint_info,
        pictureSource('role_sorcerer_mark_large'),
        roleHintIds.SORCERER_MARKED,
      ),
    )
  return (
    <View style={styles.mark}>
      <Motion name={TURN_AND_FADE} duration={TURN_MS} style={styles.halo}>
        <Picture name="role_sorcerer_mark_2" style={styles.picture} />
      </Motion>
      <Motion name={TURN_AND_STAY} duration={TURN_MS} style={styles.eyes}>
        <Picture name="role_sorcerer_mark_1" style={styles.picture} />
      </Motion>
      {showHint && (
        <Touchable
          style={StyleSheet.absoluteFill}
          accessibilityLabel={strings.role_sorcerer_marked_hint_title}
          onPress={explain}
        />
      )}
    </View>
  )
}

/**
 * The halo is 140% of the mark and starts at -20%, so it overhangs by 20% on each side and stays
 * centred. Its own opacity of 0 equals the first and last step of `TURN_AND_FADE`. With `box-none`
 * the outer view takes no touches itself but leaves its children touchable.
 */
const styles = StyleSheet.create({
  mark: {position: 'absolute', top: '35%', left: '25%', width: '50%', height: '42%', pointerEvents: 'box-none'},
  halo: {
    position: 'absolute',
    top: '-20%',
    left: '-20%',
    width: '140%',
    height: '140%',
    opacity: 0,
    pointerEvents: 'none',
  },
  eyes: {flex: 1, pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
