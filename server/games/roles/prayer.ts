/** Prays for a player each night. If they die before the next night, the prayer is granted one power; which, depends on the death. */
import {onPlayer} from '../engine/abilities.ts'
import {attack, protect} from '../engine/attacks.ts'
import {kill, type Death} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {reveal} from '../engine/identity.ts'
import {choice, memory, uses} from '../engine/memory.ts'
import type {Conditions, Role, When} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/**
 * Each night the chosen player is visited, and whoever the visit reaches is remembered.
 * `answerPrayer` compares each death with that player, and the first match writes a power into the
 * grant. The grant then decides which command is open: praying while there is no power, afterwards
 * only the one that belongs to the power.
 */
type Power = 'protect' | 'reveal' | 'kill'

const chosen = choice('prayer')
/** Whom tonight's prayer has reached. */
const prayedFor = choice('prayer-visit')
const ward = choice('prayer-protect')
/**
 * Shared by all three powers, of which a player is granted only one.
 */
const miracles = uses('prayer', 1)
export const grantOf = memory('prayer', (): {power?: Power} => ({}))

const withPower = (power: Power | undefined, when: When): Conditions => ({
  when,
  // An undefined power is compared too: praying is open only until something has been granted.
  if: (_, self) => grantOf(self).power === power,
})

function powerFor(game: Game, {cause}: Death): Power {
  // Tested before the phase, so a vote gives `reveal` at any time. Any other death gives `protect`
  // by night and `kill` by day.
  if (cause === 'VILLAGE_VOTE') return 'reveal'
  return game.isNight ? 'protect' : 'kill'
}

function answerPrayer(game: Game, self: Seat, death: Death) {
  const grant = grantOf(self)
  // An existing grant is never replaced by a later death, and the dead or those who fled bring
  // nothing.
  if (grant.power || !self.isAlive || death.target.hasFled || death.target !== prayedFor.get(game, self)) return
  grant.power = powerFor(game, death)
  chosen.clear(game, self)
  game.report([self], 'prayer', `chat_prayer_granted_${grant.power}`, death.target)
}

export const prayer: Role = {
  id: 'prayer',
  commands: {
    'prayer-pray': onPlayer(withPower(undefined, 'night'), chosen.toggle),
    'prayer-protect': onPlayer({...withPower('protect', 'night'), needs: miracles}, ward.toggle),
    'prayer-reveal': onPlayer({...withPower('reveal', 'day'), spends: miracles}, (game, _, target) =>
      reveal(game, target, {mark: 'byAbility'}),
    ),
    'prayer-kill': onPlayer({...withPower('kill', 'any'), spends: miracles, target: 'victim'}, (game, self, target) => {
      // At night the blow is an attack that pierces guards; by day it kills directly.
      if (game.isNight) attack(game, {target, cause: 'PRAYER_KILL', by: self, pierces: 'guards'})
      else kill(game, target, 'PRAYER_KILL', {by: self})
    }),
  },
  view(game, self) {
    const {power} = grantOf(self)
    return {
      'prayer-state': {
        day: game.day,
        abilityUsed: !miracles.left(self),
        canKill: power === 'kill',
        canReveal: power === 'reveal',
        canProtect: power === 'protect',
        targetPlayerId: chosen.get(game, self)?.id,
        targetPlayerIdProtection: ward.get(game, self)?.id,
      },
    }
  },
  night: {
    visit(game, self) {
      const host = visit(game, self, chosen.get(game, self))
      // Keeps the player the visit reached, who need not be the one chosen; `answerPrayer`
      // compares deaths with this one.
      if (host) prayedFor.set(game, self, [host])
    },
    guard(game, self) {
      // The command only needs the use and does not spend it, so the selection can still change
      // during the night. The use goes here, once `protect` reports success.
      if (protect(game, self, ward.get(game, self))) miracles.spend(game, self)
    },
  },
  onDeath: answerPrayer,
}
