import {succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {reportPlayerOutsideGame} from '~/friends/operations/privateChat'
import type {Report} from '~/game/dialogIds'
import {ApiClient} from '~/support/gameLogs/api'

/** Goes to whichever server knows what the report is about. Resolves to whether it was taken. */
export const sendReport =
  (report: Report, reason: string, comment: string): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      const {player, gameLogId, originalPosition, dateStr = '', isClanChatReport, isPrivateChatReport} = report
      const playerId = player?.id ?? ''
      if (isClanChatReport || isPrivateChatReport) {
        const origin = isClanChatReport ? 'clan' : 'private'
        return dispatch(reportPlayerOutsideGame(playerId, reason, comment, dateStr, origin))
      }
      // A log is read long after its game has closed the connection.
      if (gameLogId) return ApiClient.reportPlayer({gameLogId, playerId: player?.id, originalPosition, reason, comment})
      const {reportPlayer} = await import('~/game/operations/lobby')
      return reportPlayer({targetPlayerId: playerId, gameLogPosition: originalPosition, reason, comment})
    })
