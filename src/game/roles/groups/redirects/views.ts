/*
 * Gathers the views of the redirecting roles under the keys of their state table, which has to be
 * extended together with this one whenever a role joins the group or leaves it.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {anarchist} from '~/game/roles/anarchist/views'
import {flagger} from '~/game/roles/flagger/views'
import {locksmith} from '~/game/roles/locksmith/views'
import {timeTraveler} from '~/game/roles/timeTraveler/views'
import {violinist} from '~/game/roles/violinist/views'
import {werewolfFan} from '~/game/roles/werewolfFan/views'
import {wolfSummoner} from '~/game/roles/wolfSummoner/views'
import {wolfTimeTraveler} from '~/game/roles/wolfTimeTraveler/views'

export const redirects: ViewTable = {
  anarchist,
  flagger,
  locksmith,
  timeTraveler,
  violinist,
  werewolfFan,
  wolfSummoner,
  wolfTimeTraveler,
}
