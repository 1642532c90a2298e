import {useEffect, useRef} from 'react'
import {KEY_SINGLE_DIALOG_DEPRECATED, type ModalData, hideModalDeprecated, showModalDeprecated} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {KEY_QUESTIONS, questionAnswered, type Question} from '~/dashboard/state'

type Shown = Partial<ModalData<{id?: string}>> | undefined

const show =
  ({id, ...question}: Question): Operation =>
  dispatch => {
    const then = (handle?: () => unknown) => () => {
      dispatch(questionAnswered({id}))
      return handle?.()
    }
    dispatch(
      showModalDeprecated({
        ...question,
        id,
        handlePositive: then(question.handlePositive),
        handleNegative: then(question.handleNegative),
      }),
    )
  }

const hideIfShown =
  (id: string | undefined): Operation =>
  (dispatch, getState) => {
    const shown: Shown = KEY_SINGLE_DIALOG_DEPRECATED(getState())
    if (id && shown?.id === id) dispatch(hideModalDeprecated())
  }

/**
 * Asks home's questions one after the other. There is room for one older dialog only: a question that another
 * dialog has pushed aside comes back when that one is closed, and one that is open when home is left waits there.
 */
export function Questions() {
  const dispatch = useDispatch()
  const open: Shown = useQuery(KEY_SINGLE_DIALOG_DEPRECATED)
  const next = useQuery(state => KEY_QUESTIONS(state)[0])
  const asked = useRef<string>(undefined)
  useEffect(() => {
    if (open?.modalId) {
      if (open.id !== asked.current) asked.current = undefined
    } else if (!next) {
      asked.current = undefined
    } else if (next.id === asked.current) {
      // Closed without a button: that is an answer too.
      asked.current = undefined
      dispatch(questionAnswered({id: next.id}))
    } else {
      asked.current = next.id
      dispatch(show(next))
    }
  }, [dispatch, open, next])
  useEffect(
    () => () => {
      dispatch(hideIfShown(asked.current))
      asked.current = undefined
    },
    [dispatch],
  )
  return null
}
