/*
 * Gathers the view objects of the roles with chained or delayed deaths into one table, keyed like
 * the state table. A role added there needs its own import and entry here to have its views
 * listed.
 */
import {avenger} from '~/game/roles/avenger/views'
import {candyWolf} from '~/game/roles/candyWolf/views'
import {corruptor} from '~/game/roles/corruptor/views'
import {cupid} from '~/game/roles/cupid/views'
import {evilSanta} from '~/game/roles/evilSanta/views'
import {juniorWerewolf} from '~/game/roles/juniorWerewolf/views'
import type {ViewTable} from '~/game/roles/kit/role'
import {splitWolf} from '~/game/roles/splitWolf/views'
import {yuleWolf} from '~/game/roles/yuleWolf/views'

export const chainedDeaths: ViewTable = {
  avenger,
  candyWolf,
  corruptor,
  cupid,
  evilSanta,
  juniorWerewolf,
  splitWolf,
  yuleWolf,
}
