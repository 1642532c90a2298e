/** Who went to whom at night. Every night ability reaches its target through `visit`. */
import {traitOf} from './effects.ts'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

export interface Visit {
  readonly day: number
  readonly visitorId: string
  readonly targetId: string
  readonly isAttack: boolean
}

/** Records the visit and returns the player it really reaches. A redirect is followed once, and never to the dead. */
export function visit<Target extends Seat | undefined>(
  game: Game,
  visitor: Seat | undefined,
  target: Target,
  {isAttack = false} = {},
): Target | Seat {
  if (!target || !game.isNight) return target
  const redirected = game.seatOf(traitOf(game, target, 'redirectToId'))
  const host = redirected?.isAlive ? redirected : target
  if (visitor) game.state.visits.push({day: game.day, visitorId: visitor.id, targetId: host.id, isAttack})
  return host
}

/** Complete from the `results` step on. */
export const visitsOfNight = (game: Game, day = game.day) => game.state.visits.filter(entry => entry.day === day)
