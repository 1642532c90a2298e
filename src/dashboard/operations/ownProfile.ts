import {MODAL_PROFILE, MODAL_EDIT_PROFILE} from '~/profile/dialogIds'
import {type Buttons, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {MODAL_HIGH_SCORE} from '~/ranked/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'

export const handleClickCareerProfile = (): Operation => (dispatch, getState) => {
  const ownId = ownPlayerId(getState())
  if (!ownId) return
  const buttons: Buttons = {doNotHideOnBtnTouch: true}
  if (featureFlag('profileCustomizationEnabled')(getState())) {
    buttons.neutral1BtnText = strings.common_edit
    buttons.handleNeutral1 = () => dispatch(showModal(MODAL_EDIT_PROFILE))
  }
  buttons.neutral2BtnText = strings.common_highscores
  buttons.handleNeutral2 = () => dispatch(showModal(MODAL_HIGH_SCORE))
  dispatch(showModal(MODAL_PROFILE, {...buttons, playerId: ownId}))
  void dispatch(markVisited(introIds.OWN_PROFILE_VISITED))
}
