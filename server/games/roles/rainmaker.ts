/** Lends out two rain sticks. When a holder is killed the stick breaks, and the rain reveals the killer, or else any player. */
import {onPlayer} from '../engine/abilities.ts'
import {killerOf} from '../engine/deaths.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {reveal} from '../engine/identity.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {visit} from '../engine/visits.ts'

/**
 * Sticks are effects, and the number left is worked out from those placed instead of being stored.
 * A death breaks the sticks the victim held and puts the victim in a queue. `rain` works through
 * that queue, right away for a death by day and at the start of the day for those of the night.
 */
const STICK = 'rainStick'
const STICK_COUNT = 2
/** The rain for those who died at night waits for the morning. */
const clouds = sharedMemory('rainmaker', (): {victimIds: string[]} => ({victimIds: []}))

const sticksOf = (game: Game, self: Seat) => findEffects(game, {kind: STICK, source: self})
/**
 * Broken sticks remain as effects and still count: with one broken and one intact, 2 - 2 = 0 are
 * left. Only a removed stick can be lent again.
 */
const sticksLeft = (game: Game, self: Seat) => STICK_COUNT - sticksOf(game, self).length

function rain(game: Game) {
  // Reads and empties the queue in one step, so no victim brings rain twice.
  for (const victim of game.seatsOf(clouds(game).victimIds.splice(0))) {
    // Worked out anew for each victim, so a player exposed by the first rain is no candidate for
    // the second.
    const masked = game.living.filter(seat => !seat.isRevealed && seat.role !== 'rainmaker')
    // The killer is exposed only if still alive, not yet revealed and no rainmaker; otherwise
    // chance picks among the candidates.
    const exposed = masked.find(seat => seat === killerOf(game, victim)) ?? game.random.pick(masked)
    game.tellAll('rainmaker-rain-started', {})
    game.report('all', 'rainmaker', 'role_rainmaker_rain_chat', victim)
    if (exposed) reveal(game, exposed, {mark: 'rain'})
  }
}

export const rainmaker: Role = {
  id: 'rainmaker',
  commands: {
    'rainmaker-give-stick': onPlayer({when: 'night', fromDay: 2}, (game, self, target) => {
      const held = sticksOf(game, self).find(({targetId}) => targetId === target.id)
      // Refuses to take back a broken stick, or to give one when none is left. Choosing the holder
      // of an intact stick takes it back.
      if (held ? held.data?.isBroken : !sticksLeft(game, self)) return false
      if (held) removeEffects(game, [held])
      else addEffect(game, {kind: STICK, source: self, target, during: 'game'})
    }),
  },
  view: (game, self) => ({
    'rainmaker-state': {
      abilityUses: sticksLeft(game, self),
      usedStickPlayerMap: Object.fromEntries(
        sticksOf(game, self).map(({targetId, data}) => [targetId, !!data?.isBroken]),
      ),
    },
  }),
  night: {
    give(game, self) {
      // Only a stick given this night leads to a visit; one from an earlier night causes none.
      const givenTonight = sticksOf(game, self).filter(({from}) => from === game.time)
      for (const {targetId} of givenTonight) visit(game, self, game.seatOf(targetId))
    },
  },
  global: {
    onDeath(game, {target}) {
      // Sticks from several rainmakers all break here, but the victim is queued once, so there is
      // one rain.
      const sticks = findEffects(game, {kind: STICK, target}).filter(({data}) => !data?.isBroken)
      if (!sticks.length) return
      // A player who leaves the game hands the stick back.
      if (target.hasFled) return removeEffects(game, sticks)
      for (const stick of sticks) stick.data = {isBroken: true}
      clouds(game).victimIds.push(target.id)
      if (!game.isNight) rain(game)
    },
    onDayStart: rain,
  },
}
