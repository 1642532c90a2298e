/** Home's big button. */
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_PLAY} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {isTooOldForGames} from '~/dashboard/operations/browser'

/**
 * Goes to the play screen, or explains why this browser cannot. In the second case the visit is
 * not marked and the player stays on home.
 */
export const clickStartGame = (): Operation<Promise<void>> => async dispatch => {
  if (isTooOldForGames()) {
    dispatch(
      showAlert({
        title: strings.browser_outdated_title,
        msg: strings.browser_outdated_msg,
        positiveBtnText: strings.common_ok,
      }),
    )
    return
  }
  // Not awaited, so a slow mark does not hold up the way to the play screen.
  void dispatch(markVisited(introIds.PLAY_DASHBOARD_VISITED))
  await NavigationService.push(SCREEN_PLAY)
}
