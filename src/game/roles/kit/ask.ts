/** A question before an ability is used. */
import {modalActionCreators, type FrameData} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {gameModalIds} from '~/game/modalIds'
import {introSelectors} from '~/intros/state'

export interface Question extends Pick<FrameData, 'title' | 'msg' | 'positiveBtnText' | 'negativeBtnText' | 'hintImage'> {
  /** Whether it can still be done. Asked again when the player says yes: the night may have ended, the target may have died. */
  readonly can: Query<boolean>
  readonly act: () => unknown
  /** The question only explains: it offers to stay away, and then `act` runs at once. */
  readonly hintId?: string
}

/** Closes by itself when the time for it is over. */
export const ask = ({can, act, hintId, ...words}: Question): Operation => (dispatch, getState) => {
  const actNow = () => can(getState()) ? act() : undefined
  if (hintId && !introSelectors.showRoleHint(hintId)(getState())) return void actNow()
  dispatch(modalActionCreators.showModalDeprecated({
    modalId: gameModalIds.MODAL_PHASE_TRANSITION_REMOVED, positiveBtnText: strings.common_yes, negativeBtnText: strings.common_no,
    handleNegativeOnBackgroundTouch: true, ...words, ...hintId && {hintId}, handlePositive: actNow,
  }))
}
