/*
 * Gathers the views of eight roles in one table, under the same keys that their state modules have
 * in states.ts.
 */
import {accomplice} from '~/game/roles/accomplice/views'
import {alphaWerewolf} from '~/game/roles/alphaWerewolf/views'
import {bandit} from '~/game/roles/bandit/views'
import {headhunter} from '~/game/roles/headhunter/views'
import {instigator} from '~/game/roles/instigator/views'
import type {ViewTable} from '~/game/roles/kit/role'
import {lurker} from '~/game/roles/lurker/views'
import {sectLeader} from '~/game/roles/sectLeader/views'
import {soulbinder} from '~/game/roles/soulbinder/views'

/**
 * The annotation gives readers the general ViewTable type, not the narrower type of a single role.
 */
export const teams: ViewTable = {
  accomplice,
  alphaWerewolf,
  bandit,
  headhunter,
  instigator,
  lurker,
  sectLeader,
  soulbinder,
}
