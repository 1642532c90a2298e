/** Roles with a team of their own or private messages. */
import * as accomplice from '~/game/roles/accomplice/state'
import * as alphaWerewolf from '~/game/roles/alphaWerewolf/state'
import * as bandit from '~/game/roles/bandit/state'
import * as headhunter from '~/game/roles/headhunter/state'
import * as instigator from '~/game/roles/instigator/state'
import type {StateTable} from '~/game/roles/kit/role'
import * as lurker from '~/game/roles/lurker/state'
import * as sectLeader from '~/game/roles/sectLeader/state'
import * as soulbinder from '~/game/roles/soulbinder/state'

/**
 * Each import takes a whole state module, so whatever a role's state file exports is reachable
 * under its key. satisfies checks the table against StateTable and still keeps the exact type of
 * each entry.
 */
export const teams = {
  accomplice,
  alphaWerewolf,
  bandit,
  headhunter,
  instigator,
  lurker,
  sectLeader,
  soulbinder,
} satisfies StateTable
