import {core} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {BlockedPlayer} from '~/support/records/blockedPlayer'
import {SupportPin} from '~/support/records/supportPin'

const playerId = {playerId: text}
const blockedPlayers = list(one(BlockedPlayer))

export const supportApi = {
  getSupportPin: core.get('/supportPins', {}, SupportPin),
  refreshSupportPin: core.post('/supportPins/refresh', {}, SupportPin),

  // Every change of the list answers with the whole list.
  getBlockedPlayers: core.get('/blockedPlayers', {}, blockedPlayers),
  addBlockedPlayer: core.put('/blockedPlayers/{playerId}', playerId, blockedPlayers),
  removeBlockedPlayer: core.delete('/blockedPlayers/{playerId}', playerId, blockedPlayers),

  /** Players are reported from the clan's chat or from a private one. */
  reportPlayerOutsideGame: core.post('/reports/outsideGame', {playerId: text, reason: text, comment: text, date: text, kind: text}),
}
