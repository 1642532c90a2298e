/** Keeps the apps up to date: compares each viewer's view with what was last sent, and sends the difference. */
import type {PlainObject} from '~/base/record'
import type {ServerEvent} from '~/game/protocol/messages'
import type {Game} from './game.ts'
import {learnRole} from './identity.ts'
import {knowsTrueRole, playerFor, roleSeenBy, roleStateFor, votesSeenBy} from './view.ts'
import type {Votes} from './votes.ts'
import {recountVotes} from './voting.ts'

export interface Sent {
  /** By player id. */
  roles: Record<string, string | undefined>
  /** JSON, by event and by ballot. */
  readonly states: Map<string, string>
  readonly votes: Map<string, string>
}

function visibleRoles(game: Game, viewerId: string) {
  const viewer = game.seatOf(viewerId)
  return Object.fromEntries(game.seats.map(seat => [seat.id, roleSeenBy(game, viewer, seat)]))
}
function sentTo(game: Game, viewerId: string) {
  const sent = game.sent.get(viewerId) ?? {roles: visibleRoles(game, viewerId), states: new Map(), votes: new Map()}
  game.sent.set(viewerId, sent)
  return sent
}
/** After a message that has listed all players with their visible roles. */
export function markRolesSent(game: Game, viewerId: string) {
  sentTo(game, viewerId).roles = visibleRoles(game, viewerId)
}

function syncRoles(game: Game, viewerId: string) {
  const viewer = game.seatOf(viewerId)
  const {roles} = sentTo(game, viewerId)
  for (const seat of game.seats) {
    if (seat === viewer) continue
    // The app cannot be made to forget a role, so it stays known when either player leaves the team.
    if (viewer && knowsTrueRole(game, viewer, seat)) learnRole(viewer, seat)
    const roleId = roleSeenBy(game, viewer, seat)
    if (roleId && roleId !== roles[seat.id]) {
      // The app would show a second revealed role beside the first; only a whole player replaces it.
      if (roles[seat.id])
        game.tell([viewerId], 'game-player', {player: playerFor(game, viewer, seat), items: seat.person.items})
      else {
        const roleIconId = seat.person.roleIcons?.[roleId]
        game.tell([viewerId], 'game-role-revealed', {playerId: seat.id, roleId, roleIconId})
      }
    }
    roles[seat.id] = roleId
  }
}

/** An event that has dropped out of the view is sent once more, empty. `resend` also sends what has not changed. */
export function syncStates(game: Game, viewerId: string, resend: boolean) {
  const {states} = sentTo(game, viewerId)
  const view: PlainObject = roleStateFor(game, game.seatOf(viewerId))
  for (const event of new Set([...Object.keys(view), ...states.keys()])) {
    // Chats are sent line by line; their histories are for snapshots.
    if (event.endsWith('-chat-history')) continue
    const previous = states.get(event)
    const current = view[event]
    if (current === undefined && previous === undefined) continue
    const json = JSON.stringify(current ?? (previous!.startsWith('[') ? [] : {}))
    if (current === undefined) states.delete(event)
    else states.set(event, json)
    if (json === previous && !(resend && current)) continue
    game.tell([viewerId], event as ServerEvent, JSON.parse(json) as never)
  }
}

export function syncVotes(game: Game, viewerId: string, voting: Votes, resend = false) {
  const votes = votesSeenBy(game, viewerId, voting)
  if (!votes) return
  const sent = sentTo(game, viewerId).votes
  const json = JSON.stringify(votes)
  if (!resend && json === (sent.get(voting.id) ?? '{}')) return
  sent.set(voting.id, json)
  game.tell([viewerId], 'game-votes', {votings: {[voting.id]: votes}})
}

/** `resendTo`: viewers whose app may have changed its state by itself, after a command or at the start of a phase. */
export function sync(game: Game, resendTo: readonly string[] = []) {
  recountVotes(game)
  for (const viewerId of game.audience) {
    syncRoles(game, viewerId)
    syncStates(game, viewerId, resendTo.includes(viewerId))
    for (const voting of game.votings.values()) syncVotes(game, viewerId, voting)
  }
}
