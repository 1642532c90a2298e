/*
 * Gathers the view objects of the blocking roles into one table, under the same five keys as the
 * state table beside it.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {jailer} from '~/game/roles/jailer/views'
import {grumpyGrandma} from '~/game/roles/grumpyGrandma/views'
import {nightmareWerewolf} from '~/game/roles/nightmareWerewolf/views'
import {voodooWerewolf} from '~/game/roles/voodooWerewolf/views'
import {warden} from '~/game/roles/warden/views'

export const blockers: ViewTable = {
  jailer,
  warden,
  grumpyGrandma,
  nightmareWerewolf,
  voodooWerewolf,
}
