import {useEffect, useRef, type RefObject} from 'react'
import {KEY_OPEN_DIALOGS, type ModalData, hideModal, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {MODAL_QUESTION} from '~/dashboard/dialogIds'
import {KEY_QUESTIONS, questionAnswered, type Question} from '~/dashboard/state'

type Shown = RefObject<{readonly id: string; readonly dialog: ModalData} | undefined>

/** Closing it without a button is an answer too. */
const ask =
  ({id, modalId = MODAL_QUESTION, ...question}: Question, shown: Shown): Operation =>
  dispatch => {
    const onClosed = () => {
      if (shown.current?.id !== id) return
      shown.current = undefined
      dispatch(questionAnswered({id}))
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

/** Asks home's questions one after the other, when no other dialog is open. Leaving home puts off the one that is shown. */
export function Questions() {
  const dispatch = useDispatch()
  const next = useQuery(state => KEY_QUESTIONS(state)[0])
  const isCovered = useQuery(state => KEY_OPEN_DIALOGS(state).length > 0)
  const shown: Shown = useRef(undefined)
  useEffect(() => {
    if (shown.current?.id !== next?.id) dispatch(withdraw(shown))
    if (next && !isCovered) dispatch(ask(next, shown))
  }, [dispatch, next, isCovered])
  useEffect(() => () => dispatch(withdraw(shown)), [dispatch])
  return null
}
