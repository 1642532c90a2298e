/*
 * Gathers the views of seven roles under the keys of the theDead state table.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {conjuror} from '~/game/roles/conjuror/views'
import {easterBunny} from '~/game/roles/easterBunny/views'
import {ferryman} from '~/game/roles/ferryman/views'
import {medium} from '~/game/roles/medium/views'
import {pumpkinKing} from '~/game/roles/pumpkinKing/views'
import {ritualist} from '~/game/roles/ritualist/views'
import {santa} from '~/game/roles/santa/views'

/**
 * Nothing here ties the keys to states.ts, so a role added there has to be added here by hand.
 */
export const theDead: ViewTable = {
  medium,
  conjuror,
  ritualist,
  ferryman,
  santa,
  easterBunny,
  pumpkinKing,
}
