import {StyleSheet, type ViewProps} from 'react-native'
import {Motion} from '~/ui/animation/Motion'

/** Keeps its place unseen until its turn has come. */
export const Revealed = ({isOn, style, ...rest}: ViewProps & {readonly isOn: boolean}) => (
  <Motion
    {...rest}
    name={isOn ? 'fadeIn' : undefined}
    duration={1500}
    aria-hidden={!isOn}
    style={[style, !isOn && styles.waiting]}
  />
)
const styles = StyleSheet.create({waiting: {opacity: 0, pointerEvents: 'none'}})
