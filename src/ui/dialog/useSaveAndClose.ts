import {useEffect, useRef} from 'react'
import {useCloseDialog} from '~/ui/dialog/context'

/** For a dialog's save button: closes the dialog once `save` has worked, unless `edited` has changed since the tap. */
export function useSaveAndClose(edited: unknown, save: () => Promise<boolean>): () => Promise<void> {
  const close = useCloseDialog()
  const newest = useRef(edited)
  useEffect(() => {
    newest.current = edited
  }, [edited])
  return async () => {
    if ((await save()) && newest.current === edited) close()
  }
}
