/** Roles that check players and learn a result. */
import * as analyst from '~/game/roles/analyst/state'
import * as auraSeer from '~/game/roles/auraSeer/state'
import * as detective from '~/game/roles/detective/state'
import * as evilDetective from '~/game/roles/evilDetective/state'
import * as gambler from '~/game/roles/gambler/state'
import type {StateTable} from '~/game/roles/kit/role'
import * as preacher from '~/game/roles/preacher/state'
import * as pumpkinOracle from '~/game/roles/pumpkinOracle/state'
import * as seer from '~/game/roles/seer/state'
import * as seerApprentice from '~/game/roles/seerApprentice/state'
import * as spy from '~/game/roles/spy/state'

/**
 * The role checks take their role names from these keys, so an override such as `seerApprentice`
 * must match one exactly. `satisfies` keeps the keys exact, where an annotation with StateTable
 * could lose them.
 */
export const checks = {
  seer,
  auraSeer,
  seerApprentice,
  detective,
  evilDetective,
  analyst,
  spy,
  preacher,
  gambler,
  pumpkinOracle,
} satisfies StateTable
