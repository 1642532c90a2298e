/** A word puzzle for the living, during one night. Only the server knows the words. */
import {any, flag, list, number, or, record, text} from '~/base/record'
import type {Query} from '~/base/store'
import type {EventHandlers} from '~/game/connection/receive'
import {KEY_DAY} from '~/game/state/phase'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, isDay} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

export class HangmanPlayerProgress extends record({
  guesses: or(list(text), []),
  /** Word by word; null where the letter is still hidden. */
  progress: or(any<readonly (readonly (string | null)[])[]>(), []),
  finished: or(flag, false),
  missGuesses: or(number, 0),
}) {
  /**
   * Makes hidden words from their lengths: [2, 3] becomes [[null, null], [null, null, null]].
   */
  static initNewGameProgress(placeHolders: readonly number[]) {
    return new HangmanPlayerProgress({progress: placeHolders.map(length => Array.from({length}, () => null))})
  }
}

export const KEY_OPTIONS = game.key<readonly string[]>('hangman-options', [])
export const KEY_HANGMAN_PROGRESS = game.key<HangmanPlayerProgress>('hangman-player-progress')
/**
 * Compared with the current day in puzzleGameActive, so a puzzle becomes inactive when the day
 * moves on, without being removed.
 */
const KEY_PUZZLE_DAY = game.key<number>('hangman-puzzle-day')
export const KEY_MAX_ATTEMPTS_COUNT = game.key('hangman-max-attempts-count', 0)

const hangmanStateSet = game.sets('HANGMAN_SET_STATE', {
  playerProgress: KEY_HANGMAN_PROGRESS,
  options: KEY_OPTIONS,
  day: KEY_PUZZLE_DAY,
  maxAttemptsCount: KEY_MAX_ATTEMPTS_COUNT,
})
/**
 * Replaces the progress alone; letters, day and allowed attempts stay as the start or the full
 * state has set them.
 */
const hangmanProgressSet = game.sets('HANGMAN_SET_PROGRESS', {playerProgress: KEY_HANGMAN_PROGRESS})

/**
 * Needs a puzzle of the current day, a running game, a phase other than day and a living player.
 */
export const puzzleGameActive: Query<boolean> = state =>
  KEY_DAY(state) === KEY_PUZZLE_DAY(state) && gameIsRunning(state) && !isDay(state) && selfIsAlive(state)

/**
 * A start brings only the word lengths, so its progress is built here, with no words if they are
 * missing. The full state has the progress fields on the same level as options and day, which is
 * why one object serves both as the state and as the source of the progress.
 */
export const hangmanEvents = {
  'hangman-started': puzzle =>
    hangmanStateSet({...puzzle, playerProgress: HangmanPlayerProgress.initNewGameProgress(puzzle.placeHolders ?? [])}),
  'hangman-state': puzzle => hangmanStateSet({...puzzle, playerProgress: HangmanPlayerProgress.fromObject(puzzle)}),
  'hangman-progress': progress => hangmanProgressSet({playerProgress: HangmanPlayerProgress.fromObject(progress)}),
} satisfies EventHandlers
