/*
 * Describes the requests for custom games, each with its path, the form of its parameters and the
 * reader of its answer. Roles and purchases go to the core server. Listing games, reading settings
 * and checking a password build their request anew on each call, because the caller names the game
 * server.
 */
import {core, game, orNothing, type AtGameServer, gameServer} from '~/base/http/requests'
import {any, flag, isPlain, list, number, one, record, text} from '~/base/record'
import type {ById} from '~/core/records/byId'
import {CustomGameOverview, CustomGameRole, CustomGameXpDisabledReason, GameSettings} from '~/customgames/records'
import type {RoleIcon} from '~/inventory/records/roleIcon'

const withClientId = {withClientId: true}
/**
 * The icons come with the call because the readers hand them on to the records they build.
 */
type WithIcons = AtGameServer & {readonly roleIcons: ById<RoleIcon> | undefined}
class PasswordCheck extends record({valid: flag}) {}

/**
 * Both claims answer with a list of texts, the same form in which the own role ids arrive.
 */
export const customGameApi = {
  getAllCustomGameRoles: core.get('/customGames/roles', {}, list(one(CustomGameRole))),
  getOwnCustomGameRoleIds: core.get('/customGames/ownRoles', {}, list(text)),
  claimCustomGamesWithGold: core.post('/customGames/claimWithGold', {}, list(text)),
  claimCustomGameRole: core.post('/customGames/claimRole', {roleId: text}, list(text)),

  // What is left in `at` picks the server; only the language is sent as a parameter. An answer
  // that is no plain object counts as a list without games.
  getCurrentCustomGames: async ({language, roleIcons, ...at}: WithIcons & {readonly language: string}) =>
    gameServer(at).get(
      '/api/public/game/custom',
      {language: text},
      orNothing({read: answer => CustomGameOverview.listedBy(at.gameServerUrl, isPlain(answer) ? answer.openGames : [], roleIcons)}),
      withClientId,
    )({language}),
  getCustomGameSettings: async ({gameId, roleIcons, ...at}: WithIcons & {readonly gameId: string}) =>
    gameServer(at).get(
      '/api/public/game/custom/settings',
      {gameId: text},
      {read: answer => GameSettings.fromObject(answer, roleIcons)},
      withClientId,
    )({gameId}),
  // The verdict is in `valid`, so an answer that arrives does not yet mean that the password fits.
  validateCustomGamePassword: async ({gameId, password, ...at}: AtGameServer & {readonly gameId: string; readonly password: string}) =>
    gameServer(at).get('/api/public/game/customGames/validatePassword', {gameId: text, password: text}, PasswordCheck, withClientId)({gameId, password}),
  validateCustomGameRoleSetupXp: game.post(
    '/api/public/game/customGames/validateRoleSetupXp',
    {
      roles: list(text),
      nightDurationInMs: number,
      dayDiscussionDurationInMs: number,
      dayVotingDurationInMs: number,
      randomRolesExcludedRoles: list(text),
      customRandomRoles: any<readonly object[]>(),
    },
    list(one(CustomGameXpDisabledReason)),
    {...withClientId, onlyReads: true},
  ),
}
