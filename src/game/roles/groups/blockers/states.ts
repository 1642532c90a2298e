/** Roles that jail, put to sleep or mute. */
import type {StateTable} from '~/game/roles/kit/role'
import * as jailer from '~/game/roles/jailer/state'
import * as grumpyGrandma from '~/game/roles/grumpyGrandma/state'
import * as nightmareWerewolf from '~/game/roles/nightmareWerewolf/state'
import * as voodooWerewolf from '~/game/roles/voodooWerewolf/state'
import * as warden from '~/game/roles/warden/state'

/**
 * Each entry is a role's whole state module. `satisfies` checks the table but keeps its exact keys
 * and module types, which an annotation would widen.
 */
export const blockers = {
  jailer,
  warden,
  grumpyGrandma,
  nightmareWerewolf,
  voodooWerewolf,
} satisfies StateTable
