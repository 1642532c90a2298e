/** Roles that kill by day. */
import type {StateTable} from '~/game/roles/kit/role'
import * as alchemist from '~/game/roles/alchemist/state'
import * as bully from '~/game/roles/bully/state'
import * as graveRobber from '~/game/roles/graveRobber/state'
import * as gunner from '~/game/roles/gunner/state'
import * as judge from '~/game/roles/judge/state'
import * as marksman from '~/game/roles/marksman/state'
import * as partyWolf from '~/game/roles/partyWolf/state'
import * as priest from '~/game/roles/priest/state'
import * as vigilante from '~/game/roles/vigilante/state'

/**
 * Each entry is a whole state module, so whatever that module exports becomes part of the table.
 * With satisfies, the shape is checked while the exact role keys stay known to code that imports
 * the table.
 */
export const dayWeapons = {
  alchemist,
  bully,
  graveRobber,
  gunner,
  judge,
  marksman,
  partyWolf,
  priest,
  vigilante,
} satisfies StateTable
