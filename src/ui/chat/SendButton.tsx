/*
 * Draws a round button that sends the message or, while the player is locked out, shows the
 * seconds left instead of its picture. It keeps no state: the caller passes both the countdown and
 * whether a press may send.
 */
import {StyleSheet} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {mirrored} from '~/ui/layout/direction'

/** Counts the seconds down after too many messages. */
export function SendButton({
  secondsLeft,
  canSend,
  onPress,
}: {
  readonly secondsLeft: number
  /**
   * Must already be false during a countdown: the button does not derive it from secondsLeft.
   */
  readonly canSend: boolean
  readonly onPress: () => void
}) {
  const themed = useStyles()
  return (
    <Touchable
      testID="chat-send"
      onPress={onPress}
      disabled={!canSend}
      style={[styles.button, canSend && themed.ready, secondsLeft > 0 && themed.locked]}
      accessibilityLabel={secondsLeft ? strings.formatString(strings.chat_locked, secondsLeft) : strings.common_send}
    >
      {secondsLeft ? (
        <ThemedText variant="caption" accent>
          {secondsLeft}
        </ThemedText>
      ) : (
        <Picture name="icon_send" size={18} style={mirrored} tint={canSend ? '#3a2106' : themed.off.color} />
      )}
    </Touchable>
  )
}
const styles = StyleSheet.create({
  button: {width: 34, height: 34, marginVertical: 4, borderRadius: 17, alignItems: 'center', justifyContent: 'center'},
})
/**
 * The off entry is not applied as a style; only its colour is read, to tint the picture.
 */
const useStyles = themedStyles(({look}) => ({
  ready: {backgroundColor: '#f4b25b'},
  locked: {borderWidth: 2, borderColor: look.accent},
  off: {color: look.muted},
}))
