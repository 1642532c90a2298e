/** Wins when the village votes out the target, and joins the village if the target dies otherwise. */
import {mayHarm} from '../engine/abilities.ts'
import {convert} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import {victoryOf} from '../engine/outcome.ts'
import type {Role} from '../engine/role.ts'

const quarry = choice('headhunter', {persists: true})

export const headhunter: Role = {
  id: 'headhunter',
  onStart(game, self) {
    // Candidates are living players of the village team whom the headhunter may harm, in random
    // order.
    quarry.set(
      game,
      self,
      game.random.shuffle(game.living.filter(seat => seat.team === 'VILLAGER' && mayHarm(game, self, seat))),
    )
  },
  view: (game, self) => ({'headhunter-state': {targetPlayerId: quarry.get(game, self)?.id}}),
  onDeath(game, self, {target, cause}) {
    // The team check limits this to a headhunter still playing alone. After joining the village, a
    // later death of the same target, for instance after a revival, brings neither a win nor
    // another conversion.
    if (target !== quarry.get(game, self) || self.team !== 'HEADHUNTER') return
    if (cause === 'VILLAGE_VOTE') game.win(victoryOf(game, 'HEADHUNTER', [self]))
    else convert(game, self, {team: 'VILLAGER'})
  },
}
