/*
 * Draws a chat line as a row of answers and hands the chosen one to its owner, which decides what
 * follows. Answers with a text become main buttons, the others a question mark. On mounting, the
 * keyboard focus may move to the first answer.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {ChatButton} from '~/game/records/chatMessage'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {MainButton} from '~/ui/buttons/MainButton'
import {hasKeyboardFocus, isWriting, mayMoveFocus} from '~/ui/inputs/keyFocus'
import {ThemedText} from '~/ui/Text'

/** Answers to choose from, inside a chat. One without a text asks for help. */
export function ChatCellWithButtons({
  buttons,
  onPressButton,
}: {
  readonly buttons: readonly ChatButton[]
  readonly onPressButton: (button: ChatButton) => unknown
}) {
  const firstButton = useRef<View>(null)
  // Nothing goes on before an answer is given.
  useEffect(() => {
    // Runs once, on mounting, so buttons that change later do not take the focus again. When the
    // first answer has no text the ref stays null and nothing is focused.
    if (mayMoveFocus() || (hasKeyboardFocus() && !isWriting())) firstButton.current?.focus()
  }, [])
  // One answer gets a caption, as does one with a help sign after it; two answers with texts, or
  // three of any kind, get none.
  const hasCaption = buttons.length === 1 || (buttons.length === 2 && !buttons[1]!.text)
  return (
    <View style={styles.row}>
      {hasCaption && (
        <ThemedText accent style={styles.caption}>
          {buttons[0]!.description ?? strings.tutorial_v2_player_answer}
        </ThemedText>
      )}
      {buttons.map((button, i) =>
        button.text ? (
          <MainButton
            ref={i === 0 ? firstButton : undefined}
            key={button.key ?? i}
            title={button.text}
            medium
            isAccent
            onPress={() => onPressButton(button)}
          />
        ) : (
          <ThemedIcon
            key={button.key ?? i}
            name="question-circle"
            size={24}
            accent
            onPress={() => {
              onPressButton(button)
            }}
          />
        ),
      )}
    </View>
  )
}
const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10, marginVertical: 6},
  caption: {fontWeight: '800'},
})
