/*
 * Floats a small arrow button over the lower right corner of its parent. The caller decides when
 * it is mounted, counts the new lines and has to do the scrolling in onPress.
 */
import {StyleSheet} from 'react-native'
import {strings} from '~/base/texts/strings'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** Leads a reader who has scrolled up back to the newest line, and counts the lines that have come since. */
export function WayDown({count, onPress}: {readonly count: number; readonly onPress: () => void}) {
  const themed = useStyles()
  // A count of 0 leaves a bare arrow, labelled as the way to the newest line; from 1 on the number
  // joins it, is announced politely and changes the button's colour.
  return (
    <Motion name="popIn" duration={180} style={styles.wayDown}>
      <Touchable
        testID="chat-way-down"
        onPress={onPress}
        style={[styles.button, themed.button, count > 0 && themed.news]}
        accessibilityLabel={count ? strings.formatString(strings.game_chat_new_message, count) : strings.chat_to_newest}
      >
        {count > 0 && (
          <ThemedText variant="caption" style={themed.count} aria-live="polite">
            {count}
          </ThemedText>
        )}
        <ThemedIcon name="angle-down" size={18} color={count ? '#3a2106' : undefined} />
      </Touchable>
    </Motion>
  )
}

/**
 * minWidth and height of 38 with a radius of 19 make a circle, which widens to a pill for longer
 * counts.
 */
const styles = StyleSheet.create({
  wayDown: {position: 'absolute', right: 14, bottom: 10},
  button: {
    minWidth: 38,
    height: 38,
    paddingHorizontal: 10,
    borderRadius: 19,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
const useStyles = themedStyles(({look}) => ({
  button: {backgroundColor: look.raised, boxShadow: `0px 3px 0px ${look.raisedEdge}`},
  news: {backgroundColor: '#f4b25b'},
  count: {color: '#3a2106'},
}))
