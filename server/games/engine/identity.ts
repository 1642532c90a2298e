/** What a player is, what checks see of them, and who gets to know it. */
import type {RoleId} from '~/game/protocol/kit'
import type {TeamId} from '~/roles/records/team'
import {traitOf} from './effects.ts'
import type {Game} from './game.ts'
import {dealtRoleOf, rowOf, type Seat} from './seat.ts'
import {visit} from './visits.ts'

/** What any check sees of a player. Checks never read `seat.role` or `seat.team`. */
export function appearanceOf(game: Game, seat: Seat) {
  const disguise = traitOf(game, seat, 'appearsAs')
  const role = disguise ?? seat.role
  const {team, aura} = rowOf(role)
  return {role, aura, team: disguise ? team : seat.team}
}
/** A check: visits the target and returns its appearance. */
export const inspect = (game: Game, self: Seat, target: Seat) => appearanceOf(game, visit(game, self, target))

/** From now on the viewer sees this role on the seat. */
export function learnRole(viewer: Seat, seat: Seat, role = seat.role) {
  viewer.knownRoles[seat.id] = role
}

/** Which mark the app puts on a seat that somebody else's ability has revealed. */
export type RevealMark = 'byAbility' | 'loudmouth' | 'vigilante' | 'rain'
/** Shows the role to everybody. */
export function reveal(game: Game, seat: Seat, {role = seat.role, mark}: {role?: RoleId; mark?: RevealMark} = {}) {
  if (mark) {
    game.state.revealed[mark] = [...(game.state.revealed[mark] ?? []), seat.id]
    game.tellAll('game-player-revealed', {playerId: seat.id, by: mark === 'byAbility' ? undefined : mark})
  }
  if (seat.shownRole === role) return
  seat.shownRole = role
  for (const sent of game.sent.values()) sent.roles[seat.id] = role
  game.tellAll('game-role-revealed', {playerId: seat.id, roleId: role, roleIconId: seat.person.roleIcons?.[role]})
  game.announce('game-role-shown', {...game.named(seat), 'player-role': role})
}

/** Changes the role (and with it the team), or only the team. The next sync introduces the new teammates to each other. */
export function convert(game: Game, seat: Seat, {role, team}: {readonly role?: RoleId; readonly team?: TeamId}) {
  seat.team = team ?? rowOf(role ?? seat.role).team
  if (!role) return
  seat.role = role
  game.tell([seat], 'game-own-role', dealtRoleOf(seat))
  const {global, onStart} = game.roleOf(seat)
  if (global && !game.rules.includes(global)) {
    game.rules.push(global)
    global.onStart?.(game)
  }
  onStart?.(game, seat)
}

/** The seats take the places that they occupy together, in this order. */
export function moveSeats(game: Game, seats: readonly Seat[]) {
  const places = seats.map(({gridIdx}) => gridIdx).sort((a, b) => a - b)
  seats.forEach((seat, index) => {
    seat.gridIdx = places[index]!
    game.tellAll('game-player-seat', {playerId: seat.id, gridIdx: seat.gridIdx})
  })
}
