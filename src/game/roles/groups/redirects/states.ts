/** Roles that redirect or undo. */
import type {StateTable} from '~/game/roles/kit/role'
import * as anarchist from '~/game/roles/anarchist/state'
import * as flagger from '~/game/roles/flagger/state'
import * as locksmith from '~/game/roles/locksmith/state'
import * as timeTraveler from '~/game/roles/timeTraveler/state'
import * as violinist from '~/game/roles/violinist/state'
import * as werewolfFan from '~/game/roles/werewolfFan/state'
import * as wolfSummoner from '~/game/roles/wolfSummoner/state'
import * as wolfTimeTraveler from '~/game/roles/wolfTimeTraveler/state'

/**
 * Entries are whole modules under camelCase keys, so timeTraveler here is the role that the
 * gallery calls time-traveler. The check's options for flagger, werewolfFan and wolfSummoner must
 * use these keys.
 */
export const redirects = {
  anarchist,
  flagger,
  locksmith,
  timeTraveler,
  violinist,
  werewolfFan,
  wolfSummoner,
  wolfTimeTraveler,
} satisfies StateTable
