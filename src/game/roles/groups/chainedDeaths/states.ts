/** Roles with chained or delayed deaths. */
import * as avenger from '~/game/roles/avenger/state'
import * as candyWolf from '~/game/roles/candyWolf/state'
import * as corruptor from '~/game/roles/corruptor/state'
import * as cupid from '~/game/roles/cupid/state'
import * as evilSanta from '~/game/roles/evilSanta/state'
import * as juniorWerewolf from '~/game/roles/juniorWerewolf/state'
import type {StateTable} from '~/game/roles/kit/role'
import * as splitWolf from '~/game/roles/splitWolf/state'
import * as yuleWolf from '~/game/roles/yuleWolf/state'

/**
 * The keys are role names and the values whole state modules. `satisfies` rejects a module that
 * does not fit StateTable, while readers such as the role checks still see the exact keys.
 */
export const chainedDeaths = {
  avenger,
  candyWolf,
  corruptor,
  cupid,
  evilSanta,
  juniorWerewolf,
  splitWolf,
  yuleWolf,
} satisfies StateTable
