import {modalActionCreators, modalSelectors, type FrameData, type ModalData} from '~/base/modals'
import type {Operation} from '~/base/store'
import {MODAL_PROFILE} from '~/profile/dialogIds'

/**
 * Opens a player's profile in place of one that is open. The dialog loads it. `buttons` are added to its own; each
 * closes it before it runs, except for the neutral ones with `doNotHideOnBtnTouch`.
 */
export const openPlayerProfile =
  (playerId: string, buttons?: FrameData): Operation =>
  (dispatch, getState) => {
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

/** For a profile's buttons: a profile that is the single dialog would hide what they open, so it moves to the stack. */
export const showAboveProfile =
  (show: Operation<unknown>): Operation =>
  (dispatch, getState) => {
    const single = modalSelectors.modalDataDeprecated(getState())
    if (single?.modalId === MODAL_PROFILE) {
      dispatch(modalActionCreators.hideModalDeprecated())
      dispatch(modalActionCreators.showModal(MODAL_PROFILE, single as ModalData<{playerId: string}>))
    }
    dispatch(show)
  }
