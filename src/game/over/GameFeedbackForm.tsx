/*
 * Asks how the game was and sends the answer, as long as a flag in the store asks for it. The flag
 * decides whether the question is mounted at all. Whether it has been answered is kept inside the
 * question, so that starts anew with every mounting.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {pill} from '~/game/over/Stage'
import {send} from '~/game/send'
import {KEY_FEEDBACK_FORM_ACTIVE} from '~/game/state/status'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, useTheme} from '~/ui/theme'

/** One question, one tap. The server says after which games it asks. */
export const GameFeedbackForm = () =>
  useQuery(KEY_FEEDBACK_FORM_ACTIVE) ? (
    <ThemeProvider isDark>
      <Question />
    </ThemeProvider>
  ) : null

function Question() {
  const [isAnswered, setIsAnswered] = useState(false)
  const {look} = useTheme()
  // Both answers use the same thumb: the bad one is turned by 180 degrees and takes the danger
  // colour. No word is drawn, so the title has to reach a screen reader as the label.
  const answer = (isGood: boolean, title: string) => (
    <Touchable
      onPress={() => {
        // The thanks replace the buttons once send returns something truthy. Otherwise they stay,
        // and the player can tap again.
        if (send('game-feedback', {isGood})) setIsAnswered(true)
      }}
      accessibilityLabel={title}
      style={[styles.answer, {backgroundColor: look.raised}]}
    >
      <Icon name="thumbs-up" size={18} color={isGood ? look.success : look.danger} style={!isGood && styles.down} />
    </Touchable>
  )
  return (
    <View style={[styles.form, pill]} testID="game-feedback" aria-live="polite">
      {isAnswered ? (
        <Motion name="popIn">
          <ThemedText variant="small">{strings.game_feedback_thanks}</ThemedText>
        </Motion>
      ) : (
        <>
          <ThemedText variant="small">{strings.game_feedback_question}</ThemedText>
          {answer(true, strings.game_feedback_good)}
          {answer(false, strings.game_feedback_bad)}
        </>
      )}
    </View>
  )
}
const styles = StyleSheet.create({
  form: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 44},
  answer: {width: 44, height: 36, borderRadius: 12, alignItems: 'center', justifyContent: 'center'},
  down: {transform: [{rotate: '180deg'}]},
})
