/** What follows from the roles and times that a host has chosen. */
import {config} from '~/base/config'
import {isPlain, list, text, type PlainObject} from '~/base/record'
import {findRoleById} from '~/roles/records/all'
import {builtInRoles} from '~/roles/records/builtInRoles'
import type {Random} from './engine/random.ts'
import {playedRoles} from './roles/cast.ts'

const MIN_SECONDS = {nightDurationInMs: 15, dayDiscussionDurationInMs: 20, dayVotingDurationInMs: 15}
const PHASE_NAMES = {
  nightDurationInMs: 'common_night',
  dayDiscussionDurationInMs: 'game_discussion',
  dayVotingDurationInMs: 'game_voting',
}
const MOST_OF_ONE_ROLE = 3
const PLAIN_ROLES = ['villager', 'werewolf']
const idsIn = (value: unknown) => list(text).read(value) ?? []

/** What a place can become: a random role's candidates, or the role itself. */
function candidatesFor(id: string, setup: PlainObject): readonly string[] {
  const own =
    Array.isArray(setup.customRandomRoles) && setup.customRandomRoles.filter(isPlain).find(role => role.id === id)
  if (own) return idsIn(own.roles)
  const all: readonly string[] | undefined = builtInRoles.randomRoleMapping[id]
  if (!all) return [id]
  const allowed = all.filter(role => !idsIn(setup.randomRolesExcludedRoles).includes(role))
  return allowed.length ? allowed : all
}

/** The setup's roles with every random one drawn, as far as possible without repeating one. */
export function drawRoles(setup: PlainObject, random: Random) {
  const roles = [...idsIn(setup.roles)]
  roles.forEach((id, place) => {
    const candidates = candidatesFor(id, setup)
    const isFree = (role: string) => !(config.customGamesRolesOnlyOnceAllowed.includes(role) && roles.includes(role))
    if (candidates[0] === id) return
    const allowed = candidates.filter(role => playedRoles.includes(role) && isFree(role))
    const unused = allowed.filter(role => !roles.includes(role))
    roles[place] = random.pick(unused.length ? unused : allowed) ?? candidates[0] ?? 'villager'
  })
  return roles
}

/** By seat: what the random place that gave the role could also have given; undefined for a place that was no surprise. */
export function possibleRandomRoles(dealt: readonly string[], drawn: readonly string[], setup: PlainObject) {
  const places = idsIn(setup.roles).map((id, place) => ({role: drawn[place], candidates: candidatesFor(id, setup)}))
  return dealt.map(role => {
    const drawnAt = places.findIndex(each => each.role === role)
    // A person's wish can have changed what was drawn.
    const place = drawnAt < 0 ? places.findIndex(({candidates}) => candidates.includes(role)) : drawnAt
    if (place < 0) return undefined
    const [{candidates}] = places.splice(place, 1) as [(typeof places)[number]]
    return candidates.length > 1 ? candidates : undefined
  })
}

interface XpReason {
  readonly key: string
  readonly args?: readonly (string | number)[]
}
/** Why a setup earns no experience; empty when it does. Arguments may be keys of the app's texts. */
export function xpDisabledReasons(setup: PlainObject): XpReason[] {
  const roles = idsIn(setup.roles)
  const countOf = (team: string) =>
    roles.filter(id => candidatesFor(id, setup).every(role => findRoleById(role)?.team === team)).length
  const reasons: XpReason[] = []
  if (roles.length < config.minPlayerCount)
    reasons.push({key: 'custom_games_xp_few_roles', args: [config.minPlayerCount]})
  const werewolves = countOf('WEREWOLF')
  if (!werewolves) reasons.push({key: 'custom_games_xp_no_werewolf'})
  if (werewolves * 3 > roles.length) reasons.push({key: 'custom_games_xp_many_werewolves'})
  if (countOf('VILLAGER') * 2 < roles.length) reasons.push({key: 'custom_games_xp_few_villagers'})
  const repeated = [...new Set(roles)].filter(
    id =>
      !PLAIN_ROLES.includes(id) &&
      candidatesFor(id, setup)[0] === id &&
      roles.filter(other => other === id).length > MOST_OF_ONE_ROLE,
  )
  if (repeated.length) {
    const names = repeated.map(id => findRoleById(id)?.nameKey).join(',')
    reasons.push({key: 'custom_games_xp_repeated_roles', args: [names, MOST_OF_ONE_ROLE]})
  }
  for (const phase of Object.keys(MIN_SECONDS) as (keyof typeof MIN_SECONDS)[])
    if (Number(setup[phase]) < MIN_SECONDS[phase] * 1000)
      reasons.push({key: 'custom_games_xp_short_phase', args: [PHASE_NAMES[phase], MIN_SECONDS[phase]]})
  return reasons
}
