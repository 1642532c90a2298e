/*
 * Offers the keyboard layouts as radio buttons. A tap changes the setting at once, and the check
 * mark follows from the store, so the OK button has nothing left to save.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {changeSettings} from '~/settings/operations'
import {ALL_LAYOUTS} from '~/settings/records/keyboardLayouts'
import {setting} from '~/settings/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'

export function KeyboardLayoutModal() {
  const dispatch = useDispatch()
  const chosenId = useQuery(setting('hangmanKeyboardLayoutId'))
  return (
    <Dialog title={strings.keyboard_layout} positiveBtnText={strings.common_ok}>
      {ALL_LAYOUTS.map(({id, name}) => (
        <ThemedCheckBox
          key={id}
          radio
          title={name}
          checked={id === chosenId}
          onPress={() => void dispatch(changeSettings({hangmanKeyboardLayoutId: id}))}
        />
      ))}
    </Dialog>
  )
}
