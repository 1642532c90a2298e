/** Twice a game, fakes a player's vote: it goes to a random player outside the pack. Once, floods the village for a day. */
import type {GameSnapshot} from '~/game/protocol/messages'
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Prepares a fake vote in the discussion and lets it take hold when the voting starts, while the
 * flood is added at night for the day. Both end up as effects, and the global view reads those
 * effects rather than the wolf's choice, so a mere choice shows only in the wolf's own state.
 */
const voter = choice('swamp-wolf')
const fakes = uses('swamp-wolf-fake', 2)
const floods = uses('swamp-wolf-flood', 1)

const isFlooded = (game: Game) => findEffects(game, {kind: 'flood'}).length > 0

/**
 * All viewers get the list of players whose votes are faked, but the forced target goes only to
 * the player concerned. If several fakes hit one player, the last effect is the one shown.
 */
function fakedVotesView(game: Game, viewer: Seat | undefined): GameSnapshot {
  const {day} = game
  const targetPlayerIds = targetsOf(game, {kind: 'voteFaked'}).map(({id}) => id)
  if (!targetPlayerIds.length) return {}
  const own = viewer && findEffects(game, {kind: 'voteFaked', target: viewer}).at(-1)
  return {
    'swamp-wolf-fake-vote-targets': {targetPlayerIds, day},
    ...(own && {'swamp-wolf-vote-faked': {day, targetPlayerId: own.forcedVoteId}}),
  }
}

export const swampWolf: Role = {
  id: 'swamp-wolf',
  commands: {
    'swamp-wolf-fake-vote': onPlayer(
      {when: 'discussion', needs: fakes, target: 'living'},
      (game, self, target) => voter.set(game, self, [target]),
      voter.clear,
    ),
    'swamp-wolf-flood': {
      when: 'night',
      fromDay: 2,
      spends: floods,
      // The void drops what addEffect returns, so run yields undefined.
      run: (game, self) => void addEffect(game, {kind: 'flood', source: self, during: 'day'}),
    },
  },
  view: (game, self) => ({
    'swamp-wolf-state': {
      floodAbilityUses: floods.left(self),
      fakeAbilityUses: fakes.left(self),
      fakeTargetPlayer: voter.get(game, self)?.id,
      day: game.day,
    },
  }),
  onVotingStart(game, self) {
    const target = voter.get(game, self)
    // Without a living target no use is spent. The command only needs a use to be left, so
    // changing or clearing the choice is free as well.
    if (!target?.isAlive) return
    // Leaves out the chosen voter and everyone who knows the pack. If nobody remains, the fake is
    // dropped and its use is kept.
    const accused = game.random.pick(game.living.filter(seat => seat !== target && !game.knowsPack(seat)))
    if (!accused) return
    addEffect(game, {kind: 'voteFaked', source: self, target, during: 'day', forcedVoteId: accused.id})
    fakes.spend(game, self)
  },
  global: {
    onDayStart(game) {
      if (isFlooded(game)) game.report('all', 'swamp-wolf', 'chat_swamp_wolf_flooded')
    },
    view: (game, viewer) => ({
      ...fakedVotesView(game, viewer),
      ...(isFlooded(game) && {'game-swamp-wolf-flood': {day: game.day, active: true}}),
    }),
  },
}
