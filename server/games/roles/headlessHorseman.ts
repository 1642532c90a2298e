/** Kills a player each night. */
import {onPlayer} from '../engine/abilities.ts'
import {attack} from '../engine/attacks.ts'
import {choice} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'

const victim = choice('headless-horseman')

/**
 * The command only toggles the choice, which can still change during the night. The attack step
 * reads it later, and without a choice it passes on an undefined target.
 */
export const headlessHorseman: Role = {
  id: 'headless-horseman',
  commands: {'headless-horseman-select': onPlayer({when: 'night', stoppedBy: 'newMoon'}, victim.toggle)},
  view: (game, self) => ({'headless-horseman-state': victim.view(game, self)}),
  night: {attack: (game, self) => attack(game, {target: victim.get(game, self), cause: 'HEADLESS_HORSEMAN', by: self})},
}
