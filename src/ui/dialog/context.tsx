/** Gives an open dialog its data and the way to close it. */
import {createContext, use, useEffect, useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {KEY_DIALOGS, KEY_OPEN_DIALOGS, hideModal, stackKeyOf, type ModalData, type ModalId} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Dispatch} from '~/base/store'
import {InFrontContext} from '~/base/useIsInFront'
import {fill} from '~/ui/styleConstants'

/** Counts what a dialog draws over the screens, and closes it when that is nothing: it could not be seen or closed. */
function createLayers(dispatch: Dispatch, data: ModalData) {
  let count = 0
  const closeIfNone = () => {
    if (!count) dispatch(hideModal(data))
  }
  return {
    closeIfNone,
    add() {
      count++
      return () => {
        count--
        // The next layer may be mounted in the same commit.
        void Promise.resolve().then(closeIfNone)
      }
    },
  }
}

interface OpenDialog {
  readonly data: ModalData
  readonly layers: ReturnType<typeof createLayers>
}
const DialogContext = createContext<OpenDialog | undefined>(undefined)

/** Renders the dialogs from the bottom up. Each keeps its state while others come and go, and while its screen is covered. */
export function StackDialogs({render}: {readonly render: (id: string) => ReactNode}) {
  const seen = new Set(useQuery(KEY_OPEN_DIALOGS).map(stackKeyOf))
  return useQuery(KEY_DIALOGS).map(data => {
    const key = stackKeyOf(data)
    return (
      <View key={key} pointerEvents="box-none" style={[styles.layer, !seen.has(key) && styles.hidden]}>
        <InFrontContext value={seen.has(key)}>
          <ProvideDialog data={data}>{render(data.modalId)}</ProvideDialog>
        </InFrontContext>
      </View>
    )
  })
}

function ProvideDialog({data, children}: {readonly data: ModalData; readonly children: ReactNode}) {
  const dispatch = useDispatch()
  const [layers] = useState(() => createLayers(dispatch, data))
  return <DialogContext value={{data, layers}}>{children}</DialogContext>
}

function useOpenDialog() {
  const dialog = use(DialogContext)
  if (!dialog) throw new Error('A dialog must be rendered by StackDialogs')
  return dialog
}

/** What the surrounding dialog was opened with. The id only supplies the type. */
export function useDialogData<D extends object = {}>(_id?: ModalId<D>): ModalData<D> {
  return useOpenDialog().data as ModalData<D>
}

/** Closes the surrounding dialog and no other. */
export function useCloseDialog(): () => void {
  const dispatch = useDispatch()
  const {data} = useOpenDialog()
  return () => dispatch(hideModal(data))
}

/** For whatever lies over the screens; outside of a dialog it does nothing. */
export function useDialogLayer() {
  const layers = use(DialogContext)?.layers
  useEffect(() => layers?.add(), [layers])
}

/** Stands after a dialog's component, and closes the dialog if that has drawn nothing. */
export function CloseIfEmpty() {
  const {layers} = useOpenDialog()
  useEffect(() => layers.closeIfNone(), [layers])
  return null
}

const styles = StyleSheet.create({
  /** Over rewards and the cookie banner. In the browser a view's own layers cannot rise above its siblings. */
  layer: {...fill, zIndex: 60},
  hidden: {display: 'none'},
})
