/** Can reveal the own role, and from then on votes twice. */
import {reveal} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const speech = uses('mayor', 1)

export const mayor: Role = {
  id: 'mayor',
  commands: {'mayor-reveal': {when: 'day', spends: speech, run: (game, self) => reveal(game, self)}},
  view: (_, self) => ({'mayor-state': {revealed: !speech.left(self)}}),
  voteWeight: (_, self) => (speech.left(self) ? 1 : 2),
}
