/*
 * Gathers the view objects of the checking roles into one table, with the same ten keys as the
 * state table.
 */
import {analyst} from '~/game/roles/analyst/views'
import {auraSeer} from '~/game/roles/auraSeer/views'
import {detective} from '~/game/roles/detective/views'
import {evilDetective} from '~/game/roles/evilDetective/views'
import {gambler} from '~/game/roles/gambler/views'
import type {ViewTable} from '~/game/roles/kit/role'
import {preacher} from '~/game/roles/preacher/views'
import {pumpkinOracle} from '~/game/roles/pumpkinOracle/views'
import {seer} from '~/game/roles/seer/views'
import {seerApprentice} from '~/game/roles/seerApprentice/views'
import {spy} from '~/game/roles/spy/views'

/**
 * Only fitting ViewTable is checked here; agreement with the keys of the state table has to be
 * kept by hand.
 */
export const checks: ViewTable = {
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
}
