import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {ImageSource} from '~/platform/services'

/** Explains a mark on the board. With the id of its hint the player can also say that they know it now. */
export const showHintModal =
  (title: string, msg: string, hintImage?: ImageSource, hintId?: string): Operation =>
  dispatch => {
    dispatch(
      showAlert({
        title,
        msg,
        positiveBtnText: strings.common_ok,
        ...(hintImage && {hintImage}),
        ...(hintId && {hintId}),
      }),
    )
  }
