/** The reasons that a ticket can have, and the rules of its form. */
import {labelled, sentences} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import type {GuardianTicket, TicketAnswers} from '~/support/tickets/records'

/**
 * Holds for the details and the questions alike. The length is taken untrimmed, so spaces count:
 * 19 characters are refused, 20 pass.
 */
export const MIN_DETAILS_LENGTH = 20

interface FormReason {
  readonly toDisplay: string
  /**
   * What is sent as the reason, and what `answersText` looks up to find the words again. A ticket
   * whose value is no longer listed is shown without them.
   */
  readonly serverEquivalent: string
  /** The prompt of the text field that follows. */
  readonly nextFieldMsg?: string
  readonly noteTitle?: string
  readonly noteMsg?: string
}
const formReason = (serverEquivalent: string, key: TextKey, more?: Partial<FormReason>): FormReason => ({
  serverEquivalent,
  toDisplay: strings[key],
  ...more,
})

/**
 * Both lists are built anew at each call, with the words that `strings` holds at that moment. Two
 * calls give different objects, so compare reasons by `serverEquivalent`, not by identity.
 */
export const GuardianTicketUtils = {
  getAppealReasons: () => [
    formReason('UNBAN', 'ticket_form_appeal_reason_appeal', {nextFieldMsg: strings.ticket_form_appeal_why_appeal}),
    formReason('BAN_REDUCTION', 'ticket_form_appeal_reason_reduce', {
      nextFieldMsg: strings.ticket_form_appeal_why_reduce,
    }),
    formReason('SEE_PROOFS', 'ticket_form_appeal_reason_see_cases', {
      nextFieldMsg: strings.ticket_form_appeal_any_idea_why_you_are_banned,
    }),
  ],
  // None of these sets a prompt for the next field, unlike the appeal reasons. Two bring a note
  // instead.
  getReportReasons: () => [
    formReason('RACISM', 'report_reason_chat_racism'),
    formReason('HOMOPHOBIA', 'ticket_form_report_reason_homophobia'),
    formReason('HARASSMENT', 'ticket_form_report_reason_harassment_death_threats'),
    formReason('CLAN', 'ticket_form_report_reason_clan_reporting'),
    formReason('USERNAME_OR_BIO', 'ticket_form_report_reason_usernames_and_bio'),
    formReason('STAFF_IMPERSONATION', 'ticket_form_report_reason_staff_impersonation'),
    formReason('LANGUAGE_NON_COMPLIANCE', 'ticket_form_report_reason_lang_non_compliance', {
      noteTitle: strings.ticket_form_lang_non_compliance_note_title,
      noteMsg: strings.ticket_form_lang_non_compliance_note_message,
    }),
    formReason('CHEATING_TEAMING_BOOSTING_IN_RANKED', 'ticket_form_report_reason_cheating_teaming_boosting_in_ranked', {
      noteTitle: strings.ticket_form_cheating_teaming_only_ranked_reminder_title,
      noteMsg: strings.ticket_form_cheating_teaming_only_ranked_reminder_message,
    }),
    formReason('GRINDING_BOOSTING_WITHOUT_CONSENT', 'ticket_form_report_reason_grinding_boosting_without_consent'),
  ],
}

/**
 * An optional answer that is undefined has not been given yet, which differs from false:
 * `hasQuestions: false` means the player said no.
 */
export interface TicketForm {
  readonly inGameName: string
  readonly ackReadWarning?: boolean
  readonly ackAutobanInfo?: boolean
  readonly reason?: FormReason
  readonly details: string
  readonly reportedInGame?: boolean
  readonly reportedPlayerUsername: string
  readonly hasQuestions?: boolean
  readonly questions: string
}
export const EMPTY_FORM: TicketForm = {inGameName: '', details: '', reportedPlayerUsername: '', questions: ''}

/**
 * What the check needs to know from outside the form.
 */
export interface FormRules {
  readonly username: string | undefined
  readonly asksForQuestions: boolean
  readonly shouldAckAutobanInfo: boolean
}

/** The first thing that keeps the form from being sent. */
export function missingAnswer(form: TicketForm, rules: FormRules): TextKey | undefined {
  // The name must match exactly, capitals and spaces included: 'wolf' does not pass for 'Wolf'.
  // While the username is undefined no text equals it, so the form cannot be sent.
  if (form.inGameName !== rules.username) return 'ticket_form_missing_name'
  if (!form.ackReadWarning) return 'ticket_form_missing_warning'
  if (!form.reason) return 'ticket_form_missing_reason'
  if (form.details.length < MIN_DETAILS_LENGTH) return 'ticket_form_missing_details'
  // Applies only after a yes, and then even if the rules do not ask for questions.
  if (form.hasQuestions && form.questions.length < MIN_DETAILS_LENGTH) return 'ticket_form_missing_questions'
  // Only a missing answer stops the form here; a no is false and passes.
  if (rules.asksForQuestions && form.hasQuestions === undefined) return 'ticket_form_missing_has_questions'
  if (rules.shouldAckAutobanInfo && !form.ackAutobanInfo) return 'ticket_form_missing_autoban'
  return undefined
}

/** What the form did not ask for is left out. */
export function answersOf(form: TicketForm, isAppeal: boolean): TicketAnswers {
  // Text typed before the player switched back to no stays in the form but is not sent.
  const questions = form.hasQuestions ? form.questions : undefined
  // An appeal drops what concerns another player, even if the form still holds it. The same
  // `details` field becomes `appealDetails` here and `reportDetails` below.
  if (isAppeal) return {appealReason: form.reason?.serverEquivalent, appealDetails: form.details, questions}
  return {
    reportReason: form.reason?.serverEquivalent,
    reportedInGame: form.reportedInGame,
    reportDetails: form.details,
    reportedPlayerUsername: form.reportedPlayerUsername.trim() || undefined,
    questions,
  }
}

/** A ticket's answers, for reading them again. */
export function answersText(ticket: GuardianTicket) {
  // Turns the server's value back into the words of the form: 'CLAN' finds the entry with that
  // `serverEquivalent` and gives its `toDisplay`. An unknown or absent value gives an empty string
  // to the label.
  const reasonLine = (reasons: readonly FormReason[], value: string | undefined) =>
    labelled(strings.ban_reason, reasons.find(reason => reason.serverEquivalent === value)?.toDisplay ?? '')
  const parts = ticket.isAppeal
    ? [reasonLine(GuardianTicketUtils.getAppealReasons(), ticket.appealReason), ticket.appealDetails]
    : [
        reasonLine(GuardianTicketUtils.getReportReasons(), ticket.reportReason),
        sentences(
          strings.ticket_form_report_reported_in_game,
          ticket.reportedInGame ? strings.common_yes : strings.common_no,
        ),
        ticket.reportDetails,
        ticket.reportedPlayerUsername &&
          sentences(strings.ticket_form_report_reported_player, ticket.reportedPlayerUsername),
      ]
  // Absent and empty parts are dropped before joining, so they leave no blank paragraphs. A report
  // with a reason and details but no player or questions gives three: reason, whether it was
  // reported in the game, details.
  return [...parts, ticket.questions].filter(Boolean).join('\n\n')
}
