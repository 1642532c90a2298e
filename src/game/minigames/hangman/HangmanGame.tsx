/*
 * Shows the word puzzle: misses as a life bar and a scene, the words with their blanks, and the
 * keyboard below or, sideways, beside them. A tapped key reaches guess, which sends the letter to
 * the server and leaves the store alone. The answer arrives as a new progress in
 * KEY_HANGMAN_PROGRESS, which redraws everything and frees the keys for the next guess. Kept here
 * are just the progress last guessed at and the measured width for the letters.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION} from '~/game/minigames/dialogIds'
import {HangmanKeyboard} from '~/game/minigames/hangman/HangmanKeyboard'
import {HangmanProgressImages} from '~/game/minigames/hangman/HangmanProgressImages'
import {KEY_HANGMAN_PROGRESS, KEY_MAX_ATTEMPTS_COUNT, type HangmanPlayerProgress} from '~/game/minigames/hangman/state'
import {useShape} from '~/game/screen/layouts/shape'
import {send} from '~/game/send'
import {Motion} from '~/ui/animation/Motion'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import {unmirroredProps, unmirroredStyle} from '~/ui/layout/direction'

/**
 * The most a letter takes up. A word of 12 letters needs 300 at this width; with less room the
 * letters move closer together.
 */
const LETTER_WIDTH = 25
const LETTER_SIZE = 26
/** Narrower than this, a letter has to get smaller, too. */
const MIN_FULL_SIZE_WIDTH = 20

/**
 * The hooks have to stay above the early return for a missing puzzle, so that their number is the
 * same in every render.
 */
export function HangmanGame() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {look} = useTheme()
  const isSideways = useShape() === 'sideways'
  const puzzle = useQuery(KEY_HANGMAN_PROGRESS)
  const maxAttemptsCount = useQuery(KEY_MAX_ATTEMPTS_COUNT)
  // One guess at a time: the keys wait until the server has replaced this progress.
  const [guessedAt, setGuessedAt] = useState<HangmanPlayerProgress>()
  // Infinity until the first layout is measured, so that letters start at their full width.
  const [room, setRoom] = useState(Infinity)
  if (!puzzle) return null

  // Words are not broken, so the longest one decides how wide a letter can be.
  const longestWord = Math.max(1, ...puzzle.progress.map(word => word.length))
  // With a room of 180 and a longest word of 12 letters, a letter is 15 wide and its font 26 * 15
  // / 20 = 19.5. Between 20 and 25 only the width shrinks and the font stays at 26. The minimum of
  // 1 for the longest word avoids dividing by 0 when there are no words.
  const letterWidth = Math.min(LETTER_WIDTH, room / longestWord)
  const letterStyle = {width: letterWidth, fontSize: LETTER_SIZE * Math.min(1, letterWidth / MIN_FULL_SIZE_WIDTH)}

  // The loss is derived from the misses, as the progress has no field for it: 6 misses of 6 are
  // lost although finished is still false. If finished is true, the winning notice goes first.
  const isLost = puzzle.missGuesses >= maxAttemptsCount
  const lostNotice = isLost ? strings.hangman_keyboard_warning_lost : undefined
  // Takes the letter just once per progress object. The comparison is by identity, so even an
  // answer with equal contents frees the keys, as long as it is a new object. If send reports a
  // failure, guessedAt stays as it was and the player can tap again.
  function guess(letter: string) {
    if (guessedAt !== puzzle && send('hangman-guess-letter', {letter})) setGuessedAt(puzzle)
  }

  return (
    <View style={[styles.screen, isSideways && styles.sideways]}>
      <View style={styles.progress} onLayout={({nativeEvent}) => setRoom(nativeEvent.layout.width)}>
        <ThemedText variant="heading">{strings.hangman_guesses}</ThemedText>
        <LifeBar count={maxAttemptsCount} misses={puzzle.missGuesses} />
        <HangmanProgressImages misses={puzzle.missGuesses} isLost={isLost} />
        <View {...unmirroredProps} style={[styles.words, unmirroredStyle]}>
          {puzzle.progress.map((word, wordIndex) => (
            <View key={wordIndex} style={styles.row}>
              {word.map((letter, index) => (
                <ThemedText key={index} variant="display" style={[styles.letter, letterStyle]}>
                  {letter || '_'}
                </ThemedText>
              ))}
            </View>
          ))}
        </View>
        <Icon
          name="cog"
          size={22}
          color={look.muted}
          containerStyle={styles.settings}
          accessibilityLabel={strings.keyboard_layout}
          onPress={() => dispatch(showModal(MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION))}
        />
      </View>
      <View style={isSideways && styles.beside}>
        <HangmanKeyboard
          guesses={puzzle.guesses}
          notice={puzzle.finished ? strings.hangman_keyboard_warning_win : lostNotice}
          onGuess={guess}
        />
      </View>
    </View>
  )
}

/**
 * Draws one circle per allowed attempt and scratches the first ones: with 2 misses of 6 those at
 * index 0 and 1. A third miss mounts a Motion at index 2 only, and the earlier ones stay mounted.
 * For screen readers the bar is a single image, labelled with both numbers.
 */
function LifeBar({count, misses}: {readonly count: number; readonly misses: number}) {
  const styles = useStyles()
  return (
    <View
      style={styles.row}
      accessible
      role="img"
      accessibilityLabel={strings.formatString(strings.hangman_misses, misses, count)}
    >
      {Array.from({length: count}, (_, index) => (
        <View key={index} style={[styles.life, index < misses && styles.lostLife]}>
          {index < misses && (
            <Motion name="popIn">
              <Picture name="hangman_lifebar_scratches" size={34} />
            </Motion>
          )}
        </View>
      ))}
    </View>
  )
}

/**
 * The words wrap as a whole: the container has flexWrap, but the row of a single word does not.
 */
const useStyles = themedStyles(({look}) => ({
  screen: {
    flex: 1,
    minHeight: 0,
    gap: 10,
    margin: 6,
    padding: 8,
    paddingTop: 12,
    borderRadius: 18,
    backgroundColor: look.card,
  },
  sideways: {flexDirection: 'row'},
  progress: {flex: 1, minHeight: 0, alignItems: 'center', gap: 8},
  beside: {flex: 1, justifyContent: 'center'},
  row: {flexDirection: 'row'},
  life: {
    width: 24,
    height: 24,
    margin: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: look.accent,
  },
  lostLife: {backgroundColor: look.well},
  words: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 16},
  letter: {textAlign: 'center'},
  settings: {position: 'absolute', top: 26, end: -6, padding: 10},
}))
