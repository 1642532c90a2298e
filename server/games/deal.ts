/** Which roles a game is played with, and who gets which. */
import type {RoleId} from '~/game/protocol/kit'
import {roleIdOf} from '~/roles/records/catalogue'
import {drawRoles} from './customSetup.ts'
import type {Random} from './engine/random.ts'
import {isRole, isWerewolfRole, rowOf} from './engine/seat.ts'
import {alternativesOf, setups, type Setup} from './setups.ts'

/** The chosen roles first; the other seats get the setup's, and beyond its end the plain ones. */
export function rolesFor(seats: number, chosen: readonly string[], random: Random, setup: Setup = 'plain'): RoleId[] {
  const known = chosen.filter(isRole)
  const places = [...setups[setup], ...setups.plain.slice(setups[setup].length)]
  const usual = places.map(place => roleIdOf(random.pick(alternativesOf(place))!) as RoleId)
  return drawRoles({roles: [...known, ...usual.slice(known.length)].slice(0, seats)}, random) as RoleId[]
}

export interface Wish {
  readonly seat: number
  readonly role?: string | undefined
}

/** Where a wished role is not in the game, it takes the place of a plain one, or else of another of its side. */
function placeFor(wished: RoleId, roles: readonly RoleId[]) {
  const plain = isWerewolfRole(wished) ? 'werewolf' : 'villager'
  const ofTeam = (team: string) => roles.findIndex(role => rowOf(role).team === team)
  const places = [roles.indexOf(wished), roles.indexOf(plain), ofTeam(rowOf(wished).team), ofTeam('VILLAGER')]
  return places.find(place => place >= 0) ?? 0
}

export function deal(roles: readonly RoleId[], wishes: readonly Wish[], random: Random): RoleId[] {
  const left = random.shuffle(roles)
  const dealt: RoleId[] = []
  for (const {seat, role} of wishes)
    if (isRole(role)) {
      left.splice(placeFor(role, left), 1)
      dealt[seat] = role
    }
  for (let seat = 0; seat < roles.length; seat++) dealt[seat] ??= left.pop()!
  return dealt
}
