/*
 * Gathers the views of the day-killing roles into one table, under the same keys as the state
 * table beside it. A role added there needs its entry here as well, since nothing in this file
 * compares the two.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {alchemist} from '~/game/roles/alchemist/views'
import {bully} from '~/game/roles/bully/views'
import {graveRobber} from '~/game/roles/graveRobber/views'
import {gunner} from '~/game/roles/gunner/views'
import {judge} from '~/game/roles/judge/views'
import {marksman} from '~/game/roles/marksman/views'
import {partyWolf} from '~/game/roles/partyWolf/views'
import {priest} from '~/game/roles/priest/views'
import {vigilante} from '~/game/roles/vigilante/views'

export const dayWeapons: ViewTable = {
  alchemist,
  bully,
  graveRobber,
  gunner,
  judge,
  marksman,
  partyWolf,
  priest,
  vigilante,
}
