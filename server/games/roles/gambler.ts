/** Guesses one player's side each night and learns whether it was right. Guesses on the village are limited. */
import {inspect} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {findingsTonight, hasNoFindingTonight, noteFinding} from './findings.ts'

const villageGuesses = uses('gambler', 2)

export const gambler: Role = {
  id: 'gambler',
  commands: {
    'gambler-guess': {
      when: 'night',
      if: hasNoFindingTonight,
      run(game, self, {playerId, teamGuess, teamName}) {
        const target = game.seatOf(playerId)
        if (!target?.isAlive || target === self) return false
        // The limited use is spent before the answer is known, so a wrong guess costs as much as a
        // right one. A dead target or the gambler's own seat is refused earlier and costs nothing.
        if (teamGuess === 'villager') {
          if (!villageGuesses.isAvailable(game, self)) return false
          villageGuesses.spend(game, self)
        }
        const {team} = inspect(game, self, target)
        // Teams other than these two count as solo: if the target's team reads FOOL, the guess
        // solo is right and the other two are wrong.
        const isRight = teamGuess === (team === 'VILLAGER' ? 'villager' : team === 'WEREWOLF' ? 'werewolf' : 'solo')
        // This entry is what hasNoFindingTonight looks for, so it closes the command for the rest
        // of the night. Here isSus holds whether the guess was right.
        noteFinding(game, self, {targetPlayerId: target.id, teamGuess, isSus: isRight})
        const verdict = isRight ? 'chat_gambler_guess_correct' : 'chat_gambler_guess_incorrect'
        return game.report([self], 'gambler', verdict, target, teamName)
      },
    },
  },
  // Before tonight's guess the id is undefined and sits under guessedWrong.
  view(game, self) {
    const [tonight] = findingsTonight(game, self)
    return {
      'gambler-state': {
        villageGuessRemaining: villageGuesses.left(self),
        teamGuess: tonight?.teamGuess,
        [tonight?.isSus ? 'guessedRight' : 'guessedWrong']: tonight?.targetPlayerId,
      },
    }
  },
}
