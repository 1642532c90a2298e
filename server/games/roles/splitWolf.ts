/** Shares its life with another player. By the older rules it binds in the first two nights only. */
import {mayHarm, onPlayer} from '../engine/abilities.ts'
import {kill} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {isOpponent} from './nightmareWerewolf.ts'

/**
 * Ties the split wolf to one chosen opponent, so that the death of either can bring about the
 * other's. The command toggles the bond, and onDeath reads it, clears it and then kills the one
 * who is left.
 */
const BINDING_NIGHTS = 2
const bond = choice('split-wolf', {persists: true})

/**
 * At night with day 1 this gives 2 - 1 + 1 = 2, with day 2 it gives 1, and from day 3 on 0.
 */
const remainingNights = (game: Game) => Math.max(0, BINDING_NIGHTS - game.day + (game.isNight ? 1 : 0))
const mayBind = (game: Game) => !!game.flags.splitWolfRework2Active || (game.isNight && remainingNights(game) > 0)

export const splitWolf: Role = {
  id: 'split-wolf',
  commands: {'split-wolf-bind': onPlayer({when: 'any', if: mayBind, target: isOpponent}, bond.toggle)},
  view: (game, self) => ({
    'split-wolf-state': {playerId: bond.get(game, self)?.id, remainingNights: remainingNights(game)},
  }),
  onDeath(game, self, {target}) {
    const partner = bond.get(game, self)
    if (!partner || (target !== self && target !== partner)) return
    // Cleared before the kill, so that the death caused below finds no bond to act on. A player
    // who has fled also ends the bond, but takes nobody along.
    bond.clear(game, self)
    if (target.hasFled) return
    if (target === partner) kill(game, self, 'SPLIT_WOLF')
    else if (mayHarm(game, self, partner)) kill(game, partner, 'SPLIT_WOLF_TARGET', {by: self})
  },
}
