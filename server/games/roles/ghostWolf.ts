/** Goes on voting by day after death, in secret. The pack's vote at night is closed to it. */
import {addEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import type {Role} from '../engine/role.ts'

const ghostsOf = (game: Game) => game.seats.filter(seat => seat.role === 'ghost-wolf' && !seat.isAlive && !seat.hasFled)

/** For one day at a time, since a ghost may be revived. */
function haunt(game: Game) {
  if (game.phase !== 'day-voting') return
  for (const target of ghostsOf(game))
    addEffect(game, {kind: 'ghost', target, during: 'day', votesWhenDead: true, hidesVote: true})
}

export const ghostWolf: Role = {
  id: 'ghost-wolf',
  view: (game, self) => ({'ghost-wolf-dead-vote-disabled': {disabled: game.isNight || self.hasFled}}),
  global: {
    onVotingStart: haunt,
    onDeath: haunt,
    view(game) {
      const known = ghostsOf(game).filter(({shownRole}) => shownRole === 'ghost-wolf')
      return known.length ? {'ghost-wolf-hidden-vote': known.map(({id}) => id)} : {}
    },
  },
}
