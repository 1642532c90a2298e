/*
 * Loads the game logs into the store and turns messages from a log's page into reports. A message
 * passes the check of its positions first; then the report dialog opens, on the web only after the
 * player has confirmed.
 */
import {succeeds} from '~/base/answers'
import {showAlert, showModal} from '~/base/modals'
import type {PlainObject} from '~/base/record'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {isWeb} from '~/platform/checks'
import {gameLogApi} from '~/support/gameLogs/api'
import {gameLogsSet} from '~/support/gameLogs/state'

export const getGameLogs = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => dispatch(gameLogsSet({gameLogs: await gameLogApi.getGameLogs()})))

/**
 * The values come from a page, so their type is checked too: 3 passes, while 0, 1.5, '3' and
 * undefined do not.
 */
const isPosition = (value: unknown): value is number => Number.isInteger(value) && Number(value) > 0

/** A log's page posts a message when a player in it is tapped. Any other message is ignored. */
export const handleLogMessage =
  (gameLogId: string, {position, originalPosition}: PlainObject): Operation =>
  dispatch => {
    if (!isPosition(position) || !isPosition(originalPosition)) return
    const openReport = () =>
      dispatch(
        showModal(MODAL_REPORT_PLAYER, {
          gameLogId,
          position,
          originalPosition,
        }),
      )
    // On the web the alert comes in between and names the player by `position`, for example
    // `player#3`.
    if (!isWeb()) return openReport()
    dispatch(
      showAlert({
        title: strings.common_report,
        msg: strings.formatString(strings.report_confirm, `player#${position}`),
        positiveBtnText: strings.common_yes,
        handlePositive: openReport,
        negativeBtnText: strings.common_no,
      }),
    )
  }
