/*
 * Shows a player whose account is about to be deleted how many days are left, and offers to keep
 * the account or sign out. Keeping it only sends the request; the screen watches the player in the
 * store and goes home when the deletion time is gone from there. Without a player it draws
 * nothing.
 */
import {useEffect} from 'react'
import {AuthContainerView} from '~/auth/components/AuthContainerView'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {signOutAndClearAll} from '~/auth/operations/signOutAndClearAll'
import {DAY} from '~/base/durations'
import {showError, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME, SCREEN_PLAYER_SCHEDULED_FOR_DELETION} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {removeScheduleDeleteAccount} from '~/core/operations/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {ThemedText} from '~/ui/Text'

/** The last day counts: less than a day left is one. */
export const daysUntil = (time: string, now = Date.now()) => Math.floor((Date.parse(time) - now) / DAY) + 1

/** Leads home once the server has agreed: an account that is still to be deleted must not look saved. */
export function PlayerScheduledForDeletionScreen() {
  const dispatch = useDispatch()
  const player = useQuery(KEY_PLAYER)
  // A missing player does not count as kept, so signing out does not lead home from here.
  const isKept = !!player && !player.deletionTime
  useEffect(() => {
    if (isKept) void NavigationService.reset(SCREEN_HOME)
  }, [isKept])
  if (!player) return null
  const {deletionTime} = player
  // Does not navigate itself: the effect above does so once the deletion time has disappeared.
  const keep = () =>
    dispatch(showOnFailure(removeScheduleDeleteAccount(), showError(strings.deletion_schedule_restore_failed)))
  const title = deletionTime && strings.formatString(strings.deletion_schedule_info_1, daysUntil(deletionTime))
  return (
    <AuthContainerView id={SCREEN_PLAYER_SCHEDULED_FOR_DELETION} title={title} medal="account_deletion" fixedWidth>
      <ThemedText style={{textAlign: 'center'}}>{strings.deletion_schedule_info_2}</ThemedText>
      <AuthPrimaryButton filled title={strings.deletion_schedule_restore_account} onPress={keep} />
      <AuthPrimaryButton title={strings.settings_logout} onPress={() => dispatch(signOutAndClearAll())} />
    </AuthContainerView>
  )
}
