/*
 * Draws the letters of the puzzle as keys, in the layout chosen in the settings, and reports taps
 * through onGuess. It holds no state: guessed letters and the notice come from the parent, and
 * both disable keys. Layout and letters are read from the store and combined into rows, which also
 * decide how wide a key is.
 */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {KEY_OPTIONS} from '~/game/minigames/hangman/state'
import {ALPHABETICAL, getLetterLayoutForLetters} from '~/settings/records/keyboardLayouts'
import {KEY_SETTINGS} from '~/settings/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {unmirroredProps, unmirroredStyle} from '~/ui/layout/direction'

/** Keys share a row's width. A row with more than the most wraps, so that they stay large enough to tap. */
const KEYS_PER_ROW = {fewest: 9, most: 12}

interface HangmanKeyboardProps {
  readonly guesses: readonly string[]
  /** Covers the keys once the puzzle is over. */
  readonly notice: string | undefined
  /**
   * Gets the letter as it stands in the options, not the capital shown on the key.
   */
  readonly onGuess: (letter: string) => void
}

export function HangmanKeyboard({guesses, notice, onGuess}: HangmanKeyboardProps) {
  const styles = useStyles()
  // Falls back to the alphabetical layout while there are no settings or no layout in them.
  const layout = useQuery(state => KEY_SETTINGS(state)?.hangmanKeyboardLayout ?? ALPHABETICAL)
  // They also tell the language for the capitals: with 'tr' an i becomes İ and an ı becomes I,
  // while with 'en' both keys would read I.
  const letters = useQuery(KEY_OPTIONS)
  const rows = getLetterLayoutForLetters(layout, letters)
  // Turkish has an i with a dot and one without, also as capitals.
  const language = letters.includes('ı') ? 'tr' : 'en'
  // The longest row sets the width for all keys, within the limits: rows of 10, 9 and 7 give 10
  // columns, rows of at most 4 still give 9, and a row of 14 gives 12 and wraps its last 2 keys.
  // Sharing out 99.9% instead of 100% keeps rounding from pushing the last key of a full row into
  // the next line.
  const columns = Math.min(Math.max(KEYS_PER_ROW.fewest, ...rows.map(row => row.length)), KEYS_PER_ROW.most)
  return (
    <View {...unmirroredProps} style={[styles.keyboard, unmirroredStyle]}>
      {rows.map((row, rowIndex) => (
        <View key={rowIndex} style={styles.row}>
          {row.map((letter, index) => (
            <View key={index} style={[styles.slot, {width: `${99.9 / columns}%`}]}>
              <Touchable
                style={[styles.key, guesses.includes(letter) && styles.used]}
                disabled={notice !== undefined || guesses.includes(letter)}
                onPress={() => onGuess(letter)}
              >
                <ThemedText variant="title">{letter.toLocaleUpperCase(language)}</ThemedText>
              </Touchable>
            </View>
          ))}
        </View>
      ))}
      {notice !== undefined && (
        <View style={styles.cover}>
          <ThemedText variant="title" style={styles.notice}>
            {notice}
          </ThemedText>
        </View>
      )}
    </View>
  )
}

/**
 * The cover fills the whole keyboard, as inset 0 refers to the keyboard's own box.
 */
const useStyles = themedStyles(({look}) => ({
  keyboard: {width: '100%', maxWidth: 620, alignSelf: 'center'},
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  slot: {paddingHorizontal: 2, paddingVertical: 4},
  key: {
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: look.raised,
    boxShadow: `0px 3px 0px ${look.raisedEdge}`,
  },
  used: {opacity: 0.5, backgroundColor: look.well},
  cover: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'center',
    padding: 16,
    borderRadius: 12,
    backgroundColor: look.well,
  },
  notice: {textAlign: 'center'},
}))
