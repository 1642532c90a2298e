/** What the core server knows of a table: who plays there, who is invited, and which seats wait for a hero. */
import {tables as registry} from '../core/gameModes.ts'
import type {World} from '../world.ts'
import type {Table} from './table.ts'
import type {Member, ServerName} from './types.ts'

/**
 * A missing member and one with a negative gridIdx both count as not seated.
 */
const isSeated = (member: Member | undefined) => !!member && member.gridIdx >= 0
/**
 * Before its game starts a table has no game, and is open until it is closed.
 */
const isOpen = (table: Table) => !table.isClosed && !table.game?.isOver

/**
 * Sittings are keyed by player, so each has at most one. Stale ones are deleted only if they carry
 * this table's gameId: somebody who left and now sits elsewhere keeps the newer entry.
 */
function publishSittings(world: World, server: ServerName, table: Table) {
  const {id: gameId, gameMode, game, members} = table
  const {sittings} = registry(world)
  for (const [id, sitting] of sittings)
    if (sitting.gameId === gameId && !(isOpen(table) && isSeated(members.get(id)))) sittings.delete(id)
  if (!isOpen(table)) return
  for (const member of members.values()) {
    if (!isSeated(member)) continue
    const {person} = member
    const seat = game?.seatOf(person.id)
    // Without a seat in a game, a member counts as alive and the role is left out.
    sittings.set(person.id, {
      gameId,
      gameMode,
      server,
      isAlive: seat?.isAlive ?? true,
      ...(seat && {role: seat.role}),
      ...(table.status === 'drafting' && {isDrafting: true}),
    })
  }
}

function publishInvitations(world: World, server: ServerName, table: Table) {
  const {id: gameId, gameMode, host, password, settings} = table
  const {invitations} = registry(world)
  // Changed in place, as the registry's array is shared. This game's invitations are dropped
  // before the check below, so a table that closes or leaves the lobby ends up with none.
  invitations.splice(0, invitations.length, ...invitations.filter(invitation => invitation.gameId !== gameId))
  const hostPlayerUsername = host && table.members.get(host)?.person.username
  if (!isOpen(table) || !table.isInLobby || !host || !hostPlayerUsername) return
  for (const targetPlayerId of table.invited)
    invitations.push({
      gameId,
      gameMode,
      server,
      hostPlayerId: host,
      hostPlayerUsername,
      targetPlayerId,
      invitationTimestamp: world.now(),
      ...(password !== undefined && {password}),
      ...(typeof settings.name === 'string' && {gameName: settings.name}),
    })
}

/** A seat that is still free keeps its place in the queue. */
function publishHeroSeats(world: World, server: ServerName, table: Table) {
  const {id: gameId, gameMode, game} = table
  const {heroSeats} = registry(world)
  // An empty list here makes the first loop below withdraw every seat this table had published.
  const seats = game && isOpen(table) && table.kind === 'match' ? game.seats : []
  const fledIds = seats.filter(({hasFled}) => hasFled).map(({id}) => id)
  // A copy, so that splicing heroSeats does not disturb the loop. If A and B were published and B
  // and C have fled now, A goes, B stays where it is and C joins at the end.
  const published = heroSeats.filter(seat => seat.gameId === gameId)
  for (const seat of published) if (!fledIds.includes(seat.playerId)) heroSeats.splice(heroSeats.indexOf(seat), 1)
  for (const playerId of fledIds)
    if (!published.some(seat => seat.playerId === playerId)) heroSeats.push({gameId, playerId, gameMode, server})
}

/**
 * Call it again after any change: each step brings its own list in line with the table, and none
 * reads what another writes.
 */
export function publishTable(world: World, server: ServerName, table: Table) {
  publishSittings(world, server, table)
  publishInvitations(world, server, table)
  publishHeroSeats(world, server, table)
}
