/*
 * Turns the table of dialog loaders into components and draws the one that belongs to each id on
 * the stack. Role card details do not use the stack: a state key opens them and clearing it closes
 * them.
 */
import {dialogs} from '~/app/dialogs'
import {FetchedDialog} from '~/app/FetchedDialog'
import {useDispatch, useQuery} from '~/base/react'
import {hideCardDetails, KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD} from '~/rolecards/state/keys'
import {CloseIfEmpty, StackDialogs, useCloseDialog} from '~/ui/dialog/context'
import {DialogTheme} from '~/ui/dialog/DialogTheme'
import {later} from '~/ui/later'

/**
 * Built once, outside rendering. A component made anew on each render would be remounted by React
 * and lose its state.
 */
const components = Object.fromEntries(Object.entries(dialogs).map(([id, load]) => [id, later(load)]))

const render = (id: string) => <StackDialog id={id} />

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
  return (
    roleCard && (
      <FetchedDialog close={() => dispatch(hideCardDetails())}>
        <RoleCardDetailsOverlay roleCard={roleCard} />
      </FetchedDialog>
    )
  )
}

function StackDialog({id}: {id: string}) {
  const close = useCloseDialog()
  // An id without an entry gives undefined, and nothing is drawn for it.
  const Dialog = components[id]
  return (
    Dialog && (
      <FetchedDialog close={close}>
        <DialogTheme>
          <Dialog />
        </DialogTheme>
        <CloseIfEmpty />
      </FetchedDialog>
    )
  )
}
