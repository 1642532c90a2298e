/*
 * Turns the error of a failed ticket creation into an alert for the player. The error counts as
 * the server's answer just when it is a ServerError; its data is then read for a level, a number
 * of minutes and an end date. A level limit is told at once in an alert of its own. Any other case
 * goes through refusalText, which picks the words by the server's message and fills in the data.
 */
import {config} from '~/base/config'
import {ServerError} from '~/base/http/requests'
import {showAlert} from '~/base/modals'
import {number, record, time} from '~/base/record'
import type {Operation} from '~/base/store'
import {dateAndTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'

class RefusalData extends record({
  minLevel: number,
  countMinutesBeforeCanCreateTicket: number,
  blocklistEndDate: time,
}) {}

function refusalText(message: string | undefined, data: RefusalData | undefined, reportedName = '') {
  switch (message) {
    case 'already-have-open-ticket':
      return strings.guardian_tickets_error_already_have_open_ticket
    case 'ticket-created-too-soon-after-previous-one':
      // Without a number from the server the text speaks of 1 minute. A 0 from the server is kept.
      return strings.formatString(
        strings.guardian_tickets_error_ticket_created_too_soon_after_previous_one,
        data?.countMinutesBeforeCanCreateTicket ?? 1,
      )
    case 'player-is-blocklisted': {
      // With an end date the text gets a second paragraph after an empty line, otherwise it stays
      // one sentence.
      if (!data?.blocklistEndDate) return strings.guardian_tickets_error_player_is_blocklisted
      const until = strings.formatString(
        strings.guardian_tickets_error_player_is_blocklisted_with_date_info,
        dateAndTimeText(data.blocklistEndDate),
      )
      return `${strings.guardian_tickets_error_player_is_blocklisted}\n\n${until}`
    }
    case 'cannot-appeal-player-is-not-banned':
      return strings.guardian_tickets_error_cannot_appeal_not_banned
    case 'can-only-appeal-player-is-banned':
      return strings.guardian_tickets_error_can_only_appeal_banned
    case 'appeal-not-possible':
      return strings.formatString(strings.guardian_tickets_error_appeal_not_possible, config.supportMail)
    case 'player-does-not-exist':
      return strings.formatString(strings.player_does_not_exist, reportedName)
    case 'cannot-report-yourself':
      return strings.cannot_report_yourself
    case 'already-created-ticket-for-this-ban':
      return strings.guardian_tickets_error_ticket_already_created_for_this_ban
    // Also reached without a message, as when the error is no ServerError.
    default:
      return strings.guardian_tickets_error_ticket_creation
  }
}

/** Tells why a ticket was not created. */
export const showTicketRefusal =
  (error: unknown, reportedName: string | undefined): Operation =>
  dispatch => {
    const refusal = error instanceof ServerError ? error : undefined
    const data = RefusalData.fromObject(refusal?.data)
    // The data decides here, not the message, so a level limit wins over the cases above. A level
    // of 0 or none falls through.
    if (data?.minLevel) {
      dispatch(showAlert({msg: strings.formatString(strings.min_level_required, data.minLevel)}))
      return
    }
    dispatch(
      showAlert({
        title: strings.common_error,
        msg: refusalText(refusal?.message, data, reportedName),
        negativeBtnText: strings.common_ok,
      }),
    )
  }
