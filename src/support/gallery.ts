/*
 * Lists the states in which the gallery shows the support dialogs and screens. Each row names a
 * dialog or screen and a state, followed by the steps that lead there, and the constants above the
 * list are steps that several rows share or that are too long to stand inline. The order within a
 * row matters: prepared answers and world changes come before the step that makes use of them, and
 * `frames` comes last.
 */
import {showModal} from '~/base/modals'
import {
  SCREEN_GUARDIAN_TICKET_FORM,
  SCREEN_GUARDIAN_TICKETS_ALL_TICKETS,
  SCREEN_GUARDIAN_TICKETS_MAIN_MENU,
  SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
  SCREEN_HELP,
  SCREEN_SETTINGS,
  SCREEN_SUPPORT,
} from '~/base/screenIds'
import {Player} from '~/core/records/player'
import {showTemporaryBannedErrorModal} from '~/dashboard/operations/ban'
import {TemporaryBan} from '~/dashboard/records/temporaryBan'
import {allow, answer, as, press, push, row, run, step, type, wait, world} from '~/gallery/steps'
import {MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {
  MODAL_BANNED,
  MODAL_BLOCKED_PLAYERS,
  MODAL_GAME_LOGS,
  MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO,
  MODAL_RATE_APP,
  MODAL_SUPPORT_PIN,
} from '~/support/dialogIds'
import {createGuardianTicket} from '~/support/tickets/operations'

const settings = push(SCREEN_SETTINGS)
/**
 * Serves both as the proof in the ban and as the single log of the preselected messages, so it has
 * to stay HTML.
 */
const proof = '<p><b>4 Maren</b> only an idiot would vote for me</p><p><b>9 Quill</b> Please stay friendly</p>'
/**
 * Puts the ban into the simulated world, for rows whose screens depend on the account being
 * banned.
 */
const banned = world('/ban', {proof, message: 'Three players have asked you to stop.'})
/**
 * Opens the notice directly. Its message repeats the one in `banned`, so the two should be changed
 * together.
 */
const banNotice = run(
  showTemporaryBannedErrorModal(
    new TemporaryBan({
      banReason: 'CHAT_HATE',
      banReasonMsg: 'Three players have asked you to stop.',
      bannedUntilTime: '2099-05-01T12:00:00Z',
    }),
  ),
)
/** A frame loads and measures itself out of the gallery's sight. */
const frames = wait(600)
/**
 * Opens the ticket menu directly, without the way through the settings.
 */
const tickets = push(SCREEN_GUARDIAN_TICKETS_MAIN_MENU)
/**
 * Creates the ticket by an operation and not through the form, so a row can begin with an existing
 * ticket. The 'answered' row then moves the clock on by a minute before it opens the menu.
 */
const appeal = step(({dispatch}) =>
  dispatch(createGuardianTicket('APPEAL', {appealReason: 'UNBAN', appealDetails: 'I lost my temper, and I am sorry.'})),
)
/**
 * Used in two ways: the 'a report' row runs it before the menu opens, to have a ticket to press,
 * while the 'too soon' row runs it after a 400 answer has been prepared, to show the refusal.
 */
const reportTicket = step(({dispatch}) =>
  dispatch(
    createGuardianTicket('REPORT', {
      reportReason: 'CHAT_HATE',
      reportedInGame: true,
      reportedPlayerUsername: 'Quill',
      reportDetails: 'Insulted two newcomers on the first day.',
      questions: 'Will they hear who has written?',
    }),
  ),
)
/**
 * Has to come before the appeal form is opened, as in the 'appeal' row.
 */
const autoban = answer('/core/guardianTickets/autobanInfo', {
  body: {reason: 'Insults in the chat', messages: [{message: 'what an idiot', timestamp: '2024-05-01T12:00:00Z'}]},
})
/**
 * Gives a player but no positions, so the dialog shows the username. No chat flag is set either,
 * so it begins with the reasons for games.
 */
const report = run(
  showModal(MODAL_REPORT_PLAYER, {
    player: new Player({id: 'resident-1', username: 'Quill'}),
  }),
)
/**
 * Leads from the choice of a reason to the review. The single `common_next` after the reason is
 * enough only for a reason without children, and the typed text must reach the dialog's minimum
 * length, or the last press stays at the comment.
 */
const writeComment = [
  ...press('report_reason_other', 'common_next'),
  type('report_comment_details', 'Told everybody their role before the game began.'),
  ...press('common_next'),
]
/**
 * Ends where consent is asked for. The 'accepted' row goes one press further.
 */
const mentorChat = [push(SCREEN_HELP), ...press('talk_to_a_mentor', 'support_start_chat')]

/**
 * A step may be given singly or as a list, as `writeComment` and `mentorChat` are.
 */
export const rows = [
  row(MODAL_BLOCKED_PLAYERS, 'one', settings, press('blocked_players')),
  row(MODAL_BLOCKED_PLAYERS, 'empty', settings, answer('/core/blockedPlayers', {body: []}), press('blocked_players')),
  row(MODAL_BANNED, 'for insults', banned, banNotice),
  row(
    MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO,
    'one log',
    run(showModal(MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO, {logsToShow: [proof]})),
    frames,
  ),
  row(SCREEN_GUARDIAN_TICKETS_MAIN_MENU, 'no ticket', settings, press('guardian_tickets_title')),
  row(
    SCREEN_GUARDIAN_TICKETS_MAIN_MENU,
    'too soon for another ticket',
    tickets,
    answer('/core/guardianTickets/ticketWithForm', {
      status: 400,
      body: {message: 'ticket-created-too-soon-after-previous-one', data: {countMinutesBeforeCanCreateTicket: 50}},
    }),
    reportTicket,
  ),
  row(
    SCREEN_GUARDIAN_TICKETS_ALL_TICKETS,
    'one',
    allow('layout', 'the list begins each ticket, and its page goes on'),
    as('veteran'),
    tickets,
    press('guardian_tickets_all'),
  ),
  row(SCREEN_GUARDIAN_TICKET_FORM, 'report', tickets, press('guardian_tickets_report')),
  row(
    SCREEN_GUARDIAN_TICKET_FORM,
    'appeal',
    banned,
    autoban,
    tickets,
    press('guardian_tickets_appeal', 'ticket_form_appeal_reason_reduce'),
  ),
  row(
    SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
    'answered',
    banned,
    appeal,
    world('/clock', {minutes: 1}),
    tickets,
    press('ticket'),
    frames,
  ),
  row(SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET, 'a report', reportTicket, tickets, press('ticket')),
  row(
    SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
    'closed',
    as('veteran'),
    push(SCREEN_GUARDIAN_TICKETS_ALL_TICKETS),
    press('ticket'),
  ),
  row(MODAL_REPORT_PLAYER, 'reason', report, press('report_group_game')),
  row(MODAL_REPORT_PLAYER, 'review', report, writeComment),
  row(MODAL_GAME_LOGS, 'empty', settings, press('settings_game_logs')),
  row(MODAL_GAME_LOGS, 'one open', as('veteran'), settings, press('settings_game_logs', 'log-game-veteran-1'), frames),
  row(SCREEN_SUPPORT, 'consent to the mentor chat', mentorChat),
  row(SCREEN_SUPPORT, 'accepted', mentorChat, press('mentor_chat_consent_accept'), frames),
  row(MODAL_SUPPORT_PIN, 'valid', settings, press('common_support_pin')),
  row(MODAL_RATE_APP, 'asked', run(showModal(MODAL_RATE_APP))),
]
