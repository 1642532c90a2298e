import {useEffect, useRef} from 'react'
import {useCloseDialog} from '~/ui/dialog/context'

/**
 * For a dialog's save button: closes the dialog once `save` has worked, unless `edited` has changed since the tap. A
 * change whose outcome may be known late takes `done` as its `onDone`.
 */
export function useSaveAndClose(edited: unknown, save: (done: () => void) => Promise<boolean>): () => Promise<void> {
  const close = useCloseDialog()
  const newest = useRef(edited)
  useEffect(() => {
    newest.current = edited
  }, [edited])
  return async () => {
    const done = () => {
      if (newest.current === edited) close()
    }
    if (await save(done)) done()
  }
}
