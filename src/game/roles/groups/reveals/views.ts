/*
 * Joins the views of the revealing roles into one table with the same keys, in the same order, as
 * the state table. Its general ViewTable type does not remember which roles it holds.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {mayor} from '~/game/roles/mayor/views'
import {nutcracker} from '~/game/roles/nutcracker/views'
import {pacifist} from '~/game/roles/pacifist/views'
import {wolfPacifist} from '~/game/roles/wolfPacifist/views'
import {loudmouth} from '~/game/roles/loudmouth/views'
import {bellringer} from '~/game/roles/bellringer/views'
import {prayer} from '~/game/roles/prayer/views'
import {shadowWolf} from '~/game/roles/shadowWolf/views'
import {illusionist} from '~/game/roles/illusionist/views'

export const reveals: ViewTable = {
  mayor,
  nutcracker,
  pacifist,
  wolfPacifist,
  loudmouth,
  bellringer,
  prayer,
  shadowWolf,
  illusionist,
}
