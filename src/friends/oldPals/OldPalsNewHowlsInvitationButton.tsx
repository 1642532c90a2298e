/*
 * Offers a button that opens the list of invitations, and keeps that list fresh while an event
 * runs. PollingMedal starts a timer that dispatches poll; the answer goes to the store, from which
 * Medal decides whether it is shown. An invitation that arrives later can therefore bring up the
 * button by itself.
 */
import {useEffect} from 'react'
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {select, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {sideButton} from '~/dashboard/components/sideButton'
import {MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS} from '~/friends/dialogIds'
import {KEY_PENDING_INVITATIONS, oldPalsNewHowlsEventInfo} from '~/friends/oldPals/state'

const POLL_MS = 30_000

const Medal = sideButton({
  isShown: state => !!oldPalsNewHowlsEventInfo(state) && KEY_PENDING_INVITATIONS(state).length > 0,
  picture: select([oldPalsNewHowlsEventInfo], event =>
    event?.dashboardIconName
      ? {uri: `${config.api.cosmeticsCdnUrl}/icons/${event.dashboardIconName}.png`}
      : pictureSource('game_invitation'),
  ),
  label: () => strings.oldpalsnewhowls_invitations,
  press: () => showModal(MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS),
})

/** Home loads the event; while one runs, the button keeps asking for invitations. */
function PollingMedal() {
  const dispatch = useDispatch()
  const isRunning = useQuery(state => !!oldPalsNewHowlsEventInfo(state))
  useEffect(() => {
    if (!isRunning) return
    // The first poll comes after 30 seconds, not at once.
    const timer = setInterval(() => void dispatch(poll), POLL_MS)
    return () => clearInterval(timer)
  }, [dispatch, isRunning])
  return <Medal />
}
const poll: Operation<Promise<boolean>> = dispatch =>
  succeeds(async () => dispatch((await import('~/friends/oldPals/operations')).getPendingOldPalsNewHowlsInvitations()))

/**
 * Gives the polling component Medal's own isShown, so that a caller can test it without rendering
 * the button.
 */
export const OldPalsNewHowlsInvitationButton = Object.assign(PollingMedal, {isShown: Medal.isShown})
