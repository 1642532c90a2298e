/** The state of every role. Views have a table of their own, because they import the seat queries, which import this one. */
import {blockers} from '~/game/roles/groups/blockers/states'
import {chainedDeaths} from '~/game/roles/groups/chainedDeaths/states'
import {checks} from '~/game/roles/groups/checks/states'
import {dayWeapons} from '~/game/roles/groups/dayWeapons/states'
import {disguises} from '~/game/roles/groups/disguises/states'
import {items} from '~/game/roles/groups/items/states'
import {loneKillers} from '~/game/roles/groups/loneKillers/states'
import {protectors} from '~/game/roles/groups/protectors/states'
import {redirects} from '~/game/roles/groups/redirects/states'
import {reveals} from '~/game/roles/groups/reveals/states'
import {teams} from '~/game/roles/groups/teams/states'
import {theDead} from '~/game/roles/groups/theDead/states'
import {visits} from '~/game/roles/groups/visits/states'
import {voteChangers} from '~/game/roles/groups/voteChangers/states'

/**
 * Joins the groups into one table with the role's name as key. The views' names and the owners of
 * server events are looked up in these keys, so a role missing here has no state to go with its
 * views. Of two equal keys a spread silently keeps the later one, so a role belongs in one group
 * alone.
 */
export const states = {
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
