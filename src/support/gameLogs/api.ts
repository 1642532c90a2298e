import {core, optional} from '~/base/http/requests'
import {list, number, one, text} from '~/base/record'
import {GameLogPublic} from '~/support/gameLogs/records'

export const gameLogApi = {
  getGameLogs: core.get('/gameLogs', {}, list(one(GameLogPublic))),
  /** The player is named by id, or by the position in that game. */
  reportPlayer: core.post('/gameLogs/{gameLogId}/reports', {
    gameLogId: text,
    playerId: optional(text),
    originalPosition: optional(number),
    reason: text,
    comment: text,
  }),
}
