import {Suspense} from 'react'
import {dialogs} from '~/app/dialogs'
import {offerReload} from '~/base/newRelease'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {hideCardDetails, KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD} from '~/rolecards/state/keys'
import {CloseIfEmpty, StackDialogs, useCloseDialog} from '~/ui/dialog/context'
import {DialogTheme} from '~/ui/dialog/DialogTheme'
import {ModalComponent} from '~/ui/dialog/ModalComponent'
import {Late} from '~/ui/layout/Late'
import {Boundary} from '~/ui/Boundary'
import {later} from '~/ui/later'

const components = Object.fromEntries(Object.entries(dialogs).map(([id, load]) => [id, later(load)]))

const render = (id: string) => <LoadedDialog id={id} />

/** Renders the dialogs above the screens: from the bottom up, then a role card's details. */
export const AllModals = () => (
  <>
    <StackDialogs render={render} />
    <CardDetails />
  </>
)

const RoleCardDetailsOverlay = later(() =>
  import('~/rolecards/components/RoleCardDetailsOverlay').then(file => file.RoleCardDetailsOverlay),
)

function CardDetails() {
  const dispatch = useDispatch()
  const roleCard = useQuery(KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD)
  const onError = () => {
    dispatch(hideCardDetails())
    void dispatch(offerReload(strings.dialog_not_loaded))
  }
  return (
    roleCard && (
      <Boundary onError={onError}>
        <Suspense fallback={null}>
          <RoleCardDetailsOverlay roleCard={roleCard} />
        </Suspense>
      </Boundary>
    )
  )
}

/** Stands in for a dialog whose script is still on its way. It can be closed like the dialog itself. */
const LateDialog = () => (
  <Late>
    <ModalComponent isLoading hideModal={useCloseDialog()} />
  </Late>
)

function LoadedDialog({id}: {id: string}) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const Dialog = components[id]
  const onError = () => {
    close()
    void dispatch(offerReload(strings.dialog_not_loaded))
  }
  return (
    Dialog && (
      <Boundary onError={onError}>
        <Suspense fallback={<LateDialog />}>
          <DialogTheme>
            <Dialog />
          </DialogTheme>
          <CloseIfEmpty />
        </Suspense>
      </Boundary>
    )
  )
}
