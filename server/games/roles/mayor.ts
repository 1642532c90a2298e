/** Once everybody knows the mayor, the mayor's vote counts twice. */
import type {Role} from '../engine/role.ts'

export const mayor: Role = {
  id: 'mayor',
  commands: {
    'mayor-reveal': {
      when: 'day',
      run(game, self) {
        if (self.isRevealed) return false
        game.reveal(self)
      },
    },
  },
  tells: (_, self) => ({'mayor-state': {revealed: self.isRevealed}}),
  votes: (_, self) => (self.isRevealed ? 2 : 1),
}
