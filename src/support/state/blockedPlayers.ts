/** Whom the player has blocked: chats mask what they write, and the profile offers to unblock them. */
import {select, slice, update} from '~/base/store'
import type {BlockedPlayer} from '~/support/records/blockedPlayer'

const blocked = slice('blocked-players')
/** As the server has told it; nothing until it has. */
const KEY_BLOCKED_PLAYERS = blocked.key<readonly BlockedPlayer[]>('blocked-players')
const NOBODY: readonly string[] = []
/** Those whom the server is just unblocking. If it refuses, they are back in the list by themselves. */
const KEY_LEAVING = blocked.key('leaving', NOBODY)

export const SET_BLOCKED_PLAYERS = blocked.sets('SET_BLOCKED_PLAYERS', {blockedPlayers: KEY_BLOCKED_PLAYERS})
export const blockedPlayerLeaves = blocked.on<{id: string; leaves: boolean}>(
  'BLOCKED_PLAYER_LEAVES',
  (state, {id, leaves}) =>
    update(state, KEY_LEAVING, ids => (leaves ? [...ids, id] : ids.filter(other => other !== id))),
)

const blockedPlayers = select([KEY_BLOCKED_PLAYERS, KEY_LEAVING], (players, leaving) =>
  leaving.length ? players?.filter(({id}) => !leaving.includes(id)) : players,
)
export const blockedPlayersSelectors = {
  blockedPlayers,
  /** The same set as long as the list is the same: chats compare it before they draw again. */
  blockedPlayerIdsAsSet: select(
    [blockedPlayers],
    (players): ReadonlySet<string> => new Set(players?.map(({id}) => id)),
  ),
}
