import {Component, lazy, Suspense, type ComponentType, type ReactNode} from 'react'
import {dialogs} from '~/app/dialogs'
import {modalActionCreators, modalSelectors, type ModalData} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'

const made = new Map<string, ComponentType<{modalData?: ModalData}>>()
/** A feature's dialogs come in one file; a file that does not arrive is asked for once more. */
function dialog(id: string | undefined) {
  const load = id && dialogs[id]
  if (!load) return undefined
  if (!made.has(id)) made.set(id, lazy(async () => ({default: await load().catch(() => load())})))
  return made.get(id)
}

/** Draws the dialogs above the screens: the stack from the bottom up, then the older single dialog. */
export function AllModals() {
  const stack = useQuery(modalSelectors.visibleModalsData)
  const Legacy = dialog(useQuery(state => modalSelectors.modalDataDeprecated(state)?.modalId))
  const dispatch = useDispatch()
  return (
    <>
      {stack.map((data, index) => {
        const Dialog = dialog(data.modalId)
        return Dialog && <Guarded key={index} id={data.modalId} onLost={() => dispatch(modalActionCreators.hideModal(data))}><Dialog modalData={data} /></Guarded>
      })}
      {Legacy && <Guarded id="legacy" onLost={() => dispatch(modalActionCreators.hideModalDeprecated())}><Legacy /></Guarded>}
    </>
  )
}

function Guarded({id, onLost, children}: {id: string; onLost: () => void; children: ReactNode}) {
  const dispatch = useDispatch()
  const lost = () => {
    made.delete(id)
    onLost()
    dispatch(modalActionCreators.showAlert({title: strings.common_error, msg: strings.dialog_not_loaded, positiveBtnText: strings.reload_now, handlePositive: device.reload, negativeBtnText: strings.common_cancel}))
  }
  return <Boundary onError={lost}><Suspense fallback={null}>{children}</Suspense></Boundary>
}

class Boundary extends Component<{onError: (error: unknown) => void; children: ReactNode}, {failed: boolean}> {
  override state = {failed: false}
  static getDerivedStateFromError = () => ({failed: true})
  override componentDidCatch(error: unknown) { this.props.onError(error) }
  override render() { return this.state.failed ? null : this.props.children }
}
