/** Home's medal for invitations, and the polling behind it. */
import {useEffect} from 'react'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {SideButton} from '~/dashboard/sideButton'
import {loadGameInvitations} from '~/friends/operations/friendGames'
import {KEY_GAME_INVITATIONS} from '~/friends/state/friends'
import {MODAL_JOIN_GAME_INVITATIONS} from '~/lobby/dialogIds'
import {handlePlayPressed} from '~/play/operations/lastGame'

export const gameInvitationButton: SideButton = {
  name: () => strings.home_invitation,
  rank: 'urgent',
  // The medal goes away by itself as soon as the list of invitations is empty.
  isShown: state => KEY_GAME_INVITATIONS(state).length > 0,
  picture: 'game_invitation',
  // The dialog is handed to `handlePlayPressed` rather than opened directly, so that function
  // decides what becomes of it.
  press: () => handlePlayPressed(showModal(MODAL_JOIN_GAME_INVITATIONS)),
}

export function usePollGameInvitations(isOn: boolean) {
  const dispatch = useDispatch()
  // An interval first fires after a full period, hence the extra call to `poll` at once. Switching
  // `isOn` off or unmounting stops the timer; a setting of 10 means 10,000 ms.
  useEffect(() => {
    if (!isOn) return
    const poll = () => void dispatch(loadGameInvitations())
    const timer = setInterval(poll, config.pollGameInvitationsInSeconds * 1000)
    poll()
    return () => clearInterval(timer)
  }, [dispatch, isOn])
}
