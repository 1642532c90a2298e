/** A friend asks the player into a game. */
import {any, one, record, text} from '~/base/record'

/** Where a game runs: there are several game servers. */
export class GameIdAndServerUrl extends record({gameId: text, serverUrl: text}) {}

export class FriendGameInvitation extends record({
  gameIdAndServerUrl: one(GameIdAndServerUrl),
  hostPlayerId: text,
  hostPlayerUsername: text,
  targetPlayerId: text,
  invitationTimestamp: any<string | number>(),
  gameMode: text,
  password: text,
  gameName: text,
}) {}
