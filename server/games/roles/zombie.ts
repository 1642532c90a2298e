/** The zombies vote each night on whom to bite. The bitten rise as zombies when the next night ends. */
import {mayVoteToHarm} from '../engine/abilities.ts'
import {deliver, post, type Room} from '../engine/chats.ts'
import {addEffect, findEffects, hasEffect, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {convert} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {ballotResult} from '../engine/voting.ts'
import {isConvertible} from './followers.ts'
import {reachUnprotected} from './reach.ts'

/**
 * The `bitten` effect carries a bite from one night to the next. Late in the night the global
 * `convert` step raises those who carry it, then turns the zombies' ballot into a new bite. Role
 * and effects are the whole state, so the chat, the view and the ballot rules work out who is a
 * zombie whenever they are asked.
 */
const BITTEN = 'bitten'
const isZombie = ({role}: Seat) => role === 'zombie'
/**
 * Built for each use, so new zombies read along from their first night on and dead ones drop out.
 */
const room = (game: Game): Room => ({name: 'zombies', event: 'zombie-chat-line', readers: game.living.filter(isZombie)})

function raiseTheBitten(game: Game) {
  // Checked again, as things may have changed since the bite. No biter is passed, because the
  // effect does not record one.
  for (const seat of targetsOf(game, {kind: BITTEN}))
    if (isConvertible(game, undefined, seat)) convert(game, seat, {role: 'zombie'})
  // Also clears the bite of those who could not be converted; they get no second try from it.
  removeEffects(game, findEffects(game, {kind: BITTEN}))
}

function bite(game: Game) {
  // Without a `by` there is no bite.
  const {target, by} = ballotResult(game, 'zombies')
  const victim = by && reachUnprotected(game, by, target)
  if (victim && isConvertible(game, by, victim) && !hasEffect(game, victim, BITTEN))
    addEffect(game, {kind: BITTEN, target: victim, during: 'game'})
}

export const zombie: Role = {
  id: 'zombie',
  commands: {
    'game-chat-zombie-msg': {
      when: 'night',
      isChat: true,
      run: (game, self, written) => post(game, self, room(game), written),
    },
  },
  // Dead zombies are listed too, unlike in the chat room, which takes only the living.
  view: (game, self) => ({
    'game-zombies': {
      zombiePlayerIds: game.seats.filter(isZombie).map(({id}) => id),
      bittenPlayerIds: targetsOf(game, {kind: BITTEN}).map(({id}) => id),
    },
    'zombie-chat-history': game.chat('zombies').historyFor(self.id),
  }),
  global: {
    knows: (_game, viewer, seat) => isZombie(viewer) && isZombie(seat),
    ballots: {
      zombies: {
        when: 'night',
        stoppedBy: 'newMoon',
        mayVote: (_game, voter) => isZombie(voter),
        mayTarget: (game, voter, target) => !isZombie(target) && mayVoteToHarm(game, voter, target),
      },
    },
    onNightStart(game) {
      deliver(
        game,
        room(game),
        game.line({authorId: 'system', msgKey: 'game-zombie-chat-night-intro', msgArgs: {day: game.day}}),
      )
    },
    night: {
      // The order gives the bitten their extra day: a bite of night 2 is raised in night 3. The
      // other way round, it would be raised at once.
      convert(game) {
        raiseTheBitten(game)
        bite(game)
      },
    },
  },
}
