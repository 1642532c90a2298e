/*
 * Lists the sign-in and account screens and dialogs as gallery rows, each made of an id, a label
 * and the steps that lead there. Shared fragments start from a signed-out gate, open a form and
 * fill it, and rows combine them, so one id can appear in several states. Some rows end with a
 * check that a text is on show.
 */
import {MODAL_2FA_ENABLE, MODAL_GET_2FA_CODE} from '~/auth/dialogIds'
import {showModal} from '~/base/modals'
import * as id from '~/base/screenIds'
import {coreApi} from '~/core/api'
import {answer, as, browserOnly, press, push, reset, row, run, see, step, type} from '~/gallery/steps'

/**
 * The rows labelled Maren name no player, so a row that needs a signed-out visitor has to include
 * this step.
 */
const gate = as('nobody')
const signIn = [gate, push(id.SCREEN_LOGIN_WITH_EMAIL)]
/**
 * Kept apart from signIn so that the empty form can be shown as well. It types into that form, so
 * signIn has to come first.
 */
const tryPassword = [
  type('common_email', 'rowan@brindlemoor.example'),
  type('common_password', 'a guess 1'),
  press('common_login'),
]
/**
 * Goes before the steps that press the button, so that the refusal is ready when the request is
 * sent.
 */
const asksForCode = answer('/auth/players/signInWithEmailAndPassword', {
  status: 401,
  body: {message: 'auth/requires-2fa'},
})
const account = [push(id.SCREEN_SETTINGS), press('settings_account')]
/**
 * Handed straight to the dialog, so its row needs no request for codes.
 */
const backupCodes = ['48213907', '73920415', '10586342', '66204871', '39457120', '85031696']

export const rows = [
  row(id.SCREEN_LOGIN_CHOOSER, 'gate', gate),
  row(id.SCREEN_HOME, 'one tap as the veteran', gate, press('gate_veteran'), see('Aldous')),
  row(id.SCREEN_LOGIN_WITH_EMAIL, 'empty', signIn),
  row(id.SCREEN_LOGIN_WITH_EMAIL, 'wrong password', signIn, tryPassword, see('register_error_login_failed')),
  row(MODAL_GET_2FA_CODE, 'signing in', asksForCode, signIn, tryPassword),
  row(id.SCREEN_FORGOT_PASSWORD, 'empty', signIn, press('common_forgot_password')),
  row(id.SCREEN_REGISTER_WITH_EMAIL, 'empty', gate, push(id.SCREEN_REGISTER_WITH_EMAIL)),
  row(
    id.SCREEN_REGISTER_WITH_EMAIL,
    'half an address',
    browserOnly,
    gate,
    push(id.SCREEN_REGISTER_WITH_EMAIL),
    type('common_email', 'fern@'),
    type('common_password', 'a'),
    see('register_error_email_invalid'),
  ),
  row(id.SCREEN_REGISTER_USER_PROFILE, 'empty', gate, push(id.SCREEN_REGISTER_USER_PROFILE)),
  row(
    id.SCREEN_EMAIL_VERIFICATION_REQUIRED,
    'optional, confirmed too early',
    as('newcomer'),
    push(id.SCREEN_EMAIL_VERIFICATION_REQUIRED, {optionalCheck: true}),
    press('email_verification_check_again'),
    see('email_verification_not_yet'),
  ),
  row(id.SCREEN_CHANGE_USER_PROFILE, 'Maren', account),
  row(id.SCREEN_CHANGE_EMAIL, 'Maren', push(id.SCREEN_CHANGE_EMAIL)),
  row(id.SCREEN_CHANGE_PASSWORD, 'Maren', push(id.SCREEN_CHANGE_PASSWORD)),
  row(MODAL_2FA_ENABLE, 'setup', account, press('auth_2fa_enable')),
  row(MODAL_2FA_ENABLE, 'backup codes', account, run(showModal(MODAL_2FA_ENABLE, {backupCodes}))),
  row(
    id.SCREEN_PLAYER_SCHEDULED_FOR_DELETION,
    'in two weeks',
    step(() => coreApi.scheduleDeleteAccount()),
    reset(id.SCREEN_SPLASH),
  ),
]
