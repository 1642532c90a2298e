/*
 * Lets the player choose a colour and reports it through the callbacks in the dialog data. A
 * change goes to the local state and to the preview callback; only confirming hands over the final
 * colour.
 */
import {useState} from 'react'
import {strings} from '~/base/texts/strings'
import {MODAL_COLOR_PICKER} from '~/profile/dialogIds'
import {DEFAULT_GRADIENT} from '~/profile/records/profile'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ColorPicker} from '~/ui/inputs/ColorPicker'

export function ColorPickerModal() {
  const {initialColor, textInputEnabled, onColorChange, onColorSelected} = useDialogData(MODAL_COLOR_PICKER)
  // The initial colour is read once, at mounting. Cancelling calls neither callback, so the opener
  // has to drop its own preview.
  const [selectedColor, setSelectedColor] = useState(initialColor ?? DEFAULT_GRADIENT.primary)
  return (
    <Dialog
      title={strings.profile_color_picker}
      maxWidth={380}
      positiveBtnText={strings.common_select}
      handlePositive={() => onColorSelected?.(selectedColor)}
      negativeBtnText={strings.common_cancel}
    >
      <ColorPicker
        value={selectedColor}
        textInputEnabled={textInputEnabled}
        onChange={color => {
          setSelectedColor(color)
          onColorChange?.(color)
        }}
      />
    </Dialog>
  )
}
