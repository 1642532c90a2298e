/** An account without any way to sign in is lost with its session. Only support can add one. */
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {MailtoUtils} from '~/base/mailto'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {fetchSupportPin} from '~/support/operations/supportPin'

/** Support reads English, so the mail is not translated. */
const SUBJECT = 'Missing login provider - request to add email address and password'
/**
 * The template's line breaks and blank lines become those of the mail, so indenting it here would
 * indent the mail too.
 */
const mailBody = (username: string, id: string, pin: string) => `Dear support

My account does not have any login provider connected to it, likely because my account was previously connected to a Facebook account which has now been deleted. Without a login provider I will loose permanent access to my account if I log out.

Please help me by:

1) Adding an email address to my account
2) Sending a password-reset email

My details are:
- Username ${username}
- ID: ${id}
- Support pin: ${pin}

Please use connect the email address that I am writing from and connect this to my account.

Thank you
`

/**
 * Fetches the pin first, since the mail body needs it, and then hands the finished mail over.
 * Leaving early because the player has moved on is a plain return and throws nothing.
 */
const openMail = (): Operation<Promise<boolean>> => (dispatch, getState) => {
  // Has to be taken before the wait for the pin. Taken afterwards, it would remember the place
  // that the player has gone to meanwhile.
  const isStillHere = NavigationService.rememberPlace()
  return succeeds(async () => {
    const {code} = await dispatch(fetchSupportPin())
    // The mail program would cover a game that has begun meanwhile.
    if (!isStillHere()) return
    // Read after the wait, so the mail carries the player as known by then. Without a player, name
    // and id become empty text instead of stopping the mail with an error.
    const {username = '', id = ''} = KEY_PLAYER(getState()) ?? {}
    await MailtoUtils.openMailto(config.supportMail, dispatch, {subject: SUBJECT, body: mailBody(username, id, code)})
  })
}
/**
 * Joins the mail with the message for the case that it fails, for instance when no pin arrives.
 */
const writeToSupport = () => showOnFailure(openMail(), showError(strings.load_failed_advice))

/**
 * Opening the warning fetches nothing. The pin is asked for when the player chooses to contact
 * support.
 */
export const warnOfNoLoginProvider = (): Operation => dispatch => {
  dispatch(
    showAlert({
      title: strings.no_login_provider_title,
      msg: strings.no_login_provider_warning_msg,
      positiveBtnText: strings.common_contact_support,
      handlePositive: () => dispatch(writeToSupport()),
      negativeBtnText: strings.common_cancel,
    }),
  )
}
