/** Watches two players, and learns whether one of them has killed. The pack's kill counts for all who could hunt. */
import {onPlayer} from '../engine/abilities.ts'
import {isPackAttack} from '../engine/attacks.ts'
import {deathsOfNight} from '../engine/deaths.ts'
import {isBlocked} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {huntsWithPack} from '../engine/pack.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {findingsOf, noteFinding} from './findings.ts'
import {hostsOf, watchList} from './investigations.ts'

/**
 * Turns the players watched in a night into one yes-or-no finding for the following day. The
 * results step checks the hosts against the night's deaths and notes the answer, which the view
 * and the morning report then look up by day number. The results must therefore be noted before
 * onDayStart runs. The view also carries a count of the jailing roles.
 */
const watched = watchList('spirit-seer')
/**
 * Undefined means that nothing was noted for today, while false means that no killer was found.
 */
const resultOf = (game: Game, self: Seat) => findingsOf(self).find(({day}) => day === game.day)?.isSus

const JAILING_ROLES: readonly string[] = ['jailer', 'warden']
/** As far as the village knows: one whose death has hidden the role still counts. */
const jailerCount = ({seats}: Game) =>
  seats.filter(
    seat => JAILING_ROLES.includes(seat.originalRole) && (seat.isAlive || seat.shownRole !== seat.originalRole),
  ).length

function hasKilled(game: Game, seat: Seat) {
  // A blocked member has no share in the pack's kill, but a death that names them as the killer
  // still counts.
  const hasHunted = huntsWithPack(game, seat) && !isBlocked(game, seat)
  return deathsOfNight(game).some(death => death.killerId === seat.id || (hasHunted && isPackAttack(death)))
}

export const spiritSeer: Role = {
  id: 'spirit-seer',
  commands: {'spirit-seer-watch': onPlayer({when: 'night'}, watched.toggle)},
  view: (game, self) => ({
    'spirit-seer-state': {targets: watched.ids(game, self), killed: resultOf(game, self)},
    'game-jailing-players': {aliveCount: jailerCount(game)},
  }),
  night: {
    visit: watched.visitAll,
    results(game, self) {
      const hosts = hostsOf(game, self)
      // With one watched id the second is undefined. With none nothing is noted, and the morning
      // stays without a report.
      const [targetPlayerId, targetPlayer2Id] = watched.ids(game, self).slice(-2)
      const isSus = hosts.some(host => hasKilled(game, host))
      if (targetPlayerId) noteFinding(game, self, {targetPlayerId, targetPlayer2Id, isSus})
    },
  },
  onDayStart(game, self) {
    const killed = resultOf(game, self)
    if (killed !== undefined)
      game.report([self], 'spirit-seer', killed ? 'role_spirit_seer_sus' : 'role_spirit_seer_no_killer')
  },
}
