/** Converts a player each night, or sacrifices a member to kill somebody. Several leaders share one sect. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {kill} from '../engine/deaths.ts'
import {hasEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {convert} from '../engine/identity.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {rowOf, type Seat} from '../engine/seat.ts'
import {isConvertible, livingAllies, sendToFollowers} from './followers.ts'
import {reachUnprotected} from './reach.ts'

/**
 * Moves players into the sect by changing their team, and ties that team to a living leader. By
 * night the commands fill two choices: a target alone stands for a conversion, a target with an
 * offered member for a sacrifice. The attack step carries out the sacrifice, and the convert step
 * stands back whenever a member is offered. When the last leader dies the members are killed, and
 * members found without a leader at the start of a phase go back to the team of their role.
 */
const MAX_MEMBERS = 5
const pick = choice('sect-leader')
const offering = choice('sect-leader-sacrifice')

const isLeader = ({role}: Seat) => role === 'sect-leader'
const isMember = (seat: Seat) => seat.team === 'SECT_LEADER' && !isLeader(seat)
/**
 * Only living members count, and leaders do not. With five the command is closed; when one of them
 * dies, four are left and it opens again.
 */
const hasRoom = (game: Game) => game.living.filter(isMember).length < MAX_MEMBERS
/**
 * Another living leader passes this test, since isMember leaves leaders out.
 */
const isOutsider = (_game: Game, self: Seat, target: Seat) => target.isAlive && target !== self && !isMember(target)

/**
 * All checks come before the two choices are set, so a refused plan leaves the earlier choices as
 * they were.
 */
function planSacrifice(game: Game, self: Seat, member: Seat | undefined, target: Seat | undefined) {
  if (!game.flags.sectLeaderReworkActive || hasEffect(game, self, 'newMoon')) return false
  if (!member || !isMember(member) || !mayHarm(game, self, member)) return false
  if (!target || !isOutsider(game, self, target)) return false
  offering.set(game, self, [member])
  pick.set(game, self, [target])
}

/** Members outlive their leader only if the leader fled or they were revived. */
function releaseLeaderless(game: Game) {
  if (game.living.some(isLeader)) return
  // The role gives the team to return to, so no former team has to be stored.
  for (const member of game.living.filter(isMember)) convert(game, member, {team: rowOf(member.role).team})
}

export const sectLeader: Role = {
  id: 'sect-leader',
  commands: {
    'sect-leader-convert': onPlayer({when: 'night', if: hasRoom, target: isOutsider}, (game, self, target) => {
      // Withdraws a planned sacrifice. With a member still offered, the convert step would return
      // early and the new pick would not be converted.
      offering.clear(game, self)
      pick.toggle(game, self, target)
    }),
    'sect-leader-sacrifice': {
      when: 'night',
      run(game, self, {memberId, targetPlayerId}) {
        // A payload without either id withdraws the whole plan. As soon as one is given,
        // planSacrifice decides, and it needs both seats.
        if (memberId || targetPlayerId)
          return planSacrifice(game, self, game.seatOf(memberId), game.seatOf(targetPlayerId))
        offering.clear(game, self)
        pick.clear(game, self)
      },
    },
    'sect-leader-msg': {
      when: 'day',
      isChat: true,
      run: (game, self, {msg}) =>
        sendToFollowers(game, self, livingAllies(game, 'SECT_LEADER'), 'sect-leader-msg', msg),
    },
  },
  view: (game, self) => ({
    'sect-leader-state': {
      canMessage: game.living.some(isMember),
      targetMemberId: offering.get(game, self)?.id,
      ...pick.view(game, self),
    },
  }),
  night: {
    attack(game, self) {
      const target = pick.get(game, self)
      if (!target || !mayHarm(game, self, target)) return
      // The target is attacked only if the member's death goes through, so a sacrifice that fails
      // costs the target nothing.
      if (kill(game, offering.get(game, self), 'SECT_LEADER_SACRIFICE_MEMBER', {by: self}))
        attack(game, {target, cause: 'SECT_LEADER_SACRIFICE_TARGET', by: self})
    },
    convert(game, self) {
      if (offering.get(game, self) || !self.isAlive || !pick.get(game, self)) return
      const target = reachUnprotected(game, self, pick.get(game, self))
      // Room is tested again because leaders share the limit. With four members two leaders can
      // both choose a player; the first conversion makes five, and the second is reported as
      // failed.
      if (target && hasRoom(game) && isConvertible(game, self, target)) convert(game, target, {team: 'SECT_LEADER'})
      else game.report([self], 'sect-leader', 'role_conversion_failed', pick.get(game, self)!)
    },
  },
  global: {
    knows: (_game, viewer, seat) => viewer.team === 'SECT_LEADER' && isLeader(seat),
    forbidsHarm: (_game, self, target) => isMember(self) && isLeader(target),
    view: (game, viewer) =>
      viewer?.team === 'SECT_LEADER'
        ? {'game-sect-members': {playerIds: game.seats.filter(isMember).map(({id}) => id)}}
        : {},
    onDeath(game, {target}) {
      if (!isLeader(target) || game.living.some(isLeader)) return
      // Members of a leader who fled are not killed; the release below returns them to the teams
      // of their roles. It also catches a member who is still alive after the kill.
      if (!target.hasFled) for (const member of game.living.filter(isMember)) kill(game, member, 'SECT_LEADER_SUICIDE')
      releaseLeaderless(game)
    },
    onNightStart: releaseLeaderless,
    onDayStart: releaseLeaderless,
    outcome(_game, outcome) {
      if (outcome?.status !== 'STATUS_GAME_OVER_WINNER_SECT_LEADER') return outcome
      const reasons = outcome.winners.filter(isMember).map(({id}) => [id, 'GAME_RESULT_WIN_SECT_MEMBER'])
      return {...outcome, xpReasons: Object.fromEntries(reasons)}
    },
  },
}
