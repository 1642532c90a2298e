import {StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native'
import {memo, type ReactNode} from 'react'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

interface ShowDetailsProps<T> {
  /** Handed back to `toggle`. */
  type: T
  title: string
  /** A glyph before the title. */
  icon?: string | undefined
  show: boolean
  toggle: (type: T) => void
  children?: ReactNode
  noDefaultStyle?: boolean
  titleStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}
/** A title that opens and closes what stands below it. Its owner keeps the state. */
export const ShowDetails = memo(function ShowDetails({
  type,
  title,
  icon,
  show,
  toggle,
  children,
  noDefaultStyle,
  titleStyle,
  containerStyle,
}: ShowDetailsProps<any>) {
  return (
    <View style={containerStyle}>
      <View role="heading" aria-level={2} style={styles.heading}>
        <Touchable aria-expanded={show} accessibilityLabel={title} onPress={() => toggle(type)} style={styles.row}>
          {!!icon && <ThemedIcon name={icon} size={16} containerStyle={styles.icon} />}
          <ThemedText style={[!noDefaultStyle && styles.title, !!icon && styles.afterIcon, titleStyle]}>
            {title}
          </ThemedText>
          <ThemedIcon disabled size={22} name={show ? 'angle-up' : 'angle-down'} />
        </Touchable>
      </View>
      {show && children}
    </View>
  )
}) as <T>(props: ShowDetailsProps<T>) => ReactNode

const styles = StyleSheet.create({
  heading: {zIndex: 99},
  // Taps count in the room around the words too, which keep their place.
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    paddingVertical: 11,
    marginVertical: -11,
  },
  icon: {alignSelf: 'center', marginEnd: 8},
  afterIcon: {flex: 1},
  title: {fontSize: 18, fontWeight: 'bold', textAlign: 'left', marginBottom: 8, flexShrink: 1},
})
