/** Guesses who dies tonight. Once revealed, has an extra vote for each right guess. */
import {onPlayer} from '../engine/abilities.ts'
import {deathsOfNight} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {reveal} from '../engine/identity.ts'
import {choice, memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * The night command stores one guess, and the results step compares it with that night's deaths
 * and raises a counter. `voteWeight` turns the counter into votes, either at once or after the
 * reveal command, depending on a game flag. Guess, counter and reveal are kept per player, and the
 * view shows all three.
 */
const MAX_RIGHT_GUESSES = 3

const guess = choice('preacher')
const stateOf = memory('preacher', () => ({rightGuesses: 0, revealed: false}))
/** Without the reveal the extra votes count at once. */
const hasReveal = (game: Game) => !!game.flags.season37RoleQOLRoles?.includes('preacher')

export const preacher: Role = {
  id: 'preacher',
  commands: {
    'preacher-guess': onPlayer(
      {
        when: 'night',
        // Guessing closes at three right guesses, so the vote weight never exceeds 1 + 3 = 4.
        if: (game, self) => !!game.flags.preacherReworkActive && stateOf(self).rightGuesses < MAX_RIGHT_GUESSES,
      },
      guess.toggle,
    ),
    'preacher-reveal': {
      when: 'day',
      // Needs at least one right guess, since a reveal without any would add no votes, and works
      // only once.
      if: (game, self) => hasReveal(game) && stateOf(self).rightGuesses > 0 && !stateOf(self).revealed,
      run(game, self) {
        stateOf(self).revealed = true
        reveal(game, self)
        game.report('all', 'preacher', 'chat_preacher_revealed', self, stateOf(self).rightGuesses)
      },
    },
  },
  night: {
    results(game, self) {
      const target = guess.get(game, self)
      // Only the id is compared, so the cause of death does not matter.
      if (!target || !deathsOfNight(game).some(({targetId}) => targetId === target.id)) return
      // Raised before it is read, so both messages already include tonight's guess.
      const count = ++stateOf(self).rightGuesses
      game.tell([self], 'preacher-result', {tonightGuessedCorrectly: true, allNightsGuessedCorrectlyCount: count})
      game.report([self], 'preacher', 'chat_preacher_guessed_right', target, count)
    },
  },
  voteWeight(game, self, voting) {
    const {rightGuesses, revealed} = stateOf(self)
    // With two right guesses the vote weighs 3 in the village's daily vote and 1 in any other
    // voting. Where the reveal is in use, it stays 1 until then.
    return voting === 'day-village' && (revealed || !hasReveal(game)) ? 1 + rightGuesses : 1
  },
  view: (game, self) => ({
    'preacher-state': {
      tonightGuess: game.isNight ? guess.get(game, self)?.id : undefined,
      allNightsGuessedCorrectlyCount: stateOf(self).rightGuesses,
      revealed: stateOf(self).revealed,
    },
  }),
}
