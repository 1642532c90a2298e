/** Roles that deal with the dead. */
import type {StateTable} from '~/game/roles/kit/role'
import * as conjuror from '~/game/roles/conjuror/state'
import * as easterBunny from '~/game/roles/easterBunny/state'
import * as ferryman from '~/game/roles/ferryman/state'
import * as medium from '~/game/roles/medium/state'
import * as pumpkinKing from '~/game/roles/pumpkinKing/state'
import * as ritualist from '~/game/roles/ritualist/state'
import * as santa from '~/game/roles/santa/state'

/**
 * satisfies checks the table without widening it, so the role keys stay known to the compiler.
 * check.test.ts uses such keys to name the roles that need flags.
 */
export const theDead = {
  medium,
  conjuror,
  ritualist,
  ferryman,
  santa,
  easterBunny,
  pumpkinKing,
} satisfies StateTable
