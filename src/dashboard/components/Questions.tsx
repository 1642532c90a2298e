import {useEffect, useRef, type RefObject} from 'react'
import {KEY_OPEN_DIALOGS, type ModalData, hideModal, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {useIsInFront} from '~/base/useIsInFront'
import {MODAL_QUESTION} from '~/dashboard/dialogIds'
import {KEY_QUESTIONS, questionAnswered, type Question} from '~/dashboard/state'

type Shown = RefObject<{readonly id: string; readonly dialog: ModalData} | undefined>

/** Closing it without a button is an answer too, but not when it goes because home does. */
const ask =
  ({id, modalId = MODAL_QUESTION, ...question}: Question, shown: Shown): Operation =>
  dispatch => {
    const onClosed = () => {
      if (shown.current?.id !== id) return
      const home = shown.current.dialog.openedOn
      shown.current = undefined
      if (!home || NavigationService.isScreenOpen(home)) dispatch(questionAnswered({id}))
    }
    shown.current = {id, dialog: dispatch(showModal(modalId, question, {onClosed}))}
  }

/** Closes the question without an answer. */
const withdraw =
  (shown: Shown): Operation =>
  dispatch => {
    const dialog = shown.current?.dialog
    shown.current = undefined
    if (dialog) dispatch(hideModal(dialog))
  }

/** Asks home's questions one after the other, when home is in front and no other dialog is open. */
export function Questions() {
  const dispatch = useDispatch()
  const next = useQuery(state => KEY_QUESTIONS(state)[0])
  const isInFront = useIsInFront()
  const mayAsk = useQuery(state => !KEY_OPEN_DIALOGS(state).length) && isInFront
  const shown: Shown = useRef(undefined)
  useEffect(() => {
    if (shown.current?.id !== next?.id) dispatch(withdraw(shown))
    if (next && mayAsk) dispatch(ask(next, shown))
  }, [dispatch, next, mayAsk])
  useEffect(() => () => dispatch(withdraw(shown)), [dispatch])
  return null
}
