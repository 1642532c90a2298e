/** All roles, gathered from their groups. */
import type {Habit, ItemHabits} from '../bots/habits.ts'
import type {Cast} from '../engine/role.ts'
import {rowChat} from '../modes/rowChat.ts'
import {summonedBoss} from '../modes/summonedBoss.ts'
import {blockers} from './groups/blockers.ts'
import {chainedDeaths} from './groups/chainedDeaths.ts'
import {checks} from './groups/checks.ts'
import {dayWeapons} from './groups/dayWeapons.ts'
import {disguises} from './groups/disguises.ts'
import {items} from './groups/items.ts'
import {loneKillers} from './groups/loneKillers.ts'
import {protectors} from './groups/protectors.ts'
import {redirects} from './groups/redirects.ts'
import {reveals} from './groups/reveals.ts'
import {teams} from './groups/teams.ts'
import {theDead} from './groups/theDead.ts'
import {visits} from './groups/visits.ts'
import {voteChangers} from './groups/voteChangers.ts'

/**
 * Flattens the groups into the tables that the server looks things up in: roles by id, rules, and
 * the habits of bots. All of it is built once, when the module loads, so a mistake in the lists
 * shows at start and not during a game. The order of the groups carries over to the roles and the
 * rules.
 */
const groups = [
  checks,
  disguises,
  visits,
  protectors,
  blockers,
  theDead,
  items,
  dayWeapons,
  reveals,
  voteChangers,
  teams,
  loneKillers,
  chainedDeaths,
  redirects,
]
const roles = groups.flatMap(group => group.roles)

export const cast: Cast = Object.fromEntries(roles.map(role => [role.id, role]))
// Object.fromEntries keeps one entry per id, so a repeated id shows as a shortfall: 20 roles with
// one id used twice give 19 keys.
if (Object.keys(cast).length < roles.length) throw new Error('A role is listed twice')

/**
 * A group may leave out its rules. The two modes come after the rules of all groups.
 */
export const rules = [...groups.flatMap(group => group.rules ?? []), rowChat, summonedBoss]
/**
 * Object.assign skips undefined, so a group needs no habits. For a role named in two groups, the
 * later one counts.
 */
export const habits: {readonly [role: string]: Habit | undefined} = Object.assign(
  {},
  ...groups.map(group => group.habits),
)
export const itemHabits: ItemHabits = Object.assign({}, ...groups.map(group => group.itemHabits))
/** What can be dealt. The villager and the werewolf need no code of their own. */
export const playedRoles: readonly string[] = ['villager', 'werewolf', ...Object.keys(cast)]
