/** Roles that hand out items. */
import type {StateTable} from '~/game/roles/kit/role'
import * as baker from '~/game/roles/baker/state'
import * as forger from '~/game/roles/forger/state'
import * as fortuneTeller from '~/game/roles/fortuneTeller/state'
import * as pumpkinDealer from '~/game/roles/pumpkinDealer/state'
import * as rainmaker from '~/game/roles/rainmaker/state'

/**
 * Fixes the keys that the group's check uses for its options, such as forger and fortuneTeller;
 * satisfies keeps them exact while checking each module.
 */
export const items = {
  forger,
  fortuneTeller,
  baker,
  rainmaker,
  pumpkinDealer,
} satisfies StateTable
