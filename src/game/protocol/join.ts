/** How a connection to a game server begins: the address, and what its query says of the player. */

export interface JoinQuery {
  /** The account's token, of whatever kind the account is. */
  readonly firebaseToken: string
  readonly gameId?: string
  readonly gameMode?: string
  readonly playWithFriends?: boolean
  readonly spectate?: boolean
  /** The player has a place in this game already. */
  readonly reconnect?: boolean
  readonly password?: string
  /** Whose seat a hero takes over. */
  readonly suiciderId?: string
  readonly randomAvatarSlot?: boolean
  readonly dodgeBlockedPlayers?: boolean
  readonly platform?: string
  readonly appVersionNumber?: number
}
export const PROTOCOL_VERSION = 1

/** A game server's base address has a path of its own, below which its sockets are: `/games/socket.io`. */
export function socketAddress(baseUrl: string) {
  const [, origin = baseUrl, path = ''] = /^(\w+:\/\/[^/]+)(\/.*?)?\/?$/.exec(baseUrl) ?? []
  return {origin, path: `${path}/socket.io`}
}
