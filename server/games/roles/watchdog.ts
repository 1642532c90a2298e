/** Has a dog against werewolves and one against solo killers. Each stays where it was sent; together they stop two attacks. */
import {onPlayer} from '../engine/abilities.ts'
import {protect} from '../engine/attacks.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * Both dogs share one counter but have a choice each. The commands only move the dogs, `guard`
 * registers a protection for each post every night, and `onGuard` pays for an attack that was met
 * and sends dogs home. A post lasts over nights until it is toggled or cleared.
 */
const strength = uses('watchdog', 2)
const wolfDog = choice('watchdog-werewolves', {persists: true})
const soloDog = choice('watchdog-solo', {persists: true})
/**
 * Sending a dog spends nothing here; the use goes in `onGuard`.
 */
const sending = {when: 'night', target: 'living', needs: strength} as const

export const watchdog: Role = {
  id: 'watchdog',
  commands: {
    'watchdog-guard-from-werewolves': onPlayer(sending, wolfDog.toggle),
    'watchdog-guard-from-solo-killers': onPlayer(sending, soloDog.toggle),
  },
  view: (game, self) => ({
    'watchdog-state': {
      remainingAbilityUses: strength.left(self),
      wwDogTargetPlayerIds: wolfDog.ids(game, self),
      soloKillersDogTargetPlayerIds: soloDog.ids(game, self),
    },
  }),
  night: {
    guard(game, self) {
      protect(game, self, wolfDog.get(game, self), {against: 'werewolves'})
      protect(game, self, soloDog.get(game, self), {against: 'solo'})
    },
  },
  onGuard(game, self, {target}, {against}) {
    const isWolfDog = against === 'werewolves'
    const dog = isWolfDog ? wolfDog : soloDog
    // It has gone home after an earlier attack of this night.
    if (!dog.get(game, self)) return false
    strength.spend(game, self)
    // The spend has to come first, since this reads the new count. First save: 2 becomes 1, so
    // just the dog that met the attack goes home. Second save: 1 becomes 0, so both posts are
    // cleared and `guard` finds no dog on later nights.
    for (const tired of strength.left(self) ? [dog] : [wolfDog, soloDog]) tired.clear(game, self)
    const event = isWolfDog ? 'watchdog-protected-from-werewolves' : 'watchdog-protected-from-solo-killers'
    game.tell([self], event, {protectedPlayerId: target.id})
    game.report([self], 'watchdog', 'role_protection_saved', target)
  },
}
