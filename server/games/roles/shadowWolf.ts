/** Once a game, doubles the werewolves' votes and hides all votes. Nobody knows of it until the voting, so it can be taken back. */
import {isTime} from '../engine/abilities.ts'
import {addEffect, hasEffect, isVoteCancelled} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Stores the day on which the shadow was called and turns it into effects for that day's voting. A
 * call before the voting only sets the day, and castShadow acts on it when the voting starts; a
 * call during the voting casts at once. The stored day also marks the one use as spent, which is
 * how the view gets its count.
 */
const shadow = memory('shadow-wolf', (): {day?: number | undefined} => ({}))

function castShadow(game: Game, self: Seat) {
  // Only a shadow called today is cast: one stored on day 2 does nothing in the voting of day 3.
  // The effect check prevents a second set of extra votes.
  if (shadow(self).day !== game.day || hasEffect(game, self, 'shadowWolfDoubleVotes')) return
  const hidesVote = game.flags.season42RoleQOLRoles?.includes('shadow-wolf') ? 'outsidePack' : true
  addEffect(game, {kind: 'shadowWolfDoubleVotes', source: self, during: 'day', hidesVote})
  for (const target of game.seats.filter(({isWerewolf}) => isWerewolf))
    addEffect(game, {kind: 'shadowVote', source: self, target, during: 'day', extraVotes: 1})
}

function toggle(game: Game, self: Seat) {
  const state = shadow(self)
  const isVoting = isTime(game, 'voting')
  // The first call stores today. A second call on the same day takes it back, but only before the
  // voting and with the flag on. On later days the stored day no longer matches, so the command is
  // refused.
  if (state.day === undefined && !isVoteCancelled(game)) state.day = game.day
  else if (state.day === game.day && !isVoting && game.flags.berserkShadowCancelActive) state.day = undefined
  else return false
  // The start of the voting has already passed, so the hook will not cast this one.
  if (isVoting) castShadow(game, self)
  return true
}

export const shadowWolf: Role = {
  id: 'shadow-wolf',
  commands: {'shadow-wolf-double-votes': {when: 'day', run: toggle}},
  view(_, self) {
    const {day} = shadow(self)
    return {'shadow-wolf-state': {doubleVotesCount: day === undefined ? 1 : 0, doubleVotesEnabledDay: day}}
  },
  onVotingStart: castShadow,
}
