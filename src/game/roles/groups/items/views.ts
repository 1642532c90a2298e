/*
 * Maps each item-giving role to its views, with the keys of the state table. The named imports
 * must equal those keys, because the table uses shorthand.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {baker} from '~/game/roles/baker/views'
import {forger} from '~/game/roles/forger/views'
import {fortuneTeller} from '~/game/roles/fortuneTeller/views'
import {pumpkinDealer} from '~/game/roles/pumpkinDealer/views'
import {rainmaker} from '~/game/roles/rainmaker/views'

export const items: ViewTable = {
  forger,
  fortuneTeller,
  baker,
  rainmaker,
  pumpkinDealer,
}
