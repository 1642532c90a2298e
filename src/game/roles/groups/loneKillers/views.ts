/*
 * Pairs each lone killer with its views, under the keys used in the state table. The order of
 * entries follows the imports, and a new role needs both an import and an entry.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {arsonist} from '~/game/roles/arsonist/views'
import {astronomer} from '~/game/roles/astronomer/views'
import {blight} from '~/game/roles/blight/views'
import {bomber} from '~/game/roles/bomber/views'
import {cannibal} from '~/game/roles/cannibal/views'
import {headlessHorseman} from '~/game/roles/headlessHorseman/views'
import {serialKiller} from '~/game/roles/serialKiller/views'
import {siren} from '~/game/roles/siren/views'

export const loneKillers: ViewTable = {
  arsonist,
  astronomer,
  blight,
  bomber,
  cannibal,
  headlessHorseman,
  serialKiller,
  siren,
}
