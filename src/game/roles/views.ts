/** The views of every role. */
import {blockers} from '~/game/roles/groups/blockers/views'
import {chainedDeaths} from '~/game/roles/groups/chainedDeaths/views'
import {checks} from '~/game/roles/groups/checks/views'
import {dayWeapons} from '~/game/roles/groups/dayWeapons/views'
import {disguises} from '~/game/roles/groups/disguises/views'
import {items} from '~/game/roles/groups/items/views'
import {loneKillers} from '~/game/roles/groups/loneKillers/views'
import {protectors} from '~/game/roles/groups/protectors/views'
import {redirects} from '~/game/roles/groups/redirects/views'
import {reveals} from '~/game/roles/groups/reveals/views'
import {teams} from '~/game/roles/groups/teams/views'
import {theDead} from '~/game/roles/groups/theDead/views'
import {visits} from '~/game/roles/groups/visits/views'
import {voteChangers} from '~/game/roles/groups/voteChangers/views'
import type {ViewTable} from '~/game/roles/kit/role'

/**
 * Merges the group tables into one lookup. Where two groups hold the same key, the later spread
 * silently wins: a key in both checks and redirects would take its views from redirects. Keep each
 * role in a single group. A role added to a group listed here needs no change, while a new group
 * needs its own spread.
 */
export const views: ViewTable = {
  ...checks,
  ...disguises,
  ...visits,
  ...protectors,
  ...blockers,
  ...theDead,
  ...items,
  ...dayWeapons,
  ...reveals,
  ...voteChangers,
  ...teams,
  ...loneKillers,
  ...chainedDeaths,
  ...redirects,
}
