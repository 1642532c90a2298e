import {Suspense, type ReactNode} from 'react'
import {offerReload} from '~/base/newRelease'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Boundary} from '~/ui/Boundary'
import {ModalComponent} from '~/ui/dialog/ModalComponent'
import {Late} from '~/ui/layout/Late'

interface FetchedDialogProps {
  readonly close: () => void
  readonly children: ReactNode
}

/**
 * Around a dialog whose script is fetched when it is first opened. A late one has a spinner in its place, which can be closed
 * like the dialog itself; one that can't be had is closed, and the player is told.
 */
export function FetchedDialog({close, children}: FetchedDialogProps) {
  const dispatch = useDispatch()
  const onError = () => {
    close()
    void dispatch(offerReload(strings.dialog_not_loaded))
  }
  const spinner = (
    <Late>
      <ModalComponent isLoading hideModal={close} />
    </Late>
  )
  return (
    <Boundary onError={onError}>
      <Suspense fallback={spinner}>{children}</Suspense>
    </Boundary>
  )
}
