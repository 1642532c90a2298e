/** Roles in the order of their teams, seen from one team. */
import {ALL_ROLES} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {Team, type TeamId} from '~/roles/records/team'

const {SOLO_TEAMS, VOTING_TEAMS, OTHER_TEAMS} = Team
const WEREWOLVES: readonly TeamId[] = ['WEREWOLF', 'RANDOM_WEREWOLF']
const DEFAULT: readonly TeamId[] = [
  'VILLAGER',
  'RANDOM_VILLAGER',
  ...OTHER_TEAMS,
  ...WEREWOLVES,
  ...VOTING_TEAMS,
  ...SOLO_TEAMS,
  'RANDOM',
]

/** Who comes before everybody else; the rest keeps the usual order. */
function front(team: TeamId | undefined): readonly TeamId[] {
  if (team === 'WEREWOLF') return WEREWOLVES
  if (team === 'RANDOM') return [team]
  if (team && VOTING_TEAMS.includes(team)) return [team, ...VOTING_TEAMS]
  return team && SOLO_TEAMS.includes(team) ? [team] : []
}

/** Each team with its rank, the lowest first. */
export const getTeamSorting = (team?: TeamId): ReadonlyMap<TeamId, number> =>
  new Map([...new Set([...front(team), ...DEFAULT])].map((each, rank) => [each, rank]))

const positions = new Map(ALL_ROLES.map((role, position) => [role, position]))

/**
 * Sorts the given list itself and returns it; with `keepFirst` it returns a new list whose first role stays where it is.
 * Roles made by players come first in their team. Teams without a rank follow the lurkers.
 */
export function sortByTeam(roles: readonly Role[], team?: TeamId, keepFirst = false): readonly Role[] {
  if (roles === ALL_ROLES) {
    if (team === 'VILLAGER' && !keepFirst) return roles
    throw new Error(
      'The catalogue cannot be sorted in place. Sort a copy, made where the data is computed and not while drawing.',
    )
  }
  const ranks = getTeamSorting(team)
  const rank = (role: Role) => ranks.get(role.team) ?? ranks.get('LURKER')! + 0.5
  const compare = (a: Role, b: Role) => rank(a) - rank(b) || (positions.get(a) ?? -1) - (positions.get(b) ?? -1)
  return keepFirst ? [...roles.slice(0, 1), ...roles.slice(1).sort(compare)] : (roles as Role[]).sort(compare)
}
