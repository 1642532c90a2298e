import {succeeds} from '~/base/answers'
import {sendWhileAwaited} from '~/base/resend'
import type {Operation} from '~/base/store'
import type {Report} from '~/game/dialogIds'
import {supportApi} from '~/support/api'
import {gameLogApi} from '~/support/gameLogs/api'

/**
 * Goes to whichever server knows what the report is about. Resolves to whether it was taken. Sent twice, it says the same,
 * so a lost answer is not told as a failure.
 */
export const sendReport =
  (report: Report, reason: string, comment: string): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      const {player, gameLogId, originalPosition, dateStr = '', isClanChatReport, isPrivateChatReport} = report
      const playerId = player?.id ?? ''
      if (isClanChatReport || isPrivateChatReport) {
        const kind = isClanChatReport ? 'clan' : 'private'
        const request = () => supportApi.reportPlayerOutsideGame({playerId, reason, comment, date: dateStr, kind})
        return dispatch(sendWhileAwaited(request, {reload: undefined}))
      }
      // A log is read long after its game has closed the connection.
      if (gameLogId) {
        const request = () =>
          gameLogApi.reportPlayer({gameLogId, playerId: player?.id, originalPosition, reason, comment})
        return dispatch(sendWhileAwaited(request, {reload: undefined}))
      }
      const {reportPlayer} = await import('~/game/operations/lobby')
      return reportPlayer({targetPlayerId: playerId, reason, comment})
    })
