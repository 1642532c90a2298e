/*
 * Draws a close button in the top corner at the end side, 8 below the safe area so that the
 * system's bars do not cover it.
 */
import {View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {MainButton} from '~/ui/buttons/MainButton'
import {useInsets} from '~/ui/layout/safeArea'

/** Lies over an advertisement's page. */
export function AdExit({onPress}: {readonly onPress: () => void}) {
  const {top} = useInsets()
  return (
    <View style={{position: 'absolute', top: top + 8, end: 16}}>
      <MainButton medium title={strings.common_close} onPress={onPress} />
    </View>
  )
}
