/** Once brings a dead member of the pack back, when the night ends. */
import {onPlayer} from '../engine/abilities.ts'
import {revive} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import {isWerewolfRole, type Seat} from '../engine/seat.ts'
import {roleSeenBy} from '../engine/view.ts'

/**
 * The command accepts anyone dead who looks like a werewolf, and the truth is tested only in the
 * night's `revive` step. The use is spent there, after a revival has worked, so a wrong or failed
 * choice costs nothing.
 */
const summoned = choice('wolf-summoner')
const revivals = uses('wolf-summoner', 1)

/** Whoever looks like one can be chosen: a refusal would give a disguise away. */
function looksLikeDeadWerewolf(game: Game, self: Seat, target: Seat) {
  const looksLikeOne = isWerewolfRole(roleSeenBy(game, self, target)) || isWerewolfRole(target.shownRole)
  return !target.isAlive && !target.hasFled && looksLikeOne
}

export const wolfSummoner: Role = {
  id: 'wolf-summoner',
  commands: {
    'wolf-summoner-revive': onPlayer(
      {
        when: 'night',
        needs: revivals,
        // With the flag on, the first night is closed; without it, any night will do.
        if: game => !game.flags.season36RoleQOLEnabled || game.day > 1,
        target: looksLikeDeadWerewolf,
      },
      summoned.toggle,
    ),
  },
  view: (game, self) => ({'wolf-summoner-state': {reviveCount: revivals.left(self), ...summoned.view(game, self)}}),
  night: {
    revive(game, self) {
      const target = summoned.get(game, self)
      // Cleared ahead of the early return, so a target that cannot be revived is dropped as well.
      summoned.clear(game, self)
      // `revive` here is the imported function, as a method's shorthand name is not in scope in
      // its own body. It comes last in the condition because it acts: nobody outside the pack may
      // reach it.
      if (!target || !game.knowsPack(target) || !revive(game, target, 'wolfSummoner')) return
      revivals.spend(game, self)
      game.tell(game.pack, 'wolf-summoner-revived', {})
    },
  },
}
