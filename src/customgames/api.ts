import {core} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {CustomGameRole} from '~/customgames/records'

export const ApiClient = {
  getAllCustomGameRoles: core.get('/customGames/roles', {}, list(one(CustomGameRole))),
  getOwnCustomGameRoleIds: core.get('/customGames/ownRoles', {}, list(text)),
  claimCustomGamesWithGold: core.post('/customGames/claimWithGold', {}, list(text)),
}
