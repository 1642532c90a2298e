import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import type {Question} from '~/game/roles/kit/ask'

/** Says how an ability is used, or what a mark means. It closes like a question. */
export const explain =
  ({image, ...texts}: Pick<Question, 'title' | 'msg' | 'image' | 'hintId'>): Operation =>
  dispatch =>
    void dispatch(
      showModal(MODAL_PHASE_TRANSITION_REMOVED, {
        negativeBtnText: strings.common_ok,
        ...texts,
        ...(image && {hintImage: pictureSource(image)}),
      }),
    )
