/** Lovers die together, and win together, with their cupid, as the last ones alive. */
import {kill} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Rule} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * The couples live in one list shared by the whole game, which makeCouple fills and the hooks of
 * the rule read. A cupid is stored beside the pair, not in it, and so shares the knowledge and the
 * victory but not the death.
 */
const couplesOf = sharedMemory('lovers', (): {playerIds: string[]; cupidId?: string | undefined}[] => [])
export const coupleOf = (game: Game, seat: Seat) => couplesOf(game).find(({playerIds}) => playerIds.includes(seat.id))

export function makeCouple(game: Game, pair: readonly Seat[], cupid?: Seat) {
  couplesOf(game).push({playerIds: pair.map(({id}) => id), cupidId: cupid?.id})
}

export const lovers: Rule = {
  view(game, viewer) {
    // Being a lover comes first: a cupid who is also in a couple sees that couple.
    const couple = viewer && (coupleOf(game, viewer) ?? couplesOf(game).find(({cupidId}) => cupidId === viewer.id))
    return couple ? {'game-lovers': {playerIds: couple.playerIds}} : {}
  },
  groups: game => couplesOf(game).map(({playerIds, cupidId}) => game.seatsOf([...playerIds, cupidId])),
  forbidsHarm: (game, self, target) => !!coupleOf(game, self)?.playerIds.includes(target.id),
  onDeath(game, {target}) {
    // The loop includes the player who has just died. It needs kill to leave the dead alone, or
    // the two deaths would set each other off without end.
    for (const {playerIds} of couplesOf(game))
      if (playerIds.includes(target.id)) for (const lover of game.seatsOf(playerIds)) kill(game, lover, 'LOVER')
  },
  outcome(game, outcome) {
    const {living} = game
    // One surviving lover is enough, but a living cupid outside the pair still counts as someone
    // else.
    const couple = couplesOf(game).find(({playerIds}) => living.every(({id}) => playerIds.includes(id)))
    // With nobody alive, every() would hold for any couple, hence the length check.
    if (!couple || !living.length || game.declaredOutcome) return outcome
    const {playerIds, cupidId} = couple
    return {
      status: 'STATUS_GAME_OVER_WINNER_LOVERS',
      winners: game.seatsOf([...playerIds, cupidId]),
      xpReasons: cupidId ? {[cupidId]: 'GAME_RESULT_WIN_CUPID'} : {},
    }
  },
}
