import {isAvailable} from '~/base/available'
import {modalActionCreators, modalSelectors, type FrameData} from '~/base/modals'
import type {Operation} from '~/base/store'
import {MODAL_PROFILE} from '~/profile/dialogIds'

export const canOpenPlayerProfile = () => isAvailable(MODAL_PROFILE)

/** Opens a player's profile in place of one that is open. The dialog loads it; `buttons` are added to its frame. */
export const openPlayerProfile =
  (playerId: string, buttons?: FrameData): Operation =>
  (dispatch, getState) => {
    if (!canOpenPlayerProfile()) return
    for (const open of modalSelectors.visibleModalsData(getState())) {
      if (open.modalId === MODAL_PROFILE) dispatch(modalActionCreators.hideModal(open))
    }
    if (modalSelectors.modalDataDeprecated(getState())?.modalId === MODAL_PROFILE)
      dispatch(modalActionCreators.popModalDeprecated())
    const data = {...buttons, playerId}
    // A single dialog is drawn above the stack and would hide the profile.
    if (modalSelectors.modalDataDeprecated(getState())?.modalId)
      dispatch(modalActionCreators.showModalDeprecated({...data, modalId: MODAL_PROFILE, popModalOnBack: true}))
    else dispatch(modalActionCreators.showModal(MODAL_PROFILE, data))
  }
