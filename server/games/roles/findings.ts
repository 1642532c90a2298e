/** What investigators have found out. Their state events are read from it, and the seer apprentice inherits it. */
import type {PayloadOf} from '~/game/protocol/messages'
import type {Game} from '../engine/game.ts'
import {memory} from '../engine/memory.ts'
import type {Seat} from '../engine/seat.ts'

type Note = NonNullable<PayloadOf<'seer-apprentice-results'>['results']>[number]
export type Finding = Note & {readonly targetPlayerId: string}

const notebook = memory('findings', (): Finding[] => [])

export function noteFinding(game: Game, self: Seat, finding: Omit<Finding, 'seerRole' | 'day'>) {
  notebook(self).push({...finding, seerRole: self.role, day: game.day})
}

/** Those made in the player's present role, oldest first. */
export const findingsOf = (self: Seat) => notebook(self).filter(({seerRole}) => seerRole === self.role)
/** Empty by day. */
export const findingsTonight = (game: Game, self: Seat) =>
  game.isNight ? findingsOf(self).filter(({day}) => day === game.day) : []
export const hasNoFindingTonight = (game: Game, self: Seat) => !findingsTonight(game, self).length
export const checkedIdsOf = (self: Seat) => findingsOf(self).map(({targetPlayerId}) => targetPlayerId)

/** The state event of a role that learns one player's role a night. */
export function roleCheckView(game: Game, self: Seat) {
  const [tonight] = findingsTonight(game, self)
  return {checkedTargetIds: checkedIdsOf(self), playerId: tonight?.targetPlayerId, roleId: tonight?.role}
}
