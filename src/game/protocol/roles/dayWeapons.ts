/** Roles that kill by day. */
import {command, count, day, event, id, ids, kept, optional, state, toHolder, yes} from '~/game/protocol/kit'

/**
 * Pairs the state of each role that kills by day, such as remaining shots, chosen targets and days
 * of use, with the commands that spend them in the table below. The server's side reports counts
 * and days, and the commands carry at most one player and never a count.
 * 'alchemist-potion-received' has no payload, so it tells of a potion without its colour or giver.
 */
export const events = {
  'gunner-state': state('gunner', {shotsRemaining: count, lastBulletUsedOnDay: day}),
  'priest-state': state('priest', {holyWaters: count}),
  'marksman-state': state('marksman', {bullets: count, targetPlayerId: id, active: yes, day}),
  'vigilante-state': state('vigilante', {bullets: kept(count), reveals: kept(count), shootDay: kept(day), revealDay: kept(day)}),
  'grave-robber-state': state('grave-robber', {targetPlayerId: id}),
  'alchemist-state': state('alchemist', {greenTargetId: id, redTargetId: id, redOwners: ids}),
  'alchemist-potion-received': toHolder(event('alchemist')),
  'bully-state': state('bully', {rockCount: count, killsCount: count, concussedPlayerIds: ids, rockThrowDay: day}),
  'judge-state': state('judge', {hammerCount: count, targetPlayerId: id}),
  'party-wolf-state': state('party-wolf', {lastKillDay: day, resetDaily: yes}),
}

/**
 * The marksman works in two steps: 'marksman-mark' names the target and may be sent without one,
 * then 'marksman-shoot' carries no player and relies on the mark. The vigilante's two commands,
 * like the alchemist's two, have identical payloads, so the name alone decides which ability is
 * used.
 */
export const commands = {
  'gunner-shoot': command('gunner', {playerId: id}),
  'priest-throw-holy-water': command('priest', {playerId: id}),
  'marksman-mark': command('marksman', {playerId: optional(id)}),
  'marksman-shoot': command('marksman'),
  'vigilante-shoot': command('vigilante', {playerId: id}),
  'vigilante-reveal': command('vigilante', {playerId: id}),
  'alchemist-give-green-potion': command('alchemist', {playerId: id}),
  'alchemist-give-red-potion': command('alchemist', {playerId: id}),
  'bully-throw-rock': command('bully', {playerId: id}),
  'judge-select': command('judge', {playerId: id}),
  'party-wolf-kill': command('party-wolf', {playerId: id}),
}
