/** At the assassins' convention every second night is a word puzzle. The first to solve it earns a crown. */
import type {Bot, Hearing} from '../bots/bot.ts'
import type {Game} from '../engine/game.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Rule} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {crowns} from '../roles/assassin.ts'

const ALPHABET = [...'abcdefghijklmnopqrstuvwxyz']
const MOST_MISSES = 6
const PHRASES =
  `full moon, silver bullet, village square, broken lantern, secret meeting, poisoned apple, wolf pack, crystal ball,
hidden dagger, golden crown, dark forest, holy water, church bell, muddy tracks, empty grave, false witness, night watch, old mill`.split(
    /,\s/,
  )

/**
 * One puzzle is shared by the whole game, with the guesses kept by seat id. The initial day 0
 * never counts as open, because isOpen asks for a day above 0.
 */
const puzzle = sharedMemory('hangman', () => ({
  day: 0,
  phrase: '',
  isSolved: false,
  guesses: {} as Record<string, string[]>,
}))
const isOpen = (game: Game) => game.isNight && game.day > 0 && puzzle(game).day === game.day
const termsOf = ({day}: Game) => ({options: ALPHABET, day, maxAttemptsCount: MOST_MISSES})

/**
 * Works everything out from the phrase and the seat's guesses. For "wolf pack" and the guesses o
 * and e, the first word becomes null, o, null, null, the second four nulls, and missGuesses is 1.
 */
function progressOf(game: Game, {id}: Seat) {
  const {phrase} = puzzle(game)
  const guesses = puzzle(game).guesses[id] ?? []
  const progress = phrase.split(' ').map(word => [...word].map(letter => (guesses.includes(letter) ? letter : null)))
  const missGuesses = guesses.filter(letter => !phrase.includes(letter)).length
  return {guesses, progress, finished: !progress.flat().includes(null), missGuesses}
}

function guess(game: Game, self: Seat, {letter}: {readonly letter: string}) {
  const {guesses, finished, missGuesses} = progressOf(game, self)
  // A repeated letter is refused rather than counted, so it cannot cost a second miss.
  if (finished || missGuesses >= MOST_MISSES || !ALPHABET.includes(letter) || guesses.includes(letter)) return false
  puzzle(game).guesses[self.id] = [...guesses, letter]
  // Worked out again, since the values above date from before the new letter was stored.
  const progress = progressOf(game, self)
  game.tell([self], 'hangman-progress', progress)
  // Solving does not close the puzzle: others may go on and finish it, but isSolved keeps the
  // crown for the first.
  if (progress.finished && !puzzle(game).isSolved) {
    puzzle(game).isSolved = true
    crowns.add(self)
    game.report('all', 'assassin', 'hangman_crown_earned', self)
  }
  return true
}

export const hangman: Rule = {
  onNightStart(game) {
    // Odd days have no puzzle. The one from the night before then stays in memory, but its day no
    // longer matches and isOpen turns guesses away.
    if (!game.settings.assassinsConvention || game.day % 2) return
    const phrase = game.random.pick(PHRASES)!
    Object.assign(puzzle(game), {day: game.day, phrase, isSolved: false, guesses: {}})
    game.setTimeLeft(game.settings.nightDurationInMs * 2)
    game.tell(game.living, 'hangman-started', {
      ...termsOf(game),
      placeHolders: phrase.split(' ').map(({length}) => length),
    })
  },
  // As with a chat line, a guess is not the player's move, which would let the night end early.
  commands: {'hangman-guess-letter': {when: 'night', if: isOpen, isChat: true, run: guess}},
  view: (game, viewer) =>
    viewer?.isAlive && isOpen(game) ? {'hangman-state': {...termsOf(game), ...progressOf(game, viewer)}} : {},
}

/** Tries common letters, and now and then recognises a phrase that fits what it has found. */
function guessSoon(bot: Bot, words: readonly (readonly (string | null)[])[], guesses: readonly string[]) {
  // Open letters match any character but a space, so word lengths count as well: after an o in
  // "wolf pack" the pattern is ^\So\S\S \S\S\S\S$.
  const pattern = new RegExp(`^${words.map(word => word.map(letter => letter ?? '\\S').join('')).join(' ')}$`)
  const idea = bot.random.happens(0.5) ? bot.random.pick(PHRASES.filter(phrase => pattern.test(phrase))) : undefined
  // The letters of the recognised phrase go first; without one, or once they are used up, the
  // fixed order decides.
  const letter = [...(idea ?? ''), ...'eaoitnrslcdhumgpbkwyfvxzjq'].find(
    next => next !== ' ' && !guesses.includes(next),
  )
  // An accepted guess sends hangman-progress back to the bot, which leads to its next guess. A
  // refused one sends nothing, so the chain ends by itself once the bot has solved the phrase or
  // used up its misses.
  if (letter)
    bot.after(bot.around.settings.nightDurationInMs * bot.random.between(0.1, 0.2), () =>
      bot.act('hangman-guess-letter', {letter}),
    )
}

export const solvingPuzzles: Hearing = {
  'hangman-started': (bot, {placeHolders = []}) =>
    guessSoon(
      bot,
      placeHolders.map(length => Array.from({length}, () => null)),
      [],
    ),
  'hangman-progress': (bot, {progress = [], guesses = []}) => guessSoon(bot, progress, guesses),
}
