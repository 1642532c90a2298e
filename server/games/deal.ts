/** Which roles a game is played with, and who gets which. */
import type {RoleId} from '~/game/protocol/kit'
import type {Random} from './engine/random.ts'
import {isRole, isWerewolfRole} from './engine/seat.ts'
import {playedRoles} from './roles/cast.ts'

/** What the app has a side for: only these are dealt to people. */
export const ROLES_FOR_PEOPLE: readonly string[] = [
  'villager',
  'werewolf',
  'seer',
  'doctor',
  'bodyguard',
  'witch',
  'forger',
  'time-traveler',
  'jailer',
  'gunner',
]

/** In the order in which they come in: the bigger the village, the more of them. A place with several takes one of them. */
const places: readonly (readonly RoleId[])[] = [
  ['seer'],
  ['werewolf'],
  ['doctor'],
  ['villager'],
  ['werewolf'],
  ['bodyguard'],
  ['villager'],
  ['villager'],
  ['gunner', 'priest', 'mayor'],
  ['werewolf'],
  ['aura-seer', 'villager'],
  ['medium', 'villager'],
  ['fool', 'headhunter', 'villager'],
  ['villager'],
  ['witch', 'cursed-human', 'villager'],
  ['alpha-werewolf', 'werewolf'],
  ['villager'],
  ['villager'],
  ['doctor'],
  ['werewolf'],
  ['villager'],
  ['priest', 'gunner'],
  ['villager'],
  ['serial-killer', 'fool'],
  ['werewolf'],
]

/** The roles of the settings, as far as they can be played here; the rest of the seats are filled with the usual ones. */
export function rolesFor(seats: number, wished: readonly string[], random: Random): RoleId[] {
  const known = wished.filter(isRole).map(role => (playedRoles.includes(role) ? role : standIn(role)))
  const usual = places.map(place => random.pick(place)!)
  return [...known, ...usual.slice(known.length)].slice(0, seats)
}
const standIn = (role: RoleId): RoleId => (isWerewolfRole(role) ? 'werewolf' : 'villager')

export interface Wish {
  readonly seat: number
  readonly role?: string | undefined
}
/** `people` are the seats of those who get only what the app has a side for, unless they have wished for a role. */
export function deal(
  roles: readonly RoleId[],
  people: readonly Wish[],
  random: Random,
  forPeople = ROLES_FOR_PEOPLE,
): RoleId[] {
  const left = random.shuffle(roles)
  const dealt: RoleId[] = []
  const take = (fits: (role: RoleId) => boolean) => left.splice(Math.max(0, left.findIndex(fits)), 1)[0]!
  for (const {seat, role} of people)
    if (isRole(role)) {
      // A role that is not in the game takes the place of a plain one of its side.
      take(left.includes(role) ? other => other === role : other => other === standIn(role))
      dealt[seat] = role
    }
  for (const {seat} of people) dealt[seat] ??= take(role => forPeople.includes(role))
  for (let seat = 0; seat < roles.length; seat++) dealt[seat] ??= left.pop()!
  return dealt
}
