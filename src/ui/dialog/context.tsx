/** Gives an open dialog its data and the way to close it, whether it is on the stack or the single one. */
import {createContext, use, type ReactNode} from 'react'
import {
  KEY_OPEN_DIALOGS,
  KEY_SINGLE_DIALOG_DEPRECATED,
  type ModalData,
  type ModalId,
  hideModal,
  hideModalWithIdDeprecated,
  popModalDeprecated,
  stackKeyOf,
} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'

interface OpenDialog {
  readonly data: ModalData
  readonly isSingle: boolean
}
const DialogContext = createContext<OpenDialog | undefined>(undefined)

interface HostProps {
  readonly render: (id: string) => ReactNode
}

/** Renders the stack of dialogs from the bottom up. Each entry keeps its state while others come and go. */
export function StackDialogs({render}: HostProps) {
  return useQuery(KEY_OPEN_DIALOGS).map(data => (
    <DialogContext key={stackKeyOf(data)} value={{data, isSingle: false}}>
      {render(data.modalId)}
    </DialogContext>
  ))
}

/** Renders the dialog that `showModalDeprecated` has opened, if any. */
export function SingleDialog({render}: HostProps) {
  const data = useQuery(KEY_SINGLE_DIALOG_DEPRECATED)
  if (!data?.modalId) return null
  return (
    <DialogContext key={data.modalId} value={{data: data as ModalData, isSingle: true}}>
      {render(data.modalId)}
    </DialogContext>
  )
}

function useOpenDialog() {
  const dialog = use(DialogContext)
  if (!dialog) throw new Error('A dialog must be rendered by StackDialogs or SingleDialog')
  return dialog
}

/** What the surrounding dialog was opened with. The id only supplies the type. */
export function useDialogData<D extends object = {}>(_id?: ModalId<D>): ModalData<D> {
  return useOpenDialog().data as ModalData<D>
}

const closeStackEntry =
  (data: ModalData): Operation =>
  (dispatch, getState) => {
    // `updateModalData` may have replaced the record since the dialog last rendered.
    const entry = KEY_OPEN_DIALOGS(getState()).find(other => stackKeyOf(other) === stackKeyOf(data))
    if (entry) dispatch(hideModal(entry))
  }

const closeSingle =
  (id: string, popModalOnBack?: boolean): Operation =>
  (dispatch, getState) => {
    const current = KEY_SINGLE_DIALOG_DEPRECATED(getState())
    if (current?.modalId !== id) return
    if (popModalOnBack || current.popModalOnBack) dispatch(popModalDeprecated())
    else dispatch(hideModalWithIdDeprecated(id))
  }

/** Closes the surrounding dialog and no other. With `popModalOnBack` a single dialog returns to the one before it. */
export function useCloseDialog(popModalOnBack?: boolean): () => void {
  const dispatch = useDispatch()
  const {data, isSingle} = useOpenDialog()
  return () => dispatch(isSingle ? closeSingle(data.modalId, popModalOnBack) : closeStackEntry(data))
}
