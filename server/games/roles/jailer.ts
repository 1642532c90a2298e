/** Jails a player for the night. The prisoner is blocked and safe, except from the jailer's one execution. */
import type {TextKey} from '~/base/texts/strings'
import type {Written} from '~/game/protocol/chats'
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {deliver, post} from '../engine/chats.ts'
import {addEffect, findEffects, isBlocked, removeEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * The day's choice becomes a JAILED effect when night starts, and from then on jailer and prisoner
 * find each other through that effect, not through the choice. Both sides of the chat end in
 * write, the jailer's command sitting in the role and the prisoner's among the global ones. An
 * execution is at first only recorded as used, and the night attack strikes later if the use dates
 * from the same day.
 */
const JAILED = 'jailedByJailer'
const suspect = choice('jailer')
const executions = uses('jailer', 1)

/**
 * A dead prisoner no longer counts, which closes the jailer's chat and leaves the attack without a
 * target.
 */
const prisonerOf = (game: Game, jailer: Seat) =>
  targetsOf(game, {kind: JAILED, source: jailer}).find(seat => seat.isAlive)
const jailerOf = (game: Game, prisoner: Seat) =>
  game.seatOf(findEffects(game, {kind: JAILED, target: prisoner})[0]?.sourceId)
/** A player is in at most one jail a night, so one history per night serves all jails. */
const roomName = (game: Game) => `jail/${game.day}`
const chatOf = (game: Game, reader: Seat) => game.chat(roomName(game)).historyFor(reader.id)

/** The prisoner never learns who the jailer is. */
function write(game: Game, writer: Seat, jailer: Seat, written: Written) {
  // Relies on a living prisoner, which the jailer's own chat command checks in its condition.
  const readers = [jailer, prisonerOf(game, jailer)!]
  const alias = writer === jailer ? 'jailer' : undefined
  return post(game, writer, {name: roomName(game), event: 'jailer-chat-line', readers, alias}, written)
}

/** The first line of a jail's chat tells each of the two where they are. */
function introduce(game: Game, reader: Seat, text: TextKey, prisoner: Seat) {
  const msgArgs = {role: 'jailer', text, args: [game.named(prisoner)]}
  const line = game.line({authorId: 'system', msgKey: 'game-role-result', msgArgs})
  deliver(game, {name: roomName(game), event: 'jailer-chat-line', readers: [reader]}, line)
}

export const jailer: Role = {
  id: 'jailer',
  commands: {
    'jailer-select': onPlayer({when: 'day', stoppedBy: 'flood'}, suspect.toggle),
    'jailer-execute': {
      when: 'night',
      spends: executions,
      // Checked before the use is spent, so an empty jail or a prisoner the jailer may not harm
      // does not cost the execution.
      if(game, self) {
        const prisoner = prisonerOf(game, self)
        return !!prisoner && mayHarm(game, self, prisoner)
      },
      // Nobody dies here. The command only confirms the use, and the night attack recognizes it by
      // its day.
      run: (game, self) => game.tell([self], 'jailer-execution-used', {}),
    },
    'game-chat-jailer': {
      when: 'night',
      isChat: true,
      if: (game, self) => !!prisonerOf(game, self),
      run: (game, self, written) => write(game, self, self, written),
    },
  },
  view(game, self) {
    // While a new choice stands, the view sends an empty chat in place of the jail's history.
    const attempt = suspect.get(game, self)
    return {
      'jailer-state': {
        shotsRemaining: executions.left(self),
        executionDay: executions.lastDay(self),
        day: game.day,
        jailAttemptPlayerId: attempt?.id,
        jailedPlayerId: prisonerOf(game, self)?.id,
        chatMessages: attempt ? [] : chatOf(game, self),
      },
    }
  },
  onNightStart(game, self) {
    // The choice was made by day and the night has already begun, so it is the previous one.
    const [prisoner] = suspect.previous(game, self)
    // A player who is jailed already, or who holds a prisoner of their own, is left alone.
    // Otherwise someone could be in two jails that share the night's one chat history. If two
    // jailers choose each other, the first one handled blocks the second.
    if (!prisoner?.isAlive || isBlocked(game, self) || jailerOf(game, prisoner) || prisonerOf(game, prisoner)) return
    // This one effect both takes away the prisoner's abilities and keeps attacks off, and it
    // lapses with the night.
    addEffect(game, {kind: JAILED, source: self, target: prisoner, during: 'night', blocks: true, guard: 'away'})
    game.tell([prisoner], 'jailer-chat-reset', {})
    game.tell([self], 'jailer-jailed', {playerId: prisoner.id})
    introduce(game, self, 'role_jailer_prisoner', prisoner)
    introduce(game, prisoner, 'role_jailer_self_jailed', prisoner)
    if (game.knowsPack(prisoner))
      game.tell(
        game.seats.filter(seat => seat !== prisoner && game.knowsPack(seat)),
        'jailer-jailed-team-member',
        {playerId: prisoner.id},
      )
  },
  night: {
    attack(game, self) {
      // A use on day 3 strikes in the night of day 3 only. The attack has to pierce everything,
      // since the jail itself guards the prisoner.
      if (executions.lastDay(self) !== game.day) return
      attack(game, {target: prisonerOf(game, self), cause: 'JAILER', by: self, pierces: 'everything'})
    },
  },
  onDeath(game, self, {target}) {
    // Only flight opens the jail early. If the jailer is killed, the prisoner stays locked up for
    // the rest of the night.
    if (target === self && self.hasFled) removeEffects(game, findEffects(game, {kind: JAILED, source: self}))
  },
  global: {
    commands: {
      'game-chat-jailer': {
        when: 'night',
        isChat: true,
        ignoresBlock: true,
        // The jail blocks its prisoner, so this command has to ignore blocks to be usable at all.
        if: (game, self) => !!jailerOf(game, self),
        run: (game, self, written) => write(game, self, jailerOf(game, self)!, written),
      },
    },
    view(game, viewer) {
      // Jailers get the same key from their own view, which also shows them the chat when they are
      // the one in jail.
      if (!viewer || viewer.role === 'jailer') return {}
      const chatMessages = chatOf(game, viewer)
      // Both must know the pack, so other viewers learn nothing about a jailed werewolf.
      const teamMember = targetsOf(game, {kind: JAILED}).find(
        seat => seat !== viewer && game.knowsPack(seat) && game.knowsPack(viewer),
      )
      if (!chatMessages.length && !teamMember) return {}
      return {'jailer-state': {day: game.day, chatMessages, jailedTeamMemberId: teamMember?.id}}
    },
  },
}
