import {
  type FrameData,
  KEY_OPEN_DIALOGS,
  KEY_SINGLE_DIALOG_DEPRECATED,
  type ModalData,
  hideModal,
  hideModalDeprecated,
  popModalDeprecated,
  showModal,
  showModalDeprecated,
} from '~/base/modals'
import type {Operation} from '~/base/store'
import {MODAL_PROFILE} from '~/profile/dialogIds'

/**
 * Opens a player's profile in place of one that is open. The dialog loads it. `buttons` are added to its own; each
 * closes it before it runs, except for the neutral ones with `doNotHideOnBtnTouch`.
 */
export const openPlayerProfile =
  (playerId: string, buttons?: FrameData): Operation =>
  (dispatch, getState) => {
    for (const open of KEY_OPEN_DIALOGS(getState())) {
      if (open.modalId === MODAL_PROFILE) dispatch(hideModal(open))
    }
    if (KEY_SINGLE_DIALOG_DEPRECATED(getState())?.modalId === MODAL_PROFILE) dispatch(popModalDeprecated())
    const data = {...buttons, playerId}
    // A single dialog is drawn above the stack and would hide the profile.
    if (KEY_SINGLE_DIALOG_DEPRECATED(getState())?.modalId)
      dispatch(showModalDeprecated({...data, modalId: MODAL_PROFILE, popModalOnBack: true}))
    else dispatch(showModal(MODAL_PROFILE, data))
  }

/** For a profile's buttons: a profile that is the single dialog would hide what they open, so it moves to the stack. */
export const showAboveProfile =
  (show: Operation<unknown>): Operation =>
  (dispatch, getState) => {
    const single = KEY_SINGLE_DIALOG_DEPRECATED(getState())
    if (single?.modalId === MODAL_PROFILE) {
      dispatch(hideModalDeprecated())
      dispatch(showModal(MODAL_PROFILE, single as ModalData<{playerId: string}>))
    }
    dispatch(show)
  }
