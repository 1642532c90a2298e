import {expect, test} from 'vitest'
import {
  KEY_OPEN_DIALOGS,
  KEY_SINGLE_DIALOG_DEPRECATED,
  backupModalStackAndHideAll,
  hideModal,
  hideModalDeprecated,
  hideModalWithIdDeprecated,
  modalId,
  popModalDeprecated,
  restoreBackupModalStack,
  showModal,
  showModalDeprecated,
  updateModalData,
} from '~/base/modals'
import {rootReducer, type Action, type Dispatch, type RootState} from '~/base/store'

const A = modalId.both('MODAL_A')
const B = modalId.both<{page: number}>('MODAL_B')
function store() {
  let state: RootState = {}
  const dispatch = ((given: Action | Function) =>
    typeof given === 'function'
      ? given(dispatch, () => state)
      : ((state = rootReducer(state, given)), given)) as Dispatch
  const visible = () => KEY_OPEN_DIALOGS(state).map(data => data.modalId)
  return {dispatch, visible, legacy: () => KEY_SINGLE_DIALOG_DEPRECATED(state)?.modalId, get: () => state}
}

test('dialogs lie on each other, each is closed by its own record, and a pushed screen puts them aside', () => {
  const {dispatch, visible, get} = store()
  const first = dispatch(showModal(A))
  const second = dispatch(showModal(B, {page: 1}))
  dispatch(showModal(A))
  dispatch(hideModal(first))
  expect(visible()).toEqual([B, A])
  dispatch(updateModalData({...second, page: 2} as typeof second))
  expect(KEY_OPEN_DIALOGS(get())[0]).toMatchObject({page: 2})
  dispatch(backupModalStackAndHideAll())
  const before = get()
  dispatch(hideModal(second))
  expect([visible(), get()]).toEqual([[], before])
  dispatch(showModal(A))
  dispatch(restoreBackupModalStack())
  expect(visible()).toEqual([B, A])
})

test('the older dialog remembers one step back', () => {
  const {dispatch, legacy, get} = store()
  const show = (modalId: typeof A) => dispatch(showModalDeprecated({modalId}))
  show(A)
  show(B as never)
  dispatch(popModalDeprecated())
  expect(legacy()).toBe(A)
  dispatch(popModalDeprecated())
  expect(legacy()).toBeUndefined()
  show(A)
  show(A)
  dispatch(popModalDeprecated())
  expect(legacy()).toBeUndefined()
  show(A)
  dispatch(hideModalWithIdDeprecated(B))
  expect(legacy()).toBe(A)
  dispatch(hideModalWithIdDeprecated(A))
  const empty = get()
  dispatch(hideModalDeprecated())
  expect([legacy(), get()]).toEqual([undefined, empty])
})
