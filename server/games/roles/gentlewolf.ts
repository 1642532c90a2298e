/** By day, adds a vote against one player and takes one from another. Each works on two days; a use is spent when the day ends. */
import {addEffect, findEffects, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {isOpponent} from './nightmareWerewolf.ts'

/**
 * The two changes have the same shape and differ in kind, sign and their own store of uses, so the
 * functions below take either one.
 */
const INCREASE = {kind: 'votesIncreased', extraVotesAgainst: 1, uses: uses('gentlewolf-increase', 2)}
const DECREASE = {kind: 'votesDecreased', extraVotesAgainst: -1, uses: uses('gentlewolf-decrease', 2)}
type Change = typeof INCREASE

const targetOf = (game: Game, source: Seat, {kind}: Change) => targetsOf(game, {kind, source})[0]
const publicTargetIds = (game: Game, {kind}: Change) => targetsOf(game, {kind}).map(({id}) => id)

/**
 * Replaces the pick for one of the two changes, or withdraws it when no playerId is sent. Nothing
 * is spent here, so changing targets three times in a day costs one use at most.
 */
function select(game: Game, self: Seat, playerId: string | undefined, increase: boolean) {
  const [change, opposite] = increase ? [INCREASE, DECREASE] : [DECREASE, INCREASE]
  const {kind, extraVotesAgainst} = change
  const target = game.seatOf(playerId)
  // Comes before everything else, so with no uses left even a withdrawal is refused.
  if (!change.uses.left(self)) return false
  if (playerId !== undefined) {
    // An id that matches no seat is refused here and not taken for a withdrawal. Nobody can carry
    // both changes from the same gentlewolf.
    if (!target?.isAlive || target === targetOf(game, self, opposite)) return false
    // Only the added vote needs an opponent; a vote may be taken from a packmate.
    if (increase && !isOpponent(game, self, target)) return false
  }
  // Runs after the checks, so a refused pick leaves the earlier one standing. It also keeps each
  // gentlewolf to one effect of a kind, which targetOf relies on when it takes the first.
  removeEffects(game, findEffects(game, {kind, source: self}))
  if (target) addEffect(game, {kind, source: self, target, during: 'day', extraVotesAgainst})
  return true
}

export const gentlewolf: Role = {
  id: 'gentlewolf',
  commands: {
    'gentlewolf-select': {
      when: 'day',
      run: (game, self, {playerId, increase}) => select(game, self, playerId, increase),
    },
  },
  view: (game, self) => ({
    'gentlewolf-state': {
      targetPlayerIdIncrease: targetOf(game, self, INCREASE)?.id,
      targetPlayerIdDecrease: targetOf(game, self, DECREASE)?.id,
      increaseUses: INCREASE.uses.left(self),
      decreaseUses: DECREASE.uses.left(self),
    },
  }),
  onDayEnd(game, self) {
    // Reads the effects to see which changes are in use, so they must still be in force when the
    // day ends.
    for (const change of [INCREASE, DECREASE]) if (targetOf(game, self, change)) change.uses.spend(game, self)
  },
  global: {
    // Lists the targets of all gentlewolves without saying who chose them.
    view: game => ({
      'game-gentlewolf-targets': {
        targetPlayerIdsIncrease: publicTargetIds(game, INCREASE),
        targetPlayerIdsDecrease: publicTargetIds(game, DECREASE),
      },
    }),
  },
}
