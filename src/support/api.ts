import {core} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {BlockedPlayer} from '~/support/records/blockedPlayer'

const playerId = {playerId: text}
const blockedPlayers = list(one(BlockedPlayer))

/** Every change of the list answers with the whole list. */
export const ApiClient = {
  getBlockedPlayers: core.get('/blockedPlayers', {}, blockedPlayers),
  addBlockedPlayer: core.put('/blockedPlayers/{playerId}', playerId, blockedPlayers),
  removeBlockedPlayer: core.delete('/blockedPlayers/{playerId}', playerId, blockedPlayers),
}
