/*
 * Draws the logo as a button that counts its taps, and the count drives the animation. A mark
 * saying DEV is laid over it on a development host.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {isDevelopmentHost} from '~/base/developmentHost'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {SOUNDS} from '~assets/out/sounds'

/** The logo over the play button. An easter egg: a tap shakes it, and a wolf howls. */
export function HomeLogo({isSmall}: {readonly isSmall: boolean}) {
  const themed = useStyles()
  // Zero means untouched: the logo then fades in, and from the first tap on it swings.
  const [taps, setTaps] = useState(0)
  const handleClickEasterEggs = () => {
    // The count is also the key of `Motion`, so each new value mounts it afresh and the swing
    // starts again. With an unchanged key a second tap would leave the same element in place.
    setTaps(taps + 1)
    void SoundEffectsManager.playEffect(SOUNDS.WEREWOLF)
  }
  return (
    <Touchable
      noSound
      activeOpacity={1}
      accessibilityLabel="Brindlemoor"
      onPress={handleClickEasterEggs}
      style={[styles.place, isSmall && styles.smallPlace]}
    >
      <Motion key={taps} name={taps ? 'swing' : 'fadeInDown'}>
        <Picture name="logo" style={isSmall ? styles.smallLogo : styles.logo} />
      </Motion>
      {isDevelopmentHost() && (
        <ThemedText variant="heading" style={themed.mark}>
          DEV
        </ThemedText>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  place: {alignSelf: 'center', marginBottom: 26},
  smallPlace: {marginBottom: 10},
  logo: {width: 330, height: 136},
  smallLogo: {width: 190, height: 78},
})
/**
 * Apart from the fixed sizes above, because these colours depend on the theme.
 */
const useStyles = themedStyles(({look}) => ({
  mark: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 10,
    borderRadius: 10,
    color: look.card,
    backgroundColor: look.danger,
  },
}))
