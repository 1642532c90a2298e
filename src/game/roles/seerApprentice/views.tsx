/*
 * Puts a notebook button in the bar that opens the dialog with inherited results. The button
 * dispatches only the dialog's id; the `dialogs` entry ties that id to the modal, which reads the
 * results from the state itself.
 */
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {MODAL_INFORMATION_ROLE_RESULT} from '~/game/dialogIds'
import type {RoleViews} from '~/game/roles/kit/role'
import {InformationRoleResultModal} from '~/game/roles/seerApprentice/InformationRoleResultModal'
import {KEY_INFORMATION_RESULTS} from '~/game/roles/seerApprentice/state'

function SeerApprenticeControlBarItem() {
  const dispatch = useDispatch()
  return (
    <ControlBarItemCommon
      label={strings.seer_app_notes}
      caption={strings.seer_app_notes_caption}
      imageSrc="apprentice_seer_book"
      onPress={() => dispatch(showModal(MODAL_INFORMATION_ROLE_RESULT))}
    />
  )
}

export const seerApprentice: RoleViews = {
  nightText: () => strings.seer_app_night_text,
  dialogs: {[MODAL_INFORMATION_ROLE_RESULT]: InformationRoleResultModal},
  everybody: {
    SeerApprenticeControlBarItem: {
      Piece: SeerApprenticeControlBarItem,
      // Depends on the stored results and not on the role, so the notes remain within reach after
      // the player's own role has changed.
      while: state => !!KEY_INFORMATION_RESULTS(state),
    },
  },
}
