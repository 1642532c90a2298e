/*
 * Writes the language of the touched flag into the clan draft and closes at once, so the OK button
 * has nothing to save.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {FlagGrid} from '~/clans/edit/FlagGrid'
import {setClanToEdit} from '~/clans/operations/edit'
import {KEY_CLAN_TO_EDIT} from '~/clans/state/clan'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'

export function SelectLanguageModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const clan = useQuery(KEY_CLAN_TO_EDIT)
  const select = (language: string) => {
    // Copying keeps the other edits of the draft; the form sees the new language through the
    // store.
    dispatch(setClanToEdit(clan?.copy({language})))
    close()
  }
  return (
    <Dialog title={strings.common_language} positiveBtnText={strings.common_ok} showDivider>
      <FlagGrid selected={clan?.language} onSelect={select} />
    </Dialog>
  )
}
