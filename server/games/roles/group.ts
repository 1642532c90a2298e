import type {RoleId} from '~/game/protocol/kit'
import type {Habit, ItemHabits} from '../bots/habits.ts'
import type {Role, Rule} from '../engine/role.ts'

/** Roles that share a mechanism. */
export interface Group {
  readonly roles: readonly Role[]
  /** In force in every game, whichever roles are dealt. */
  readonly rules?: readonly Rule[]
  /** How bots play these roles. A bot without a habit tries its role's commands at random. */
  readonly habits?: {readonly [Id in RoleId]?: Habit}
  /** How a bot of any role uses what it was given, where trying the command at random would be silly. */
  readonly itemHabits?: ItemHabits
}
