/** Before a game: its lobby, the start, and the game that follows with the same people. */
import {any, oneOf} from '~/base/record'
import {command, count, event, id, ids, object, optional, plain, state, text, yes} from '~/game/protocol/kit'

export const refusals = ['banned', 'kicked', 'password', 'full', 'gone', 'outdated', 'closed', 'withdrawn', 'taken', 'level', 'gold', 'wins', 'locked'] as const
export type Refusal = (typeof refusals)[number]

export const lobbyEvents = {
  /** Still holds when the game has begun, though a snapshot may lack it: after the game the host opens the next one. */
  'lobby-info': {...state('lobby', {hostPlayerId: id, minWinCount: count}), ended: undefined},
  /** The vote to start early. */
  'lobby-start-voting': state('lobby', object({needed: count, votes: ids})),
  'lobby-next-game': state('lobby', object({kind: oneOf(['friends', 'custom']), gameId: id, serverUrl: text})),
  /** The server lets the player in no longer; it closes the connection. `error` tells more of a ban. */
  'lobby-refused': event('lobby', {reason: oneOf(refusals), error: optional(any())}),
}

export const lobbyCommands = {
  spectate: command('lobby', {spectate: yes}),
  'vote-to-start-game': command('lobby'),
  'start-game-by-host': command('lobby'),
  'update-avatar': command('lobby'),
  'change-seat': command('lobby', {gridIdx: count}),

  'friends-game-invite-player': command('lobby', {targetPlayerId: id}),
  'friends-game-cancel-invite-player': command('lobby', {targetPlayerId: id}),
  'friends-game-remove-invite': command('lobby', {targetPlayerId: id}),
  'friends-game-allow-others-to-invite': command('lobby', {allow: yes}),
  'friends-game-change-game-mode': command('lobby', {gameMode: id}),
  'friends-game-publish': command('lobby'),

  'custom-game-settings': command('lobby', {gameSettings: plain}),
  'custom-game-kick-player': command('lobby', {targetPlayerId: id}),
  'custom-game-leave-as-host': command('lobby'),
  'custom-game-play-again': command('lobby'),
}
