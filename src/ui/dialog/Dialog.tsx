/**
 * The frame of every dialog: `<Dialog data={modalData} title={strings.…} positiveBtnText={strings.…}>…</Dialog>`.
 * Its buttons close it and then do their work. For "confirm, wait, done" there is `Confirmation`.
 */
import {modalActionCreators, modalSelectors, type FrameData, type ModalData} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {introActionCreators} from '~/intros/operations'
import {introSelectors} from '~/intros/state'
import {ModalComponent} from '~/ui/dialog/ModalComponent'
import type {FrameProps} from '~/ui/dialog/parts'

export interface DialogProps extends FrameProps {
  /** As the dialog got it. One without is the single older dialog, and reads its data itself. */
  data?: ModalData<any>
  /** Draws the older dialog only while it has this id. */
  modalId?: string
  /** Goes back to the older dialog that was shown before. */
  popModalOnBack?: boolean
}

/** Takes a dialog away in the way in which it was shown. */
export const closeDialog =
  ({data, modalId, popModalOnBack}: Pick<DialogProps, 'data' | 'modalId' | 'popModalOnBack'>): Operation =>
  (dispatch, getState) => {
    const older = modalSelectors.modalDataDeprecated(getState())
    const id = modalId ?? older?.modalId
    if (data) dispatch(modalActionCreators.hideModal(data))
    else if (id !== older?.modalId) return
    else if (popModalOnBack || older?.popModalOnBack) dispatch(modalActionCreators.popModalDeprecated())
    else if (id) dispatch(modalActionCreators.hideModalWithIdDeprecated(id))
  }

const NOTHING: Partial<ModalData> = {}

export function Dialog({data, modalId, popModalOnBack, ...own}: DialogProps) {
  const dispatch = useDispatch()
  const older = useQuery(modalSelectors.modalDataDeprecated) ?? NOTHING
  const olderLoads = useQuery(modalSelectors.isLoadingDeprecated)
  const given: Partial<ModalData> = data ?? older
  const showHint = useQuery(introSelectors.showHint(given.hintId ?? ''))
  if (!given.modalId || (!data && modalId && modalId !== given.modalId)) return null

  // What the dialog says itself counts; for the rest its data speak.
  const said = Object.fromEntries(Object.entries(own).filter(([, value]) => value))
  const {hintId, modalId: id, popModalOnBack: _, ...told} = given as FrameData & {modalId: string}
  return (
    <ModalComponent
      {...told}
      {...said}
      isLoading={(own.isLoading ?? olderLoads) || told.isLoading}
      testID={id}
      hideModal={() => dispatch(closeDialog({data, modalId, popModalOnBack}))}
      showHint={showHint}
      toggleShowHint={hintId ? () => void dispatch(introActionCreators.toggleShowHint(hintId, !showHint)) : undefined}
    />
  )
}

/** For dialogs that are all told by their data: messages, and the long wait. */
export const PlainDialog = ({modalData}: {modalData?: ModalData}) => <Dialog data={modalData} />
