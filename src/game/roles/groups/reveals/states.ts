/** Roles that reveal. */
import type {StateTable} from '~/game/roles/kit/role'
import * as mayor from '~/game/roles/mayor/state'
import * as nutcracker from '~/game/roles/nutcracker/state'
import * as pacifist from '~/game/roles/pacifist/state'
import * as wolfPacifist from '~/game/roles/wolfPacifist/state'
import * as loudmouth from '~/game/roles/loudmouth/state'
import * as bellringer from '~/game/roles/bellringer/state'
import * as prayer from '~/game/roles/prayer/state'
import * as shadowWolf from '~/game/roles/shadowWolf/state'
import * as illusionist from '~/game/roles/illusionist/state'

/**
 * The keys here name the roles in the check's options, where pacifist, wolfPacifist, loudmouth and
 * bellringer share one set of flags. A key that changes here has to change there and in the views
 * table too.
 */
export const reveals = {
  mayor,
  nutcracker,
  pacifist,
  wolfPacifist,
  loudmouth,
  bellringer,
  prayer,
  shadowWolf,
  illusionist,
} satisfies StateTable
