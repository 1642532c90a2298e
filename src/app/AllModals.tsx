import {lazy, Suspense, type ComponentType} from 'react'
import {Boundary} from '~/app/Boundary'
import {dialogs} from '~/app/dialogs'
import {modalActionCreators, modalSelectors, type ModalData} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'

type Dialog = ComponentType<{modalData?: ModalData}>
/** A feature's dialogs come in one file; a file that does not arrive is asked for once more. */
const fetched = (id: string): Dialog => lazy(async () => ({default: await dialogs[id]!().catch(() => dialogs[id]!())}))
const components: Record<string, Dialog> = Object.fromEntries(Object.keys(dialogs).map(id => [id, fetched(id)]))

/** Draws the dialogs above the screens: the stack from the bottom up, then the older single dialog. */
export function AllModals() {
  const stack = useQuery(modalSelectors.visibleModalsData)
  const legacy = useQuery(state => modalSelectors.modalDataDeprecated(state)?.modalId)
  const dispatch = useDispatch()
  return (
    <>
      {stack.map((data, index) => (
        <Shown key={index} id={data.modalId} data={data} onLost={() => dispatch(modalActionCreators.hideModal(data))} />
      ))}
      {legacy && <Shown key={legacy} id={legacy} onLost={() => dispatch(modalActionCreators.hideModalDeprecated())} />}
    </>
  )
}

function Shown({id, data, onLost}: {id: string; data?: ModalData; onLost: () => void}) {
  const dispatch = useDispatch()
  const Dialog = components[id]
  const lost = () => {
    components[id] = fetched(id)
    onLost()
    dispatch(
      modalActionCreators.showAlert({
        title: strings.common_error,
        msg: strings.dialog_not_loaded,
        positiveBtnText: strings.reload_now,
        handlePositive: device.reload,
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
  return (
    Dialog && (
      <Boundary onError={lost}>
        <Suspense fallback={null}>
          <Dialog modalData={data} />
        </Suspense>
      </Boundary>
    )
  )
}
