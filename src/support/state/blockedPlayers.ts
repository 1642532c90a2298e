/** Whom the player has blocked: chats mask what they write, and the profile offers to unblock them. */
import {optimistic} from '~/base/optimistic'
import {select, slice} from '~/base/store'
import type {BlockedPlayer} from '~/support/records/blockedPlayer'

const blocked = slice('blocked-players')
/** As the server has told it; nothing until it has. */
export const KEY_BLOCKED_PLAYERS = blocked.key<readonly BlockedPlayer[]>('blocked-players')
export const optimisticBlockedPlayers = optimistic(blocked, KEY_BLOCKED_PLAYERS)

export const blockedPlayersSet = blocked.sets('SET_BLOCKED_PLAYERS', {blockedPlayers: KEY_BLOCKED_PLAYERS})

export const blockedPlayers = optimisticBlockedPlayers.shown

/** The same set as long as the list is the same: chats compare it before they draw again. */
export const blockedPlayerIds = select(
  [blockedPlayers],
  (players): ReadonlySet<string> => new Set(players?.map(({id}) => id)),
)
