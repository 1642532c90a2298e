/** Twice, from the second night on, sends whatever is meant for one player to another. */
import {addEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const origin = choice('flagger/from')
const destination = choice('flagger/to')
const redirects = uses('flagger', 2)

const conditions = {
  when: 'night',
  fromDay: 2,
  needs: redirects,
  // With the delay flag on, a redirect may not follow one made the day before. Used on day 2, it
  // is refused on day 3, since 2 === 3 - 1, and open again on day 4.
  if: (game: Game, self: Seat) => !game.flags.flaggerDelayActive || redirects.lastDay(self) !== game.day - 1,
} as const

function unselect(game: Game, self: Seat) {
  origin.clear(game, self)
  destination.clear(game, self)
}

export const flagger: Role = {
  id: 'flagger',
  commands: {
    'flagger-select': {
      ...conditions,
      // One command makes both picks. With redirectFrom the target becomes the origin and the old
      // destination is dropped; without it the target becomes the destination, which needs an
      // origin that is somebody else.
      run(game, self, {playerId, redirectFrom}) {
        const target = game.seatOf(playerId)
        const from = origin.get(game, self)
        if (!target?.isAlive || (!redirectFrom && (!from || from === target))) return false
        origin.set(game, self, [redirectFrom ? target : from!])
        destination.set(game, self, redirectFrom ? [] : [target])
      },
    },
    'flagger-unselect': {...conditions, run: unselect},
  },
  // The two picks are shown only at night; the remaining count and the last day used stay visible
  // by day.
  view: (game, self) => ({
    'flagger-state': {
      ...(game.isNight && {
        redirectFromPlayerId: origin.get(game, self)?.id,
        redirectToPlayerId: destination.get(game, self)?.id,
      }),
      redirectCount: redirects.left(self),
      lastProtectionDay: redirects.lastDay(self),
    },
  }),
  night: {
    redirect(game, self) {
      const from = origin.get(game, self)
      const to = destination.get(game, self)
      // An incomplete pair, or one with a dead player in it, ends here before the spend, so the
      // use is kept.
      if (!from?.isAlive || !to?.isAlive) return
      redirects.spend(game, self)
      addEffect(game, {kind: 'flagged', source: self, target: from, during: 'night', redirectToId: to.id})
    },
  },
}
