/** The mentor chat: a page from outside the app, shown once the player has agreed to it. */
import {useEffect, useState} from 'react'
import {config} from '~/base/config'
import {showAlert, hideAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SUPPORT} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {checkMentorChatConsent, giveMentorChatConsent} from '~/consent/operations'
import {device} from '~/platform/current'
import {mentorChatAddress} from '~/support/mentor/address'
import {MentorPage} from '~/support/mentor/MentorPage'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'

/** In an object, since a bare `false` would count as a failed load. */
const loadConsent = (): Operation<Promise<{isGiven: boolean}>> => async dispatch => ({
  isGiven: await dispatch(checkMentorChatConsent()),
})

/**
 * Shows the question and leaves the outcome to its buttons. Accepting reports back through
 * `onAccept`; both other buttons leave the screen, since there is nothing to see here without
 * consent.
 */
const askForConsent =
  (onAccept: (isAccepted: true) => void): Operation =>
  dispatch =>
    dispatch(
      showAlert({
        hintImage: pictureSource('help_button'),
        title: strings.mentor_chat_consent_title,
        msg: strings.formatString(strings.mentor_chat_consent_msg, 'Brindlemoor'),
        positiveBtnText: strings.mentor_chat_consent_accept,
        handlePositive() {
          // Not awaited: the chat opens at once through `onAccept`, whether or not the consent has
          // been recorded yet.
          void dispatch(giveMentorChatConsent())
          onAccept(true)
        },
        buttons: [
          {
            title: strings.settings_legal_privacy_policy,
            // Opens the policy outside this screen and goes back, so the player is asked anew on
            // the next visit.
            onPress() {
              void device.open(config.legalUrls.privacyPolicy)
              NavigationService.back()
            },
          },
        ],
        negativeBtnText: strings.common_cancel,
        handleNegative: NavigationService.back,
      }),
    )

export function SupportScreen() {
  const dispatch = useDispatch()
  const address = useQuery(mentorChatAddress)
  const load = useLoad(loadConsent())
  const [hasAccepted, setHasAccepted] = useState(false)
  // Consent from an earlier visit comes with the load, and consent given just now comes from the
  // state, so the load need not run again.
  const consentGiven = hasAccepted || !!load.value?.isGiven
  // `useIsInFront` has to stand first: behind `&&` it would be skipped in some renders, which
  // React forbids for hooks. Waiting for `hasLoaded` keeps the question from those who have
  // already agreed.
  const asksForConsent = useIsInFront() && load.hasLoaded && !consentGiven

  // Asks as soon as all three conditions hold. The cleanup takes the alert away when one of them
  // ends or the screen unmounts, so it cannot linger over another screen.
  useEffect(() => {
    if (!asksForConsent) return
    dispatch(askForConsent(setHasAccepted))
    return () => void dispatch(hideAlert())
  }, [asksForConsent, dispatch])

  // Without consent the page is not mounted at all, so its address is not requested. The button
  // asks again if the alert has gone.
  return (
    <Screen id={SCREEN_SUPPORT} panel header={<Navbar title={strings.mentor_chat_title} />} width={700}>
      <LoadState load={load} failedTitle={strings.mentor_chat_load_failed}>
        {consentGiven ? (
          <MentorPage address={address} />
        ) : (
          <EmptyState
            picture="help_button"
            text={strings.support_message_info1}
            action={{title: strings.support_start_chat, onPress: () => dispatch(askForConsent(setHasAccepted))}}
          />
        )}
      </LoadState>
    </Screen>
  )
}
