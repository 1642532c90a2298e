import {lazy, Suspense, type ComponentType} from 'react'
import {dialogs} from '~/app/dialogs'
import {offerReload} from '~/base/newRelease'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {hideCardDetails, KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD} from '~/rolecards/state/keys'
import {CloseIfEmpty, StackDialogs, useCloseDialog} from '~/ui/dialog/context'
import {DialogTheme} from '~/ui/dialog/DialogTheme'
import {Boundary} from '~/ui/Boundary'

/** A chunk that does not arrive is requested once more. */
const lazyDialog = (id: string): ComponentType =>
  lazy(async () => ({default: await dialogs[id]!().catch(() => dialogs[id]!())}))
const components = Object.fromEntries(Object.keys(dialogs).map(id => [id, lazyDialog(id)]))

const render = (id: string) => <LoadedDialog id={id} />

/** Renders the dialogs above the screens: from the bottom up, then a role card's details. */
export const AllModals = () => (
  <>
    <StackDialogs render={render} />
    <CardDetails />
  </>
)

const RoleCardDetailsOverlay = lazy(async () => ({
  default: (await import('~/rolecards/components/RoleCardDetailsOverlay')).RoleCardDetailsOverlay,
}))

function CardDetails() {
  const dispatch = useDispatch()
  const roleCard = useQuery(KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD)
  return (
    roleCard && (
      <Boundary onError={() => dispatch(hideCardDetails())}>
        <Suspense fallback={null}>
          <RoleCardDetailsOverlay roleCard={roleCard} />
        </Suspense>
      </Boundary>
    )
  )
}

function LoadedDialog({id}: {id: string}) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const Dialog = components[id]
  const onError = () => {
    components[id] = lazyDialog(id)
    close()
    void dispatch(offerReload(strings.dialog_not_loaded))
  }
  return (
    Dialog && (
      <Boundary onError={onError}>
        <Suspense fallback={null}>
          <DialogTheme>
            <Dialog />
          </DialogTheme>
          <CloseIfEmpty />
        </Suspense>
      </Boundary>
    )
  )
}
