import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {gameModalIds} from '~/game/dialogIds'
import type {Question} from '~/game/roles/kit/ask'

/** For a button that arms nothing and only says how the ability is used. It closes like a question. */
export const explain =
  ({image, ...texts}: Pick<Question, 'title' | 'msg' | 'image'>): Operation =>
  dispatch =>
    void dispatch(
      showModal(gameModalIds.MODAL_PHASE_TRANSITION_REMOVED, {
        negativeBtnText: strings.common_ok,
        ...texts,
        ...(image && {hintImage: pictureSource(image)}),
      }),
    )
