/** Lone killers, and the new moon. */
import type {StateTable} from '~/game/roles/kit/role'
import * as arsonist from '~/game/roles/arsonist/state'
import * as astronomer from '~/game/roles/astronomer/state'
import * as blight from '~/game/roles/blight/state'
import * as bomber from '~/game/roles/bomber/state'
import * as cannibal from '~/game/roles/cannibal/state'
import * as headlessHorseman from '~/game/roles/headlessHorseman/state'
import * as serialKiller from '~/game/roles/serialKiller/state'
import * as siren from '~/game/roles/siren/state'

/**
 * Namespace imports put every export of a state module into its entry, so the role's rules, such
 * as canBeCentre for the bomber, come along. The exact keys are kept by satisfies for the check's
 * options.
 */
export const loneKillers = {
  arsonist,
  astronomer,
  blight,
  bomber,
  cannibal,
  headlessHorseman,
  serialKiller,
  siren,
} satisfies StateTable
