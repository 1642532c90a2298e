/** What the game servers tell without a game: what can be played, and where friends play. */
import {core, everyGameServer, game, maybe, optional, orNothing, ServerError, withArgs} from '~/base/http/requests'
import {isGameServer} from '~/base/http/serverUrls'
import {flag, from, isPlain, list, number, record, text} from '~/base/record'
import {GameIdsOfPlayers, GameModeTexts, ReservedHeroGame, RunningGame} from '~/core/records/answers'
import type {ById} from '~/core/records/byId'
import {FriendGameInvitation} from '~/friends/records/gameInvitation'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {ActiveGameModes} from '~/play/records/activeGameModes'

/**
 * Names the one game server that a call is meant for. Methods with further arguments split it off
 * with a rest pattern: `gameId` or `playerIds` go into the request, and what is left in `at` goes
 * to `there`.
 */
export interface There {
  readonly gameServerUrl: string
}
/** The game server that is asked; the account's token goes to no other address. */
export const there = ({gameServerUrl}: There) => {
  // Checked before a request is built, so an unknown address is never contacted. The error is a
  // `ServerError` with code 400, which callers can handle like a refusal. `there` throws at once,
  // but the methods below call it inside async functions, so their callers get a rejected promise.
  if (!isGameServer(gameServerUrl)) throw new ServerError(400, `${gameServerUrl} is no game server`)
  return game.at(gameServerUrl)
}
const withClientId = {withClientId: true}
/** An answer without a game means that there is none. */
const ifAny = <T extends {readonly gameId: string | undefined}>(type: new (object?: object) => T) =>
  maybe({read: (answer: unknown) => (isPlain(answer) && answer.gameId ? new type(answer) : undefined)})
class PasswordPresence extends record({hasPassword: flag}) {}
class Running extends record({running: flag}) {}

/**
 * Requests without a server of the caller's choice are built once, when the module loads. The
 * others are built within the call, because the address is known only then; the second pair of
 * brackets at their end sends them.
 */
export const games = {
  getActiveGameModes: game.get(
    '/api/public/activeGameModes/v2',
    {},
    withArgs((answer, {roleIconsById}: {readonly roleIconsById?: ById<RoleIcon> | undefined}) => ActiveGameModes.fromObject(answer, roleIconsById)),
    {withClientId: true, tries: 3},
  ),
  /** Nothing when the mode has no texts: it keeps those it has. */
  getLocalizedGameModeStrings: core.get('/roleRotation/funGameMode/{gameModeId}', {gameModeId: text}, orNothing(GameModeTexts), {withClientId: true, tries: 3}),

  loadGameInvitations: async (at: There) =>
    there(at).get(
      '/api/public/game/friends/invitations',
      {},
      {
        // Entries that are not plain objects are dropped, so one bad entry does not cost the
        // player the others. An answer that is no array gives undefined instead of an empty list,
        // which would read as "no invitations". The address is the one that was asked; as it is
        // written after the spread, it wins over a field of the same name in the answer.
        read: answer =>
          Array.isArray(answer)
            ? answer.filter(isPlain).map(
                invitation =>
                  new FriendGameInvitation({
                    ...invitation,
                    gameIdAndServerUrl: {gameId: invitation.gameId, serverUrl: at.gameServerUrl},
                  }),
              )
            : undefined,
      },
      withClientId,
    )(),
  getGameIdsOfPlayers: async ({playerIds, ...at}: There & {readonly playerIds: readonly string[]}) =>
    there(at).post('/api/public/game/idsOfPlayers', {playerIds: list(text)}, GameIdsOfPlayers)({playerIds}),
  checkIfGameHasPassword: async ({gameId, ...at}: There & {readonly gameId: string}) =>
    there(at).get('/api/public/game/customGames/checkPasswordPresence', {gameId: text}, PasswordPresence, withClientId)({gameId}),
  // Both `{}` and `{gameId: ''}` are read as undefined, since `ifAny` wants a plain object with a
  // non-empty id before it builds a `RunningGame`.
  isInGame: async (at: There) => there(at).get('/api/public/game/mine', {}, ifAny(RunningGame))(),
  isGameRunning: async ({gameId, ...at}: There & {readonly gameId: string}) =>
    there(at).get('/api/public/game/{gameId}/running', {gameId: text}, maybe(Running))({gameId}),

  // The caller's `gameModes` is tied to the name `gameMode` in the request by `from`; the other
  // two fields keep their names. Without a reserved game the reader gives undefined, as in
  // `isInGame`.
  queryHeroGame: async ({
    gameModes,
    playerId,
    seasonSkill,
    ...at
  }: There & {readonly gameModes: readonly string[]; readonly playerId: string; readonly seasonSkill: number}) =>
    there(at).get(
      '/api/public/reserveHeroGame',
      {gameModes: from('gameMode', list(text)), playerId: text, seasonSkill: number},
      ifAny(ReservedHeroGame),
      withClientId,
    )({gameModes, playerId, seasonSkill}),
  /** Every server is told: the reservation does not say where it was made. */
  cancelHeroGameReservation: async ({gameId, suiciderId}: {readonly gameId: string; readonly suiciderId: string}) => {
    // Makes a request of its own for each address it is handed, with the same two ids. It goes
    // past `there`, because these addresses come from `everyGameServer` and not from a caller.
    await everyGameServer(address =>
      game.at(address).post('/api/public/cancelHeroGameReservation', {gameId: text, suiciderId: optional(text)})({gameId, suiciderId}),
    )
  },
}
