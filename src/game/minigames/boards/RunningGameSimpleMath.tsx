/*
 * Shows a sum on a slate, with the outcome of the last answer below it and the options as buttons.
 * Everything comes from the game record, so a tap sends the answer and the slate changes with the
 * next record. Whether an answer was right is read from lastAnswer and not worked out here.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {BoardProps} from '~/game/minigames/boards/Cells'
import {SimpleMathState} from '~/game/minigames/records'
import {useIsCramped, useIsWideLayout} from '~/game/screen/layouts/shape'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'

/** The players take turns picking the result of a sum. A move is `{answer}`. */
export function RunningGameSimpleMath({game, selfIsPlayerTurn, handlePlayerAction}: BoardProps) {
  // lastAnswer may be missing, for which the slate prints a single space, so that the line keeps
  // its height and the layout does not jump when the first outcome arrives.
  const {question, options, round, rounds, lastAnswer} = SimpleMathState.fromObject(game.gameState)!
  const isCramped = useIsCramped()
  const isWide = useIsWideLayout()
  // The question is the key of its Motion, so each new sum pops in, while other updates leave it
  // at rest. The options use their value as key and therefore have to differ from each other.
  return (
    <View style={styles.board}>
      <View style={styles.slate}>
        <ThemedText variant="small" style={styles.chalk}>
          {strings.formatString(strings.mini_games_simple_math_round, round, rounds)}
        </ThemedText>
        <Motion key={question} name="popIn">
          <ThemedText
            variant="display"
            style={[styles.chalk, styles.question, isCramped && styles.smallQuestion, isWide && styles.largeQuestion]}
          >
            {question && `${question} = ?`}
          </ThemedText>
        </Motion>
        <ThemedText
          variant={isCramped ? 'small' : undefined}
          style={lastAnswer?.isCorrect ? styles.right : styles.wrong}
        >
          {lastAnswer
            ? strings.formatString(
                lastAnswer.isCorrect ? strings.mini_games_simple_math_right : strings.mini_games_simple_math_wrong,
                `${lastAnswer.question} = ${lastAnswer.solution}`,
              )
            : ' '}
        </ThemedText>
      </View>
      <View style={styles.options}>
        {options.map(answer => (
          <View key={answer} style={styles.option}>
            <MainButton
              title={String(answer)}
              minWidth="100%"
              titleStyle={styles.number}
              disabled={!selfIsPlayerTurn}
              onPress={() => handlePlayerAction({answer})}
            />
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * A basis of 40% puts two options in a row, since a third would need 120%, and flexGrow stretches
 * them to fill it. The question is fixed to left-to-right, so that a sum keeps its order in
 * right-to-left languages too.
 */
const styles = StyleSheet.create({
  board: {flex: 1, gap: 10},
  slate: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: 12,
    borderWidth: 6,
    borderColor: '#8a5a2b',
    backgroundColor: '#23402f',
  },
  chalk: {color: '#f4f1e4'},
  question: {fontSize: 38, lineHeight: 46, writingDirection: 'ltr'},
  smallQuestion: {fontSize: 28, lineHeight: 34},
  largeQuestion: {fontSize: 64, lineHeight: 76},
  right: {color: '#a5e8ab'},
  wrong: {color: '#ffb3ab'},
  options: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  option: {flexGrow: 1, flexBasis: '40%'},
  number: {fontSize: 22, lineHeight: 28},
})
