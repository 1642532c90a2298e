/** Learns one role a night, and hears the pack without a say in it. A mark by day shows a checked role to the pack. */
import {onPlayer} from '../engine/abilities.ts'
import {addEffect, findEffects, targetsOf} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {convert, learnRole} from '../engine/identity.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {checkedIdsOf, hasNoFindingTonight, noteFinding, roleCheckView} from './findings.ts'
import {remindInPackChat, roleSeenByPack} from './packSeers.ts'

/**
 * Gathers roles by night and hands them to the pack by day. A check stores the role both as a
 * finding and as a known role; a mark reads the known role back, teaches it to each wolf of the
 * pack and leaves an effect that carries the day. A mark therefore needs an earlier check of the
 * same player. The global view turns these effects into a list for those who know the pack.
 */
export const SORCERER_MARK = 'sorcererMark'
const marks = uses('sorcerer', 2)

const markedBy = (game: Game, self: Seat) => targetsOf(game, {kind: SORCERER_MARK, source: self})
/**
 * Refusing players already marked keeps the second use from being wasted on the same one. Only the
 * sorcerer's own marks are looked at, so another sorcerer may mark the same player.
 */
const canBeMarked = (game: Game, self: Seat, target: Seat) =>
  target.isAlive && checkedIdsOf(self).includes(target.id) && !markedBy(game, self).includes(target)

export const sorcerer: Role = {
  id: 'sorcerer',
  pack: 'listener',
  commands: {
    'sorcerer-check': onPlayer(
      {when: 'night', target: 'nonWerewolf', if: hasNoFindingTonight},
      (game, self, target) => {
        // This one value goes into the finding, the known roles and both messages, and a later
        // mark repeats it.
        const role = roleSeenByPack(game, self, target)
        noteFinding(game, self, {targetPlayerId: target.id, role})
        learnRole(self, target, role)
        game.tell([self], 'sorcerer-result', {roleId: role})
        game.report([self], 'sorcerer', 'chat_seer_result', {...game.named(target), 'player-role': role})
      },
    ),
    'sorcerer-mark': onPlayer({when: 'day', target: canBeMarked, spends: marks}, (game, self, target) => {
      // The role is known here because canBeMarked asks for a checked player, and the check stores
      // the role along with its finding.
      const role = self.knownRoles[target.id]!
      addEffect(game, {kind: SORCERER_MARK, source: self, target, during: 'game', data: {day: game.day}})
      for (const wolf of game.pack) learnRole(wolf, target, role)
      game.report(game.pack, 'sorcerer', 'chat_sorcerer_marked', {...game.named(target), 'player-role': role})
    }),
    'sorcerer-resign': {
      when: 'any',
      fromDay: 2,
      ignoresBlock: true,
      if: game => !!game.flags.sorcererBuffActive,
      run: (game, self) => convert(game, self, {role: 'werewolf'}),
    },
  },
  onNightStart: (game, self) => remindInPackChat(game, self, 'role_sorcerer_select_target1'),
  view: (game, self) => ({
    'sorcerer-state': {
      ...roleCheckView(game, self),
      markedPlayerIds: markedBy(game, self).map(({id}) => id),
      marksRemaining: marks.left(self),
    },
  }),
  global: {
    view(game, viewer) {
      const newestFirst = findEffects(game, {kind: SORCERER_MARK}).toReversed()
      if (!viewer || !game.knowsPack(viewer) || !newestFirst.length) return {}
      // When a player appears twice, the last entry wins, and in the reversed list that is the
      // oldest mark. Marks of day 2 and day 5 on one player therefore show day 2.
      const markDays = Object.fromEntries(newestFirst.map(({targetId, data}) => [targetId!, Number(data!.day)]))
      return {'game-sorcerer-marks': {markDays}}
    },
  },
}
