/*
 * Edits the flair of one clan member in a small form, starting from the flair in the dialog's data
 * and saving through an operation.
 */
import {useState} from 'react'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_EDIT_MEMBER_FLAIR} from '~/clans/dialogIds'
import {editFlairForPlayer} from '~/clans/operations/members'
import {MAX_LENGTH} from '~/clans/records/limits'
import {useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {useSaveAndClose} from '~/ui/dialog/useSaveAndClose'
import {TextField} from '~/ui/inputs/Fields'

export function ClanMemberEditFlairModal() {
  const dispatch = useDispatch()
  const {clanMemberId, flair = ''} = useDialogData(MODAL_EDIT_MEMBER_FLAIR)
  // The dialog's flair is only the initial value; later renders do not overwrite what has been
  // typed.
  const [text, setText] = useState(flair)
  // The hook also gets the text: admin.test.tsx expects the form to stay open when the text has
  // changed during a save.
  const save = useSaveAndClose(text, done => dispatch(editFlairForPlayer(clanMemberId, text, done)))
  return (
    <FormDialog title={strings.clan_edit_flair} positiveBtnText={strings.common_save} handlePositive={save}>
      <TextField
        autoFocus
        icon="tag"
        accessibilityLabel={strings.clan_flair}
        maxLength={MAX_LENGTH.flair}
        value={text}
        onChangeText={setText}
        hint={`${text.length} / ${MAX_LENGTH.flair}`}
      />
    </FormDialog>
  )
}
