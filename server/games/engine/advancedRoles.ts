/**
 * During the reveal, a card offers advanced roles in place of the dealt one. The choice takes effect when the reveal
 * ends, and only then does the role start: trying one out tells the player nothing and changes nothing.
 */
import type {CommandPayload, PayloadOf} from '~/game/protocol/messages'
import type {Game} from './game.ts'
import {convert} from './identity.ts'
import {dealtRoleOf, type Seat} from './seat.ts'

export const advancedRolesOf = (game: Game, {hand}: Seat) => (game.day === 0 && hand.card?.advancedRoles) || []

/** The own role as its player is told it. */
export function ownRoleOf(game: Game, seat: Seat): PayloadOf<'game-own-role'> {
  const advancedRoles = advancedRolesOf(game, seat)
  const dealt = dealtRoleOf(seat)
  return advancedRoles.length ? {...dealt, role: seat.hand.pick ?? seat.role, advancedRoles} : dealt
}

export function autoPickAdvancedRoles(game: Game) {
  for (const seat of game.seats) {
    const offered = advancedRolesOf(game, seat)
    if (!offered.length || !seat.hand.card?.autoPicks) continue
    seat.hand.pick = game.random.pick(offered)!
    game.tell([seat], 'game-auto-picked-role', {role: seat.hand.pick})
  }
}

/** Without a role, the player keeps the dealt one. */
export function selectAdvancedRole(game: Game, self: Seat, {role}: CommandPayload<'select-advanced-role'>) {
  const offered = advancedRolesOf(game, self)
  const pick = offered.find(advanced => advanced === role)
  if (!offered.length || (role !== undefined && !pick)) return false
  self.hand.pick = pick
  return true
}

/** Ends the reveal for the seats that had a choice. */
export function takeAdvancedRoles(game: Game, seats: readonly Seat[]) {
  const listedRoles = [...game.settings.roles]
  for (const seat of seats) {
    const {pick} = seat.hand
    if (!pick) {
      game.roleOf(seat).onStart?.(game, seat)
      // A player who rejoined during the reveal may have been told an earlier choice.
      game.tell([seat], 'game-own-role', dealtRoleOf(seat))
      continue
    }
    if (listedRoles.includes(seat.role)) listedRoles[listedRoles.indexOf(seat.role)] = pick
    seat.originalRole = pick
    convert(game, seat, {role: pick})
  }
  if (listedRoles.every((role, place) => role === game.settings.roles[place])) return
  game.settings = {...game.settings, roles: listedRoles.sort()}
  game.tellAll('game-settings', {gameSettings: game.settings})
}
