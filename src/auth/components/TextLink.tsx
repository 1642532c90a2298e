/*
 * Shows an underlined text that hands its address to the device when pressed. The padding of 6 and
 * the hitSlop of 4 extend the touch area 10 above and below the text.
 */
import {StyleSheet} from 'react-native'
import {device} from '~/platform/current'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

/** Opens a page outside the app. */
export const TextLink = ({title, address}: {title: string; address: string}) => (
  <Touchable role="link" hitSlop={4} onPress={() => void device.open(address)} style={styles.linkArea}>
    <ThemedText variant="small" accent style={styles.link}>
      {title}
    </ThemedText>
  </Touchable>
)

const styles = StyleSheet.create({
  linkArea: {paddingVertical: 6},
  link: {textDecorationLine: 'underline'},
})
