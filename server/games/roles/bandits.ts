/** A bandit without a living accomplice recruits one; with one, the gang kills a player each night. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {deliver, post, type Room} from '../engine/chats.ts'
import {addEffect, findEffects, isBlocked, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {convert} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Abilities, Role, Rule} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {isConvertible} from './followers.ts'
import {reachUnprotected} from './reach.ts'

/**
 * The effect is the only link within a gang: its source is the bandit, its target the accomplice.
 */
const HIRED = 'hired'
const candidate = choice('bandit-accomplice')
/**
 * Both roles store their vote in this one choice, which lets ambush and voteOf read any member
 * alike.
 */
const victim = choice('bandit-victim')

/** An accomplice who was dealt the role has no bandit, and is a gang alone. */
const headOf = (game: Game, seat: Seat) =>
  game.seatOf(findEffects(game, {kind: HIRED, target: seat})[0]?.sourceId) ?? seat
/**
 * Includes the dead, because the link lasts for the whole game. Use livingAccomplice to learn
 * whether the bandit has to recruit.
 */
const accomplicesOf = (game: Game, head: Seat) => targetsOf(game, {kind: HIRED, source: head})
/**
 * Gives the same gang, head first, whichever member is asked about.
 */
const gangOf = (game: Game, seat: Seat) => [headOf(game, seat), ...accomplicesOf(game, headOf(game, seat))]
const livingAccomplice = (game: Game, head: Seat) => accomplicesOf(game, head).find(seat => seat.isAlive)
const voteOf = (game: Game, seat: Seat | undefined) => (seat ? victim.view(game, seat) : {})

const isPrey = (game: Game, self: Seat, target: Seat) =>
  mayHarm(game, self, target) && !gangOf(game, self).includes(target)

/**
 * Made anew for each message, so the dead stop reading and a new accomplice joins without further
 * steps.
 */
const room = (game: Game, seat: Seat): Room => ({
  name: 'bandits',
  event: 'bandit-chat-line',
  readers: gangOf(game, seat).filter(({isAlive}) => isAlive),
})

const chat: Abilities = {
  'game-chat-bandit-msg': {
    when: 'night',
    isChat: true,
    run: (game, self, written) => post(game, self, room(game, self), written),
  },
}

/** Where the gang disagrees, chance decides. Whoever was alive at dusk has a say. */
function ambush(game: Game, gang: readonly Seat[]) {
  // Members who chose nobody, have fled or are blocked drop out. If the bandit chose A and the
  // accomplice B, one of them is drawn and that one's target is attacked, in that one's name.
  // Without voters nothing happens.
  const voters = gang.filter(seat => victim.get(game, seat) && !seat.hasFled && !isBlocked(game, seat))
  const by = game.random.pick(voters)
  if (by) attack(game, {target: victim.get(game, by), cause: 'BANDIT_KILL', by})
}

const gangs: Rule = {
  knows: (game, viewer, seat) => viewer.team === 'BANDIT' && gangOf(game, viewer).includes(seat),
  view: (game, viewer) =>
    viewer?.team === 'BANDIT' ? {'bandit-chat-history': game.chat('bandits').historyFor(viewer.id)} : {},
  night: {
    attack(game) {
      // Only heads are taken, so that a gang attacks once. With B hired by A, B's head is A and
      // only A is listed; an accomplice dealt the role is listed as their own head.
      const heads = game.seats.filter(seat => seat.team === 'BANDIT' && headOf(game, seat) === seat)
      for (const head of heads) ambush(game, gangOf(game, head))
    },
  },
}

export const bandit: Role = {
  id: 'bandit',
  commands: {
    ...chat,
    'bandit-select-accomplice': onPlayer(
      {when: 'night', if: (game, self) => !livingAccomplice(game, self)},
      (game, self, target) => {
        // Drops any vote for a victim, so that a bandit who is recruiting does not attack as well.
        victim.clear(game, self)
        candidate.toggle(game, self, target)
      },
    ),
    'bandit-select-target': onPlayer(
      {when: 'night', stoppedBy: 'newMoon', if: (game, self) => !!livingAccomplice(game, self), target: isPrey},
      victim.toggle,
    ),
  },
  // The list of accomplices keeps the dead, but only a living one's vote is shown.
  view: (game, self) => ({
    'bandit-state': {accompliceTargetId: candidate.get(game, self)?.id, ...voteOf(game, self), day: game.day},
    'bandit-accomplices': {playerIds: accomplicesOf(game, self).map(({id}) => id)},
    'bandit-accomplice-vote': voteOf(game, livingAccomplice(game, self)),
  }),
  // Opens the night's chat with a system line, and only if there is somebody to talk to.
  onNightStart(game, self) {
    if (!livingAccomplice(game, self)) return
    const msgArgs = {role: 'bandit', text: 'role_bandit_chat_intro', args: [game.day]}
    deliver(game, room(game, self), game.line({authorId: 'system', msgKey: 'game-role-result', msgArgs}))
  },
  night: {
    // Whoever cannot be reached or converted leaves the bandit without an accomplice, free to
    // choose again. The report names the chosen player, as target may be undefined by then.
    convert(game, self) {
      const chosen = candidate.get(game, self)
      if (!chosen || !self.isAlive) return
      const target = reachUnprotected(game, self, chosen)
      if (!target || !isConvertible(game, self, target))
        return game.report([self], 'bandit', 'role_conversion_failed', chosen)
      // The link is made before the role changes, so the new accomplice has a head from the start;
      // without it, headOf would treat them as a gang of their own.
      addEffect(game, {kind: HIRED, source: self, target, during: 'game'})
      convert(game, target, {role: 'accomplice'})
    },
  },
  global: gangs,
}

export const accomplice: Role = {
  id: 'accomplice',
  commands: {
    ...chat,
    'accomplice-select-target': onPlayer({when: 'night', stoppedBy: 'newMoon', target: isPrey}, victim.toggle),
  },
  // A dead accomplice sees the vote of the living one who took their place, if there is one, and
  // otherAccompliceTarget says so. The bandit's fields are left out for an accomplice who is their
  // own head.
  view(game, self) {
    const head = headOf(game, self)
    const successor = self.isAlive ? undefined : livingAccomplice(game, head)
    return {
      'accomplice-state': {...voteOf(game, successor ?? self), otherAccompliceTarget: !!successor},
      ...(head !== self && {'accomplice-bandit': {playerId: head.id}, 'accomplice-bandit-vote': voteOf(game, head)}),
    }
  },
  global: gangs,
}
