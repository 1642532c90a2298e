/*
 * Opens the player's own profile with buttons for editing and for the high scores. Without an own
 * id it does nothing, so the visit is not marked either.
 */
import {MODAL_PROFILE, MODAL_EDIT_PROFILE} from '~/profile/dialogIds'
import {showModal} from '~/base/modals'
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
  // With the feature flag off, the first place holds a falsy value instead of a button, and the
  // list is handed on with it.
  const buttons = [
    featureFlag('profileCustomizationEnabled')(getState()) && {
      title: strings.common_edit,
      onPress: () => dispatch(showModal(MODAL_EDIT_PROFILE)),
    },
    {title: strings.common_highscores, onPress: () => dispatch(showModal(MODAL_HIGH_SCORE))},
  ]
  dispatch(showModal(MODAL_PROFILE, {playerId: ownId, buttons, doNotHideOnBtnTouch: true}))
  // Not awaited: the profile is already asked for, and nothing here depends on the mark.
  void dispatch(markVisited(introIds.OWN_PROFILE_VISITED))
}
