/*
 * Lets the player type a whole number and passes it on only if it lies between min and max.
 * Otherwise the dialog stays open with an error and a corrected value in the field.
 */
import {useState} from 'react'
import {clamp} from '~/base/numbers'
import {strings} from '~/base/texts/strings'
import {MODAL_CUSTOM_GAMES_TEXT_INPUT} from '~/customgames/dialogIds'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {TextField} from '~/ui/inputs/Fields'

/** A number outside the bounds is replaced by the bound, so that a second confirmation accepts that. */
export function CustomGamesTextInputModal() {
  const {title, value, min, max, handleSetValue} = useDialogData(MODAL_CUSTOM_GAMES_TEXT_INPUT)
  const close = useCloseDialog()
  const [text, setText] = useState(String(value))
  const [error, setError] = useState<string>()
  const confirm = () => {
    // Empty or unreadable text becomes 0, and parseInt ignores what follows the digits, so 12a is
    // 12.
    const typed = Number.parseInt(text, 10) || 0
    // With bounds 5 and 60, typing 90 gives 60: the two differ, the error names both, and the
    // field then holds 60. An empty field gives 0 and is corrected to 5.
    const allowed = clamp(typed, min, max)
    if (typed === allowed) {
      handleSetValue(typed)
      return close()
    }
    setError(
      strings.formatString(
        typed > max ? strings.common_number_to_great : strings.common_number_to_small,
        allowed,
        typed,
      ),
    )
    setText(String(allowed))
  }
  return (
    <FormDialog positiveBtnText={strings.common_save} handlePositive={confirm}>
      <TextField
        autoFocus
        selectTextOnFocus
        accessibilityLabel={title}
        inputMode="numeric"
        maxLength={3}
        hint={`${min} – ${max}`}
        error={error}
        value={text}
        onChangeText={setText}
        onSubmitEditing={confirm}
      />
    </FormDialog>
  )
}
