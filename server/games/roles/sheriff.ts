/** Watches players, and learns suspects when one of them is killed: one player and two suspects, or reworked two and three. */
import {onPlayer} from '../engine/abilities.ts'
import {deathsOfNight, killerOf} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {noteFinding} from './findings.ts'
import {hostsOf, suspectsAround, watchList} from './investigations.ts'

/**
 * Collects watched players by night, works out suspects at the results step and reports them in
 * the morning. The results step stores victims and suspects as choices, then sends the event and
 * notes the finding from them. The report at the start of the day reads the same choices, so it
 * depends on that step having run.
 */
const watched = watchList('sheriff')
const victims = choice('sheriff/victims', {max: 2})
const suspects = choice('sheriff/suspects', {max: Infinity})

function watch(game: Game, self: Seat, target: Seat) {
  if (game.flags.sheriffReworkActive) return watched.toggle(game, self, target)
  // Without the rework at most one player is watched: choosing the same one again empties the
  // list, and choosing another replaces them.
  watched.set(game, self, watched.get(game, self) === target ? [] : [target])
}

/**
 * A seat counts only if it died tonight and has a killer. The results step relies on this when it
 * takes killerOf as present.
 */
const killedTonight = (game: Game, seats: readonly Seat[]) =>
  seats.filter(seat => deathsOfNight(game).some(({targetId}) => targetId === seat.id) && killerOf(game, seat))

export const sheriff: Role = {
  id: 'sheriff',
  commands: {'sheriff-watch': onPlayer({when: 'night'}, watch)},
  view: (game, self) => ({
    'sheriff-state': {
      day: game.day,
      targetPlayerIds: watched.ids(game, self),
      victimIds: killedTonight(game, watched.all(game, self)).map(({id}) => id),
      suspectIds: suspects.ids(game, self),
      resultPlayerIds: victims.ids(game, self),
    },
  }),
  night: {
    visit: watched.visitAll,
    results(game, self) {
      // Duplicates are removed so that one dead host is not counted as two victims, which would
      // also choose the wrong text in the morning.
      const killed = killedTonight(game, [...new Set(hostsOf(game, self))])
      if (!killed.length || !self.isAlive) return
      const killers = killed.map(victim => killerOf(game, victim)!)
      victims.set(game, self, killed)
      suspects.set(game, self, suspectsAround(game, self, killers, game.flags.sheriffReworkActive ? 2 : 1))
      const result = {day: game.day, suspectIds: suspects.ids(game, self), targetPlayerIds: victims.ids(game, self)}
      game.tell([self], 'sheriff-result', result)
      noteFinding(game, self, {
        targetPlayerId: killed[0]!.id,
        targetPlayer2Id: killed[1]?.id,
        suspectIds: result.suspectIds,
      })
    },
  },
  onDayStart(game, self) {
    const killed = victims.all(game, self)
    if (!killed.length) return
    const names = suspects.all(game, self).map(({label}) => label)
    const text = killed.length === 1 ? 'role_sheriff_sus_players_single' : 'role_sheriff_sus_players_multi'
    // The last name is passed apart from the others: suspects A, B and C become the list A, B and
    // then C. This needs at least one stored suspect.
    game.report([self], 'sheriff', text, ...killed, names.slice(0, -1), names.at(-1)!)
  },
}
