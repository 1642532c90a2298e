/** What can be played, and where the player has a seat. */
import {core, game, maybe, optional, orNothing, withArgs, everyGameServer, gameServer, type AtGameServer} from '~/base/http/requests'
import {from, isPlain, list, number, text} from '~/base/record'
import {GameModeTexts, RunningGame, ReservedHeroGame} from '~/core/records/answers'
import type {ById} from '~/core/records/byId'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {ActiveGameModes} from '~/play/records/activeGameModes'
const withClientId = {withClientId: true}
/** An answer without a game means that there is none. */
const ifAny = <T extends {readonly gameId: string | undefined}>(type: new (object?: object) => T) =>
  maybe({read: (answer: unknown) => (isPlain(answer) && answer.gameId ? new type(answer) : undefined)})

export const playApi = {
  getActiveGameModes: game.get(
    '/api/public/activeGameModes/v2',
    {},
    withArgs((answer, {roleIconsById}: {readonly roleIconsById?: ById<RoleIcon> | undefined}) => ActiveGameModes.fromObject(answer, roleIconsById)),
    withClientId,
  ),
  /** Nothing when the mode has no texts: it keeps those it has. */
  getLocalizedGameModeStrings: core.get(
    '/roleRotation/funGameMode/{gameModeId}',
    {gameModeId: text},
    orNothing(GameModeTexts, () => true),
    withClientId,
  ),
  isInGame: async (at: AtGameServer) => gameServer(at).get('/api/public/game/mine', {}, ifAny(RunningGame))(),

  queryHeroGame: async ({
    gameModes,
    playerId,
    seasonSkill,
    ...at
  }: AtGameServer & {readonly gameModes: readonly string[]; readonly playerId: string; readonly seasonSkill: number}) =>
    gameServer(at).get(
      '/api/public/reserveHeroGame',
      {gameModes: from('gameMode', list(text)), playerId: text, seasonSkill: number},
      ifAny(ReservedHeroGame),
      // It takes a seat, too.
      {withClientId: true, tries: 1},
    )({gameModes, playerId, seasonSkill}),
  /** Every server is told: the reservation does not say where it was made. */
  cancelHeroGameReservation: async ({gameId, suiciderId}: {readonly gameId: string; readonly suiciderId: string}) => {
    await everyGameServer(address =>
      game.at(address).post('/api/public/cancelHeroGameReservation', {gameId: text, suiciderId: optional(text)})({gameId, suiciderId}),
    )
  },
}
