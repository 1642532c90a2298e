import {View, type ViewProps} from 'react-native'
import {Touchable, type TouchProps} from '~/ui/buttons/Touchable'
import {themedStyles} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

/** How far a card or a button stands above what it lies on. */
export const EDGE = 4

const useStyles = themedStyles(({look}) => ({
  card: {
    backgroundColor: look.card,
    borderRadius: 18,
    padding: 16,
    marginBottom: EDGE,
    boxShadow: `0px ${EDGE}px 0px ${look.cardEdge}`,
  },
  // Rings of the focus would be cut off: they lie inside.
  flush: {padding: 0, overflow: 'hidden', ...webStyle({'--ring': '-3px'})},
  pressed: {transform: [{translateY: EDGE - 1}], boxShadow: `0px 1px 0px ${look.cardEdge}`},
}))

interface CardProps extends TouchProps {
  /** Without inner space: for rows and pictures that reach the card's sides. */
  flush?: boolean
}
/** A rounded surface that stands on a thin edge; one that can be tapped sinks into it. */
export function Card({flush, style, onPress, ...rest}: CardProps) {
  const styles = useStyles()
  const look = [styles.card, flush && styles.flush, style]
  return onPress ? (
    <Touchable {...rest} onPress={onPress} activeOpacity={1} style={look} pressedStyle={styles.pressed} />
  ) : (
    <View {...(rest as ViewProps)} style={look} />
  )
}
