/** Home's button for invitations to the event, and the polling behind it. */
import {useEffect} from 'react'
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {select, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import type {SideButton} from '~/dashboard/sideButton'
import {MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS} from '~/friends/dialogIds'
import {KEY_PENDING_INVITATIONS, oldPalsNewHowlsEventInfo} from '~/friends/oldPals/state'

const POLL_MS = 30_000

export const oldPalsInvitationButton: SideButton = {
  name: () => strings.home_event_invitation,
  rank: 'urgent',
  // Both conditions are needed: invitations left in the store do not show the button once the
  // event is gone.
  isShown: state => !!oldPalsNewHowlsEventInfo(state) && KEY_PENDING_INVITATIONS(state).length > 0,
  picture: select([oldPalsNewHowlsEventInfo], event =>
    event?.dashboardIconName
      ? {uri: `${config.api.cosmeticsCdnUrl}/icons/${event.dashboardIconName}.png`}
      : pictureSource('game_invitation'),
  ),
  press: () => showModal(MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS),
}

/**
 * The operations are imported when a poll runs, not along with this module. The import is inside
 * succeeds, so its failure is handled like that of the request.
 */
const poll: Operation<Promise<boolean>> = dispatch =>
  succeeds(async () => dispatch((await import('~/friends/oldPals/operations')).getPendingOldPalsNewHowlsInvitations()))

/** Home loads the event, also on return; while one runs, it keeps asking for invitations. */
export function usePollOldPalsInvitations() {
  const dispatch = useDispatch()
  const isInFront = useIsInFront()
  const isRunning = useQuery(state => !!oldPalsNewHowlsEventInfo(state))
  useEffect(() => {
    // No timer runs without an event or while home is covered. When either changes, the cleanup
    // stops the old timer before the effect runs again.
    if (!isRunning || !isInFront) return
    // Coming back to home begins a new wait of 30 seconds, so the timer alone gives no immediate
    // answer.
    const timer = setInterval(() => void dispatch(poll), POLL_MS)
    return () => clearInterval(timer)
  }, [dispatch, isRunning, isInFront])
}
