/** Influences a player at night. On the next day that player votes as the wolffluencer decides, or not at all. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'
import {isOpponent} from './nightmareWerewolf.ts'

/**
 * The choice matters only at night: `give` turns it into an `influenced` effect for the coming
 * day, and from then on the effect says who the follower is. It starts by barring the vote, and
 * `setVote` rewrites it in place into a forced one.
 */
const chosen = choice('wolffluencer')
const kind = 'influenced'

const influenceOf = (game: Game, source: Seat) => findEffects(game, {kind, source})[0]
const followerOf = (game: Game, self: Seat) => game.seatOf(influenceOf(game, self)?.targetId)

function setVote(game: Game, self: Seat, target: Seat) {
  const follower = followerOf(game, self)
  // Covers having no follower, a dead follower, and an order to vote for themselves.
  if (!follower?.isAlive || target === follower) return false
  // Two wolffluencers may share a follower; the later order counts.
  for (const influence of findEffects(game, {kind, target: follower}))
    Object.assign(influence, {barsVote: false, forcedVoteId: target.id})
  return true
}

export const wolffluencer: Role = {
  id: 'wolffluencer',
  commands: {
    'wolffluencer-influence': onPlayer({when: 'night', target: isOpponent}, chosen.toggle),
    'wolffluencer-set-vote': onPlayer({when: 'voting', target: 'living'}, setVote),
  },
  // At night this shows the choice, which can still change; by day, the follower named by the
  // effect.
  view: (game, self) => ({
    'wolffluencer-state': {
      influencedPlayerId: (game.isNight ? chosen.get(game, self) : followerOf(game, self))?.id,
      influencedDay: game.day,
      voteTargetId: influenceOf(game, self)?.forcedVoteId,
    },
  }),
  night: {
    give(game, self) {
      // The visit may yield nobody, and then there is no influence.
      const target = visit(game, self, chosen.get(game, self))
      if (target) addEffect(game, {kind, source: self, target, during: 'day', barsVote: true})
    },
  },
  onDeath(game, self, {target}) {
    // A wolffluencer can die between `give` and the morning, so the effect that has not begun must
    // go too.
    if (target === self) removeEffects(game, findEffects(game, {kind, source: self, includePending: true}))
  },
}
