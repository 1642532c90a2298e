/** Twice per game, hides the roles of a night's dead from everybody but the pack. */
import type {RoleId} from '~/game/protocol/kit'
import {addEffect, findEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {sharedMemory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

/**
 * The command lays an effect that lasts for the night. While it is there, each death other than a
 * suicide has its role noted in a memory shared by the whole game, and the view gives these notes
 * to those who know the pack. The notes are not cleared here, so they outlast the night.
 */
const KIND = 'hiddenNightKills'
const hidings = uses('confusion-wolf', 2)
const hiddenRoles = sharedMemory('confusion-wolf', (): Record<string, RoleId> => ({}))

const isHiding = (game: Game) => findEffects(game, {kind: KIND}).length > 0

export const confusionWolf: Role = {
  id: 'confusion-wolf',
  commands: {
    'confusion-wolf-hide-night-kills': {
      when: 'night',
      // The check covers effects from any source, so a second wolf of this kind cannot spend a use
      // on a night that is already hidden.
      if: game => !isHiding(game),
      spends: hidings,
      run: (game, self) => void addEffect(game, {kind: KIND, source: self, during: 'night', diesAs: {}}),
    },
  },
  view: (_, self) => ({'confusion-wolf-state': {hideNightKillsUsages: hidings.left(self)}}),
  global: {
    onDeath(game, {target, cause}) {
      // The role is noted at the moment of death, so a later change to the seat does not alter it.
      if (isHiding(game) && cause !== 'SUICIDE') hiddenRoles(game)[target.id] = target.role
    },
    view(game, viewer) {
      if (!viewer || !game.knowsPack(viewer)) return {}
      return {
        'confusion-wolf-roles-of-hidden-players': {playerRoleMap: hiddenRoles(game)},
        ...(isHiding(game) && {'confusion-wolf-hide-night-kills-active': {day: game.day}}),
      }
    },
  },
}
